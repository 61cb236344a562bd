/*
 * Draws the inside of an open alert: title, close button, scrolling description and a row of
 * action buttons. Whether the dialog is open is the host's business; it passes in the options and
 * a `close` function that reports whether there was still something to close. The cross only
 * closes, while an action button closes first and then runs its own `onPress`. A labelled view
 * behind the box stands for the whole dialog to a screen reader and receives its focus. Measures
 * and colours come from the theme, limits from the messenger's height and the current dimensions.
 */
import {useEffect, useRef} from 'react';
import {type StyleProp, type TextStyle, View, type ViewStyle} from 'react-native';
import {answersTap, hiddenFromScreenReader} from '../../../platform/accessibility/accessibility';
import {A11Y_MESSAGES} from '../../a11y/messages';
import {testConstants} from '../../a11y/testIds';
import {useMessengerLayout} from '../../contexts/messengerLayout';
import {useOrientation} from '../../contexts/orientation';
import {Icon} from '../../icons/Icon';
import {ICON_NAMES} from '../../icons/names';
import {defineMessages} from '../../intl/formatMessage';
import type {IntlFormatter} from '../../intl/types';
import {withOpacity} from '../../theme/colors';
import {stylePickers} from '../../theme/stylePickers';
import {BUTTON_GROUP_ALIGN} from '../../theme/styleValues';
import {legibleText, styleVariablesGenerator} from '../../theme/tokens';
import {useAccessibilityContext} from '../accessible/AccessibilityContext';
import {QLRAccessibilityGroup} from '../accessible/AccessibilityGroup';
import {useSetAccessibilityFocus} from '../accessible/accessibilityFocus';
import {AccessibleButton} from '../accessible/Button';
import {touchAreaFor} from '../accessible/touchArea';
import {AccessibleScrollView, AccessibleText, AccessibleView} from '../accessible/views';
import {BUTTON_VARIANTS} from '../buttons/buttonTypes';
import {StyledButton, type StyledButtonProps} from '../buttons/StyledButton';
import {StyleSheet} from '../styles/StyleSheet';
import {ROOM_FOR_LOW_LETTERS} from '../styles/styleUtils';
import {ALERT_ACTION_TYPES, type AlertAction, type AlertBoxOptions} from './AlertBox';

/**
 * Needed only when the caller gives no actions; the other labels come from the options or the
 * shared accessibility messages.
 */
const messages = defineMessages({okCta: 'OK'});

/** On a narrow phone, "Camera and microphone access is required for this feature" takes three, and Russian one more. */
const TITLE_LINES = 4;

/**
 * The close button's radius is half the longer side of its icon box, so 24 by 32 gives 16. Action
 * buttons wrap onto another row when they don't fit beside each other.
 */
const styles = StyleSheet.generate(({colors, on, styles: theme}) => {
  const {confirmationBox} = theme;
  const {iconButton} = confirmationBox.header;
  const {width, height} = iconButton.button;
  return {
    box: {
      ...stylePickers.borderRadius(confirmationBox),
      ...stylePickers.padding(confirmationBox),
      maxWidth: confirmationBox.maxWidth,
      backgroundColor: confirmationBox.backgroundColor,
    },
    header: {
      flexDirection: 'row',
      alignItems: 'flex-end',
      justifyContent: 'flex-end',
      gap: 12,
      paddingBottom: confirmationBox.header.paddingBottom,
    },
    title: {
      ...styleVariablesGenerator.withDynamicFont('confirmationBox.header.title'),
      ...ROOM_FOR_LOW_LETTERS,
      color: on.dialog(colors.textPrimary),
      flex: 1,
    },
    description: {
      ...styleVariablesGenerator.withDynamicFont('confirmationBox.description'),
      color: on.dialog(colors.textPrimary),
    },
    closeButton: {alignSelf: 'flex-start', borderRadius: Math.max(width, height) / 2},
    closeIcon: {width, height, alignItems: 'center', justifyContent: 'center'},
    actions: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      width: '100%',
      marginTop: 8,
      gap: confirmationBox.buttonGroup.gutterWidth,
    },
    destructiveLabel: {color: legibleText(colors.red, colors)},
    destructiveBody: {backgroundColor: colors.red, borderColor: colors.red},
  };
});

