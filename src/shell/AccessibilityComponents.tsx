/*
 * Wraps the kit's views so that checkboxes, radios and links are read with a translated role in
 * their label. Each wrapper merges its own defaults, the caller's settings, the spoken role and
 * the exposure for end-to-end tests into one list, which it passes on as accessibilityConfig. The
 * list and scroll views are passed through without this.
 */
import type {ComponentType} from 'react';
import {__E2E__} from '../platform/host/buildInfo';
import {A11Y_MESSAGES} from '../ui-foundation/a11y/messages';
import {accessibilityRoles as roles} from '../ui-foundation/a11y/roles';
import {type AccessibilitySettings, flattenSettings} from '../ui-foundation/a11y/settings';
import {useIntl} from '../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../ui-foundation/kit/accessible/Accessibility';
import type {AccessibleProps} from '../ui-foundation/kit/accessible/types';
import {TestableComponents} from '../ui-foundation/kit/TestableComponents';

/** Roles that screen readers name differently on each phone; here the label names them. */
const SPOKEN_ROLES = new Map<unknown, (typeof A11Y_MESSAGES)['a11y_link']>([
  [roles.checkbox, A11Y_MESSAGES.a11y_checkbox],
  [roles.radio, A11Y_MESSAGES.a11y_radio],
  [roles.link, A11Y_MESSAGES.a11y_link],
]);

/**
 * Undoes both ways of hiding a view, one for each platform.
 */
const EXPOSED = {importantForAccessibility: 'yes', accessibilityElementsHidden: false} as const;

/**
 * Call it once per view at module level: a wrapper made while drawing would be a new component
 * type each time, and React would mount its content anew.
 */
function withSpokenRole<Props extends AccessibleProps>(
  View: ComponentType<Props>,
  settings: AccessibilitySettings = {},
) {
  return function WithSpokenRole({accessibilityConfig, ...props}: Props) {
    const {formatMessage} = useIntl();
    const config = flattenSettings(accessibilityConfig);
    const spoken = SPOKEN_ROLES.get(config.accessibilityRole);
    // "Remember me" on a checkbox gives "Remember me, Checkbox"; without a label the filter leaves
    // just "Checkbox", with no comma.
    const label = spoken && [config.accessibilityLabel, formatMessage(spoken)].filter(Boolean).join(', ');
    // Later entries win, so the order matters: the caller overrides the defaults, the spoken label
    // replaces the caller's, and the exposure beats any hiding. The role becomes none, or a screen
    // reader could say it a second time.
    const reading = [
      settings,
      config,
      spoken && {accessibilityRole: roles.none, accessibilityLabel: label},
      __E2E__() && EXPOSED,
    ];
    return <View {...(props as unknown as Props)} accessibilityConfig={reading} />;
  };
}

/** The kit's views for controls of our own making, whose role a screen reader would not say by itself. */
export const AccessibilityComponents = {
  View: withSpokenRole(Accessibility.View, {accessible: false, importantForAccessibility: 'no'}),
  Text: withSpokenRole(Accessibility.Text, {accessible: true}),
  Button: withSpokenRole(Accessibility.Button),
  TextInput: withSpokenRole(Accessibility.TextInput),
  NetworkImage: withSpokenRole(Accessibility.NetworkImage),
  ThemedNetworkImage: withSpokenRole(Accessibility.ThemedNetworkImage),
  Pressable: withSpokenRole(Accessibility.Pressable),
  FocusView: withSpokenRole(Accessibility.FocusView, {accessible: true, importantForAccessibility: 'yes'}),
  ListView: TestableComponents.ListView,
  ScrollView: TestableComponents.ScrollView,
};
