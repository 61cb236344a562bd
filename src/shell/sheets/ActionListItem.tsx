/*
 * Draws one row of a sheet's list and passes its press on. The action brings the label, the icon
 * and the accessibility settings, while the list around it decides on the shown text, the
 * selection and the last place. Without a handler a press does nothing.
 */
import type {Ref} from 'react';
import {View} from 'react-native';
import {useNavigation} from '../../ui-foundation/contexts/NavigationContext';
import {Icon} from '../../ui-foundation/icons/Icon';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {ROOM_FOR_LOW_LETTERS} from '../../ui-foundation/kit/styles/styleUtils';
import {withOpacity} from '../../ui-foundation/theme/colors';
import type {HandleAction, SheetAction} from './actions';

/**
 * Generic so that the handler receives the caller's own action type and not merely SheetAction.
 */
interface ActionListItemProps<Action extends SheetAction> {
  action: Action;
  /** What to show of the action's label. */
  text?: string;
  isLastAction?: boolean;
  /**
   * Tints the row with the colour that a press also uses, and reports the selected state to
   * accessibility.
   */
  isSelected?: boolean;
  handleAction?: HandleAction<Action>;
  ref?: Ref<View>;
}

const PADDING = 16;

const variables = StyleSheet.generateVariables(({colors}) => ({
  iconSize: 18,
  iconColor: colors.iconAction,
  underlayColor: withOpacity(colors.primary, 0.08),
}));

/**
 * The bottom padding belongs to the icon and the label, not to the row, because the separator is
 * the label's bottom border and has to lie at the row's lower edge. With an icon the line starts
 * 16 + 36 + 8 = 60 from the side, without one at 16.
 */
const styles = StyleSheet.generate(({colors, textTypes}) => ({
  row: {flexDirection: 'row', alignItems: 'center', paddingTop: 12, paddingHorizontal: PADDING},
  icon: {width: 36, marginRight: 8, paddingBottom: PADDING, alignItems: 'center', justifyContent: 'center'},
  label: {flexGrow: 1, flexShrink: 1, paddingBottom: PADDING},
  separator: {borderBottomWidth: 1, borderBottomColor: colors.borderLight},
  text: {
    ...textTypes.title_semibold,
    ...ROOM_FOR_LOW_LETTERS,
    color: colors.textPrimary,
    textAlign: 'left',
  },
}));

/**
 * An action in a sheet: icon, label, and a line below all but the last. Its handler also gets the navigation of the
 * sheet, for a further list.
 */
export function ActionListItem<Action extends SheetAction>({
  action,
  text = action.label,
  isLastAction = false,
  isSelected = false,
  handleAction,
  ref,
}: ActionListItemProps<Action>) {
  const navigation = useNavigation();
  // The label is also the button's id and, unless the action has a testId, the base of the test
  // ids. It is given to accessibility in full even where the shown text has been cut.
  const {label, iconConfig, testId = label, accessibilityConfig} = action;
  const {iconSize, iconColor, underlayColor} = variables;
  return (
    <Accessibility.Button
      ref={ref}
      id={label}
      onPress={() => handleAction?.(action, {navigation})}
      underlayColor={underlayColor}
      accessibilityConfig={[
        {accessibilityLabel: label},
        isSelected && {accessibilityState: {selected: true}},
        accessibilityConfig,
      ]}
      style={isSelected && {backgroundColor: underlayColor}}
    >
      <View style={styles.row}>
        {iconConfig?.name && (
          <View style={styles.icon} testID={`${testId}Icon`}>
            <Icon
              {...iconConfig}
              name={iconConfig.name}
              size={iconConfig.size ?? iconSize}
              color={iconConfig.color ?? iconColor}
            />
          </View>
        )}
        <View style={[styles.label, !isLastAction && styles.separator]}>
          <Accessibility.Text id={testId} numberOfLines={2} style={styles.text}>
            {text}
          </Accessibility.Text>
        </View>
      </View>
    </Accessibility.Button>
  );
}
