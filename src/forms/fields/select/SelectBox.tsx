/*
 * Shows the chosen values in a closed box and opens a bottom sheet in which they can be changed. A
 * press on the box, or on what `renderValues` draws in its place, shows the sheet; a selection
 * made there goes to the caller's `onChange`, and then the sheet is hidden. The selection is not
 * kept here but comes back in as `value`, from which the labels are drawn. Once the sheet has
 * closed, the accessibility focus returns to the box.
 */
import {type ReactNode, useRef} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {asText} from '../../../core/utils/objects';
import {useIfLandscape} from '../../../shell/contexts/landscape';
import {BottomSheet} from '../../../shell/sheets/BottomSheet';
import {A11Y_MESSAGES} from '../../../ui-foundation/a11y/messages';
import {testConstants} from '../../../ui-foundation/a11y/testIds';
import {Icon} from '../../../ui-foundation/icons/Icon';
import {useIntl} from '../../../ui-foundation/intl/IntlProvider';
import {stripHtml} from '../../../ui-foundation/intl/stripHtml';
import type {IntlFormatter} from '../../../ui-foundation/intl/types';
import {Accessibility} from '../../../ui-foundation/kit/accessible/Accessibility';
import {useSetAccessibilityFocus} from '../../../ui-foundation/kit/accessible/accessibilityFocus';
import type {BottomSheetHandle} from '../../../ui-foundation/kit/overlays/BaseBottomSheet';
import type {FieldNode} from '../fieldProps';
import {formStyles} from '../formStyles';
import {roleOfBox} from './SelectBoxOption';
import {SelectBoxOptions, type SelectBoxOptionsProps} from './SelectBoxOptions';
import {selectStyles as styles, selectVariables as variables} from './selectStyles';

/**
 * The props of the sheet's content are passed through. Only `onDismiss` is left out, since the box
 * supplies it by closing the sheet.
 */
export interface SelectBoxProps extends Omit<SelectBoxOptionsProps, 'onDismiss'> {
  containerStyles?: StyleProp<ViewStyle>;
  /** Called when the sheet has finished opening, and closing. */
  onMenuOpen?: () => void;
  onMenuClose?: () => void;
  mandatory?: boolean;
  error?: string;
  setAccessibilityRef?: (node: FieldNode) => void;
  /**
   * Applies to the usual closed box. What `renderValues` draws is not told of it.
   */
  isDisabled?: boolean;
  /** In place of the usual closed box. */
  renderValues?: (box: {onPress: () => void; setRef: (node: FieldNode) => void}) => ReactNode;
}

/**
 * Lower in landscape, where the screen itself is less high.
 */
const SHEET_HEIGHT = {portrait: 500, landscape: 300};
const SHOWN_VALUES = 2;

interface SpokenBox {
  name?: string;
  isMulti?: boolean;
  mandatory?: boolean;
  error?: string;
  /**
   * Already turned into text. With an empty list the box says that nothing is selected.
   */
  labels: readonly string[];
}

/** What a screen reader says of a closed box. */
export function describeSelectBox(
  {formatMessage}: Pick<IntlFormatter, 'formatMessage'>,
  {name, isMulti, mandatory, error, labels}: SpokenBox,
): string {
  const kind = isMulti ? A11Y_MESSAGES.a11y_multiSelectCombobox : A11Y_MESSAGES.a11y_singleSelectCombobox;
  // Markup in the name is taken out, or it would be read aloud.
  const title = formatMessage(kind, {name: stripHtml(name)});
  const required = mandatory ? `, ${formatMessage(A11Y_MESSAGES.a11y_required)}` : '';
  const failure = error ? `${formatMessage(A11Y_MESSAGES.a11y_errorMessage, {message: error})}. ` : '';
  const state =
    labels.length > 0
      ? formatMessage(A11Y_MESSAGES.a11y_selectedOptions, {selectedValues: labels.join(', ')})
      : formatMessage(A11Y_MESSAGES.a11y_noOptionsSelected);
  // Each optional part brings its own punctuation, so one that is missing leaves no stray comma or
  // full stop. With all of them the order is title, comma, required, full stop, error, full stop,
  // selection.
  return `${title}${required}. ${failure}${state}`;
}

