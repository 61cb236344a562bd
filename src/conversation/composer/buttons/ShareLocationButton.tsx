/*
 * Asks for permission to use the location and then opens the location picker for the given
 * conversation. The steps run in a fixed order: give up if a question is still open, close the
 * keyboard, wait for the answer, and navigate only if it is yes. The isAsking ref links the two
 * functions, and errors from either end in reportFailure.
 */
import {memo, useRef} from 'react';
import {LOG_GROUPS, Logger} from '../../../core/logger/logger';
import type {ConversationId} from '../../../core/records';
import {isLocationGranted} from '../../../media/permissions';
import {keyboard} from '../../../platform/input/keyboard';
import {SCENE_NAMES, TRANSITION_TYPES} from '../../../shell/navigation/sceneNames';
import {A11Y_MESSAGES} from '../../../ui-foundation/a11y/messages';
import {testConstants} from '../../../ui-foundation/a11y/testIds';
import {useNavigation} from '../../../ui-foundation/contexts/NavigationContext';
import {ICON_NAMES} from '../../../ui-foundation/icons/names';
import {useIntl} from '../../../ui-foundation/intl/IntlProvider';
import {ComposerIconButton} from './ComposerIconButton';

/** An app without the optional packages has nobody to ask. */
const reportFailure = (error: unknown) =>
  Logger.error(LOG_GROUPS.CONVERSATION_MESSAGES, 'No location could be shared', error);

/** Opens the map on which the user picks the place to send. */
export const ShareLocationButton = memo(function ShareLocationButton({
  conversationId,
}: {
  conversationId: ConversationId;
}) {
  const intl = useIntl();
  const navigation = useNavigation();

  /** A second press while the phone answers would open a second map. */
  const isAsking = useRef(false);
  const askForLocation = async () => {
    // Set before the first await, so a press that follows at once already sees it.
    isAsking.current = true;
    try {
      // The await is needed. Returning the bare promise would run the finally block at once and
      // clear the flag while the question is still open.
      return await isLocationGranted(intl);
    } finally {
      // Runs after a failure too; otherwise one error would leave the button dead until it is
      // mounted again.
      isAsking.current = false;
    }
  };

  const openPicker = async () => {
    if (isAsking.current) return;
    keyboard.dismiss();
    // A refusal ends here without a message or a log entry.
    if (!(await askForLocation())) return;
    const transitionType = TRANSITION_TYPES.VERTICAL;
    navigation?.navigate(SCENE_NAMES.LocationPicker, {conversationId, transitionType});
  };

  // Nobody waits for the promise of openPicker, so the catch is what keeps a failure from becoming
  // an unhandled rejection.
  return (
    <ComposerIconButton
      icon={ICON_NAMES.LOCATION}
      label={intl.formatMessage(A11Y_MESSAGES.a11y_shareCurrentLocation)}
      testId={testConstants.shareLocationButton}
      onPress={() => void openPicker().catch(reportFailure)}
    />
  );
});