/**
 * Theme values that are passed as props or calculated with during render, rather than applied as a
 * style. The icon takes one size, so the longer side counts: 12 by 16 gives 16.
 */
const variables = StyleSheet.generateVariables(({colors, on, styles: theme}) => {
  const {margin, description, buttonGroup, header} = theme.confirmationBox;
  const {icon} = header.iconButton;
  return {
    margin,
    minDescriptionHeight: description.minHeight,
    descriptionPadding: description.paddingBottom,
    buttonSize: buttonGroup.size,
    align: buttonGroup.align,
    iconSize: Math.max(icon.height, icon.width),
    iconColor: on.dialog(colors.iconPrimary),
    pressed: withOpacity(colors.primary, 0.08),
  };
});

/** What each kind of action looks like; an unknown kind has no look of its own. */
export const ACTION_TYPES_TO_BUTTON_PROPS: Record<string, () => Partial<StyledButtonProps>> = {
  [ALERT_ACTION_TYPES.CANCEL]: () => ({variant: BUTTON_VARIANTS.TERTIARY}),
  // Each look is a function so that `styles` is read when a button renders, not while this module
  // loads. This one keeps the primary variant and lays the theme's red over it, with a label
  // colour made legible for that red.
  [ALERT_ACTION_TYPES.DESTRUCTIVE]: () => ({
    variant: BUTTON_VARIANTS.PRIMARY,
    labelStyle: styles.destructiveLabel,
    labelContainerStyle: styles.destructiveBody,
  }),
  [ALERT_ACTION_TYPES.PRIMARY]: () => ({variant: BUTTON_VARIANTS.PRIMARY}),
};

/** How a row of buttons spreads over its width. One button alone stands at the end. */
export function getButtonGroupJustifyContent(align: string | undefined, buttonCount: number) {
  // Start wins whatever the count. "space-between" with two buttons pushes them to the edges, but
  // with one it falls through to 'flex-end', since flexbox would put a lone button at the start.
  // Unknown or missing alignments end there too.
  if (align === BUTTON_GROUP_ALIGN.START) return 'flex-start';
  return align === BUTTON_GROUP_ALIGN.SPACE_BETWEEN && buttonCount !== 1 ? 'space-between' : 'flex-end';
}

/**
 * Gets its look from the action's type and passes the action along as `data`, so that `onPress`
 * can read from the record which action was pressed. An action without a type looks primary.
 */
function ActionButton({action, close}: {action: AlertAction; close: () => boolean}) {
  const {title = '', type = ALERT_ACTION_TYPES.PRIMARY, onPress} = action;
  // A type can be any string, so only the table's own keys count. A plain lookup of 'toString'
  // would find the function every object inherits and spread its result into the props.
  const look = Object.hasOwn(ACTION_TYPES_TO_BUTTON_PROPS, type) ? ACTION_TYPES_TO_BUTTON_PROPS[type]() : {};
  return (
    <StyledButton<{action: AlertAction}>
      {...(look as StyledButtonProps<{action: AlertAction}>)}
      label={title}
      size={variables.buttonSize}
      labelProps={{numberOfLines: 2}}
      buttonProps={{data: {action}}}
      onPress={record => {
        // Closing comes first, so that an action which opens another alert doesn't have it closed
        // again at once. When `close` returns false, the dialog was closed before, and a second
        // press does nothing.
        if (close()) onPress?.(record);
      }}
    />
  );
}

interface AlertBoxContentProps extends AlertBoxOptions {
  /** Says whether the dialog was still open. */
  close: () => boolean;
  intl: IntlFormatter;
  /**
   * Set as the description's `nativeID`; the host names the same id in `aria-describedby`, so both
   * must receive one value.
   */
  descriptionId: string;
}