/** A closed box that shows what is chosen, and opens the sheet in which it is chosen. */
export function SelectBox({
  containerStyles,
  onMenuOpen,
  onMenuClose,
  mandatory,
  error,
  setAccessibilityRef,
  isDisabled,
  renderValues,
  ...sheetProps
}: SelectBoxProps) {
  // These are needed here and also stay in `sheetProps`, since the sheet uses them too. Its
  // `onChange` is replaced further down, which works because the new one comes after the spread.
  const {value, onChange, name, isMulti} = sheetProps;
  const intl = useIntl();
  const {ifLandscape} = useIfLandscape();
  const setAccessibilityFocus = useSetAccessibilityFocus();
  const sheet = useRef<BottomSheetHandle>(null);
  const box = useRef<FieldNode>(null);

  // The node is needed twice: here, to give the focus back after closing, and by the caller, who
  // gets it through `setAccessibilityRef`.
  const setRef = (node: FieldNode) => {
    box.current = node;
    setAccessibilityRef?.(node);
  };
  // Before the sheet is mounted its ref is empty, and a press does nothing.
  const open = () => sheet.current?.show();
  const close = () => sheet.current?.hide();
  // An option of the user's own is its own name, and so is one that nobody knows any more.
  const labels = value.map(option => option.label || (asText(option.value) ?? ''));

  return (
    <>
      {renderValues ? (
        renderValues({onPress: open, setRef})
      ) : (
        <Accessibility.Pressable
          ref={setRef}
          id={testConstants.pickList}
          disabled={isDisabled}
          onPress={open}
          accessibilityConfig={{
            accessibilityRole: roleOfBox(),
            accessibilityLabel: describeSelectBox(intl, {name, isMulti, mandatory, error, labels}),
            accessibilityState: {disabled: isDisabled},
          }}
          style={({pressed}) => [
            formStyles.inputBox,
            styles.box,
            containerStyles,
            pressed && {backgroundColor: variables.underlay},
          ]}
        >
          {({pressed}) => (
            <>
              <ChosenValues labels={labels} />
              <Chevron isPressed={pressed} />
            </>
          )}
        </Accessibility.Pressable>
      )}
      <BottomSheet
        ref={sheet}
        holdsInput
        height={ifLandscape(SHEET_HEIGHT.landscape, SHEET_HEIGHT.portrait)}
        onOpenFinish={onMenuOpen}
        onCloseFinish={() => {
          // The caller hears of the closing before the focus moves. Both wait until the sheet has
          // finished closing, so that the focus does not go to a box that is still covered.
          onMenuClose?.();
          setAccessibilityFocus(box.current);
        }}
      >
        <SelectBoxOptions
          {...sheetProps}
          onDismiss={close}
          onChange={selection => {
            // Both a press on a row of a single select and the header's Done end up here.
            // Cancelling goes to `onDismiss` instead, which closes the sheet without reporting
            // anything.
            onChange(selection);
            close();
          }}
        />
      </BottomSheet>
    </>
  );
}

export const Chevron = ({isPressed}: {isPressed: boolean}) => {
  const {size, color, pressedColor} = variables.chevron;
  return <Icon name="chevron_down" size={size} color={isPressed ? pressedColor : color} />;
};

/** Two of them, and how many more there are. */
function ChosenValues({labels}: {labels: readonly string[]}) {
  // Five labels give 3, so the bubbles are the first two and "+ 3". With two labels or fewer this
  // is zero or negative, and no count is added.
  const more = labels.length - SHOWN_VALUES;
  const bubbles = [...labels.slice(0, SHOWN_VALUES), ...(more > 0 ? [`+ ${more}`] : [])];
  return (
    <View style={styles.values}>
      {bubbles.map((label, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a bubble is nothing but its place
        <View key={index} style={styles.value}>
          <Accessibility.Text numberOfLines={1} style={styles.valueText}>
            {label}
          </Accessibility.Text>
        </View>
      ))}
    </View>
  );
}
