/*
 * Draws one box to tick with its label and reports a press as the id with the opposite of the
 * current state. It keeps no state of its own, so the tick changes only when the owner hands in a
 * new `selected`. Two pressables lie inside each other: the outer one makes the whole row a target
 * but stays out of the tab order and is no element for screen readers, while the inner one carries
 * the role, the spoken label and the ref. Outside the web, a label with a link becomes a second
 * spoken element that opens it.
 */
import {memo, useMemo} from 'react';
import {View} from 'react-native';
import {screenReader} from '../../../platform/accessibility/screenReader';
import {openUrl} from '../../../platform/network/openUrl';
import {platform} from '../../../platform/platform';
import {A11Y_MESSAGES} from '../../../ui-foundation/a11y/messages';
import {accessibilityRoles} from '../../../ui-foundation/a11y/roles';
import {settingsToProps, UNSPOKEN} from '../../../ui-foundation/a11y/settings';
import {testConstants} from '../../../ui-foundation/a11y/testIds';
import {findLinks} from '../../../ui-foundation/html/document';
import {Icon} from '../../../ui-foundation/icons/Icon';
import {useIntl} from '../../../ui-foundation/intl/IntlProvider';
import {stripHtml} from '../../../ui-foundation/intl/stripHtml';
import {Accessibility} from '../../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import {type FieldError, getErrorLabel} from '../../validation/validationErrors';
import {FieldName} from '../FieldName';
import type {FieldNode} from '../fieldProps';
import {type FormSurface, formInk, formStyles} from '../formStyles';

interface CheckboxProps {
  id?: string;
  /** The label; it may hold links. */
  value?: string;
  selected?: boolean;
  mandatory?: boolean;
  disabled?: boolean;
  error?: FieldError;
  /** The group that it belongs to, for the screen reader. */
  groupLabel?: string;
  /**
   * What the label stands on; it picks the colours of the text, the star and the links from
   * formInk.
   */
  surface?: FormSurface;
  /**
   * The id comes back just as it was handed in, undefined if there was none, so an owner of
   * several boxes without ids has to tell them apart by the handler.
   */
  onChange: (id: string | undefined, isSelected: boolean) => void;
  setAccessibilityRef?: (node: FieldNode) => void;
}

const CHECK_SIZE = 10;

/**
 * The top margin centres the box on one line of text: a line height of 18 and a box of 14 move it
 * down by 2, and a box taller than the line stays at 0. In the list of styles the ticked box comes
 * after the wrong one, so a ticked box with an error has the border of a ticked one.
 */
const styles = StyleSheet.generate(({colors, styles: theme, textTypes}) => {
  const group = theme.input.checkboxGroup;
  const {width, height, borderRadius, selectedStyles, boxAndOptionGutterWidth: gap} = group.checkbox;
  return {
    row: {flexDirection: 'row', alignItems: 'flex-start', gap},
    box: {
      width,
      height,
      borderRadius,
      // Beside the first line of the label.
      marginTop: Math.max(0, (textTypes.body_XS_light.lineHeight - height) / 2),
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderColor: colors.fossil,
    },
    tickedBox: {
      borderColor: selectedStyles.borderColor,
      backgroundColor: selectedStyles.backgroundColor,
    },
    wrongBox: {borderColor: colors.backgroundError},
    disabled: {opacity: 0.5},
    label: {flex: 1},
  };
});

/**
 * The icon takes its colour as a prop and not as a style, so it is generated as a plain value.
 */
const variables = StyleSheet.generateVariables(({styles: theme}) => ({
  checkColor: theme.input.checkboxGroup.checkbox.selectedStyles.fill,
}));

/** Everything beside a link toggles the box. */
export const Checkbox = memo(function Checkbox({
  id,
  value = '',
  selected = false,
  mandatory,
  disabled,
  error,
  groupLabel,
  surface = 'template',
  onChange,
  setAccessibilityRef,
}: CheckboxProps) {
  const intl = useIntl();
  const {formatMessage} = intl;
  const state = (isSelected: boolean) =>
    formatMessage(isSelected ? A11Y_MESSAGES.a11y_selected : A11Y_MESSAGES.a11y_unselected);

  // Both pressables call this. `selected` still holds the state before the press here, so the
  // report and the announcement both use its opposite.
  const toggle = () => {
    onChange(id, !selected);
    if (platform.isAndroid) screenReader.announce(state(!selected));
  };

  // An absent or empty group label stays falsy, and the text below puts nothing in its place
  // instead of the word "undefined".
  const group = groupLabel && `, ${formatMessage(A11Y_MESSAGES.a11y_forCheckboxGroup, {label: groupLabel})}`;
  const message = getErrorLabel({error, intl}) ?? '';
  // The parts become one spoken label. A ticked, mandatory box "News" without an error gives the
  // selected state, ", News." and the sentence for a required field; the parts that do not apply
  // are falsy and are filtered out before the rest is joined with blanks.
  const spoken = [
    `${state(selected)}, ${stripHtml(value)}${group || ''}.`,
    mandatory && `${formatMessage(A11Y_MESSAGES.a11y_required)}.`,
    error && formatMessage(A11Y_MESSAGES.a11y_errorMessage, {message}),
  ];
  // Takes the first link whose label is more than blanks, because that label is what a screen
  // reader says of it. The HTML is searched again only when the value changes.
  const link = useMemo(() => findLinks(value).find(({label}) => label.trim()), [value]);

  return (
    <Accessibility.Pressable
      onPress={toggle}
      disabled={disabled}
      tabIndex={-1}
      accessibilityConfig={{accessible: false, accessibilityRole: 'none'}}
      style={[styles.row, disabled && styles.disabled]}
    >
      <Accessibility.Pressable
        ref={setAccessibilityRef}
        id={`${testConstants.checkBoxButton}${value}`}
        onPress={toggle}
        disabled={disabled}
        accessibilityConfig={{
          accessibilityRole: accessibilityRoles.checkbox,
          accessibilityLabel: spoken.filter(Boolean).join(' '),
          accessibilityState: {checked: selected, disabled},
        }}
        style={[styles.box, Boolean(error) && styles.wrongBox, selected && styles.tickedBox]}
      >
        {selected && <Icon name="check" size={CHECK_SIZE} color={variables.checkColor} />}
      </Accessibility.Pressable>
      <View
        style={styles.label}
        {...(link
          ? settingsToProps(
              !platform.isWeb && {
                accessible: true,
                accessibilityRole: accessibilityRoles.link,
                accessibilityLabel: link.label,
                accessibilityActions: [{name: 'activate'}],
                // To a screen reader the label is a single element here, so activating it opens
                // the link, and ticking is left to the box beside it.
                onAccessibilityAction: () => openUrl(link.url),
              },
            )
          : settingsToProps(UNSPOKEN))}
      >
        <FieldName
          name={value}
          mandatory={mandatory}
          surface={surface}
          textStyle={[formStyles.optionText, {color: formInk[surface].option}]}
        />
      </View>
    </Accessibility.Pressable>
  );
});