export function AlertBoxContent({close, intl, descriptionId, ...options}: AlertBoxContentProps) {
  const {title, description, renderContent} = options;
  // A missing list and an empty one both lead to the OK button. It has no `onPress` and so merely
  // closes the dialog.
  const actions = options.actions?.length ? options.actions : [{title: intl.formatMessage(messages.okCta)}];
  // May be undefined: the box then has no height limit, and the description's limit is reckoned
  // from 300, which gives 90. With a height of 800 the description gets up to 240 and scrolls
  // beyond that.
  const {height: messengerHeight} = useMessengerLayout();
  const {dimensions} = useOrientation();
  // Without a surrounding accessibility context this is undefined, and focus is left alone.
  const isScreenReaderEnabled = useAccessibilityContext()?.isScreenReaderEnabled;
  const setAccessibilityFocus = useSetAccessibilityFocus();
  const dialogRef = useRef<View>(null);
  const boxRef = useRef<View>(null);
  // Serves as the label of an untitled dialog, follows the title in a titled one, and ends the
  // close button's label.
  const name = intl.formatMessage(A11Y_MESSAGES.a11y_alertBox);

  // Runs after mounting, when `dialogRef` is already attached, and again if a screen reader is
  // turned on while the dialog is open.
  useEffect(() => {
    if (isScreenReaderEnabled) setAccessibilityFocus(dialogRef);
  }, [isScreenReaderEnabled, setAccessibilityFocus]);

  // The first view fills the area behind the box and carries the dialog's label. The visible title
  // is hidden from the screen reader because that label already contains it. In the scrolling
  // part, `renderContent` goes before the description, but if it returns null or undefined the
  // description is drawn after all.
  return (
    <QLRAccessibilityGroup fieldsRefs={[dialogRef, boxRef]}>
      <AccessibleView
        ref={dialogRef}
        style={StyleSheet.absoluteFill}
        {...answersTap()}
        accessibilityConfig={{
          accessible: true,
          importantForAccessibility: 'yes',
          accessibilityLabel: title ? `${title}, ${name}` : name,
        }}
      />
      <View
        ref={boxRef}
        style={
          [
            styles.box,
            // The description makes way for the buttons.
            {width: dimensions.width - 2 * variables.margin, maxHeight: messengerHeight},
            options.containerStyle,
          ] as StyleProp<ViewStyle>
        }
      >
        <View style={styles.header as StyleProp<ViewStyle>}>
          {title ? (
            <AccessibleText
              id={title}
              numberOfLines={TITLE_LINES}
              style={[styles.title as TextStyle, options.titleStyle]}
              {...hiddenFromScreenReader(true)}
            >
              {title}
            </AccessibleText>
          ) : null}
          <AccessibleButton
            onPress={close}
            hitSlop={touchAreaFor(styles.closeIcon as ViewStyle)}
            underlayColor={variables.pressed}
            style={styles.closeButton}
            accessibilityConfig={{
              accessibilityLabel: `${intl.formatMessage(A11Y_MESSAGES.a11y_close)} ${name}`,
            }}
          >
            <View testID={testConstants.alertCrossButton} style={styles.closeIcon}>
              <Icon name={ICON_NAMES.CLOSE} size={variables.iconSize} color={variables.iconColor} />
            </View>
          </AccessibleButton>
        </View>
        <AccessibleScrollView
          bounces={false}
          style={{
            flexGrow: 0,
            minHeight: variables.minDescriptionHeight,
            maxHeight: 0.3 * (messengerHeight ?? 300),
          }}
          contentContainerStyle={{paddingBottom: variables.descriptionPadding}}
        >
          {renderContent?.() ??
            (description ? (
              <AccessibleText
                id={description}
                nativeID={descriptionId}
                accessibilityConfig={{accessible: true}}
                style={[styles.description, options.descriptionStyle]}
              >
                {description}
              </AccessibleText>
            ) : null)}
        </AccessibleScrollView>
        <View
          style={
            [
              styles.actions,
              {justifyContent: getButtonGroupJustifyContent(variables.align, actions.length)},
              options.actionsContainerStyle,
            ] as StyleProp<ViewStyle>
          }
        >
          {actions.map((action, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the actions of an open dialog keep their places
            <ActionButton key={index} action={action} close={close} />
          ))}
        </View>
      </View>
    </QLRAccessibilityGroup>
  );
}
