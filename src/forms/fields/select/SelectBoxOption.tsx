/*
 * Draws the rows of a list of options and settles what assistive technology is told about them.
 * The frame takes care of the press, the spoken label, the state and the tick, while its children
 * supply what is seen, so a row with another look can reuse it. Rows keep no selection of their
 * own: it arrives as a prop, and a press is passed up.
 */
import {memo, type ReactNode} from 'react';
import {View} from 'react-native';
import {platform} from '../../../platform/platform';
import {A11Y_MESSAGES} from '../../../ui-foundation/a11y/messages';
import {accessibilityRoles} from '../../../ui-foundation/a11y/roles';
import {UNSPOKEN} from '../../../ui-foundation/a11y/settings';
import {testConstants} from '../../../ui-foundation/a11y/testIds';
import {Icon} from '../../../ui-foundation/icons/Icon';
import {useIntl} from '../../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../../ui-foundation/kit/accessible/Accessibility';
import type {Option} from '../../model/types';
import {selectStyles as styles, selectVariables as variables} from './selectStyles';

export interface OptionRowProps {
  item: Option;
  isSelected: boolean;
  isMulti?: boolean;
  /**
   * Counted from zero; the frame adds one for speech.
   */
  itemIndex: number;
  /** Of those that are shown. */
  totalItems: number;
  /**
   * `isSelected` is the state before the press, so true means that the choice is to be taken back.
   */
  onItemPress: (item: Option, isSelected: boolean) => void;
}

interface OptionFrameProps extends OptionRowProps {
  /** What the row says before its place in the list. */
  label: string;
  children: ReactNode;
}

/** On phones the label says it all. In a browser the keyboard needs to know what it operates. */
export const roleOfBox = () => (platform.isWeb ? accessibilityRoles.button : accessibilityRoles.none);

function roleOfOption(isMulti: boolean | undefined) {
  // The two roles for the web go with the `checked` state that the frame sets there. Elsewhere it
  // sets `selected`, which needs no such role.
  if (!platform.isWeb) return accessibilityRoles.none;
  return isMulti ? accessibilityRoles.checkbox : accessibilityRoles.radio;
}

/** One row of a list of options, whatever it shows. */
export function OptionFrame({
  item,
  isSelected,
  isMulti,
  itemIndex,
  totalItems,
  onItemPress,
  label,
  children,
}: OptionFrameProps) {
  const {formatMessage} = useIntl();
  // The first of 12 rows has the index 0 and passes 1 and 12 to the message.
  const place = formatMessage(A11Y_MESSAGES.a11y_indexOfItems, {index: itemIndex + 1, totalItems});
  return (
    <Accessibility.Pressable
      id={testConstants.options}
      onPress={() => onItemPress(item, isSelected)}
      accessibilityConfig={{
        accessibilityRole: roleOfOption(isMulti),
        accessibilityLabel: `${label}, ${place}`,
        accessibilityState: platform.isWeb ? {checked: isSelected} : {selected: isSelected},
      }}
      style={({pressed}) => [styles.row, isSelected && styles.selectedRow, pressed && styles.pressedRow]}
    >
      {children}
      {isMulti ? (
        <View style={[styles.tick, isSelected && styles.ticked]}>
          {isSelected && <Icon name="check" size={12} color={variables.tick} />}
        </View>
      ) : (
        isSelected && <Icon name="check" size={14} color={variables.check} />
      )}
    </Accessibility.Pressable>
  );
}

/** The usual row: the option's label. */
export const SelectBoxOption = memo(function SelectBoxOption(props: OptionRowProps) {
  // The memo pays off only as long as the list hands its rows the same `onItemPress` at each
  // render. Otherwise one press would draw all the mounted rows again.
  const {item, isSelected} = props;
  // Without a label there would be nothing to show or to say, so no row is drawn.
  if (!item.label) return null;
  return (
    <OptionFrame {...props} label={item.label}>
      <Accessibility.View style={styles.label} accessibilityConfig={UNSPOKEN}>
        <Accessibility.Text numberOfLines={2} style={[styles.labelText, isSelected && styles.selectedLabel]}>
          {item.label}
        </Accessibility.Text>
      </Accessibility.View>
    </OptionFrame>
  );
});
