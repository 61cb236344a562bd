import {useMemo, useRef} from 'react';
import type {AccessibilityActionEvent, View} from 'react-native';
import {openUrl} from '../../../platform/network/openUrl';
import {platform} from '../../../platform/platform';
import {showActionsSheet} from '../../../shell/actions-sheet/showActionsSheet';
import {A11Y_MESSAGES} from '../../../ui-foundation/a11y/messages';
import {accessibilityRoles} from '../../../ui-foundation/a11y/roles';
import {findLinks} from '../../../ui-foundation/html/document';
import {useIntl} from '../../../ui-foundation/intl/IntlProvider';
import {readHtml} from '../../../ui-foundation/intl/plainText';

const OPEN_LINKS = 'activate';

/** A browser has no actions for screen readers: there the links themselves are in reach. */
export const hasReachableLinks = (description: string): boolean =>
  platform.isWeb && findLinks(description).length > 0;

/** Makes a notice one element for a screen reader, with a list of its links. */
export function useDisclaimerAccessibility(description = '') {
  const disclaimerRef = useRef<View>(null);
  const {formatMessage} = useIntl();

  const accessibilityConfig = useMemo(() => {
    const card = {
      accessible: true,
      importantForAccessibility: 'yes',
      accessibilityLabel: `${formatMessage(A11Y_MESSAGES.a11y_disclaimerCard)}, ${readHtml(description)}. `,
    } as const;
    const links = findLinks(description).map(link => ({
      ...link,
      accessibilityConfig: {accessibilityRole: accessibilityRoles.link},
    }));
    if (links.length === 0 || platform.isWeb) return card;
    const listLinks = () =>
      showActionsSheet({
        actions: links,
        handleAction: ({url}) => void openUrl(url),
        buttonRef: disclaimerRef,
      });
    const reading = {
      ...card,
      accessibilityHint: formatMessage(A11Y_MESSAGES.a11y_accessAvailableLinks),
    };
    if (platform.isIOS) return {...reading, onAccessibilityTap: listLinks};
    return {
      ...reading,
      accessibilityActions: [{name: OPEN_LINKS}],
      onAccessibilityAction({nativeEvent}: AccessibilityActionEvent) {
        if (nativeEvent.actionName === OPEN_LINKS) listLinks();
      },
    };
  }, [description, formatMessage]);

  return {disclaimerRef, accessibilityConfig};
}
