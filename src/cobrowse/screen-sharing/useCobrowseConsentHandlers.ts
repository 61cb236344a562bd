/*
 * Builds an installer that sets two handlers on the vendor's module, one for a session request and
 * one for remote control. Each handler turns the request into an alert box with a No and a Yes;
 * the answer goes to the module, to the caller's callbacks, or to both. The callbacks and texts
 * are read from a ref at the time of use, because the module holds the handlers across renders. An
 * alert still open is withdrawn when the session stops running.
 */
import {useCallback, useEffect, useRef} from 'react';
import type {CoBrowseIO, CoBrowseSession} from '../../platform/providers/coBrowse';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl, useIntlContext} from '../../ui-foundation/intl/IntlProvider';
import type {MessageDescriptor} from '../../ui-foundation/intl/types';
import {
  ALERT_ACTION_TYPES,
  type AlertBoxOptions,
  showAlertBox,
  withdrawAlertBox,
} from '../../ui-foundation/kit/overlays/AlertBox';
import {quietly} from '../quietly';

const messages = defineMessages({
  cobrowseAlertTitle: 'Request Co-browse',
  cobrowseAlertDescription: 'Would you like to authorize a co-browsing session?',
  cobrowseScreenControlAlertTitle: 'Allow Screen Control',
  cobrowseScreenControlAlertDescription:
    'The support agent is requesting to control your screen. Accepting this will allow them to interact with your screen',
  cobrowseAlertPositiveActionLabel: 'Yes',
  cobrowseAlertNegativeActionLabel: 'No',
});

interface ConsentHandlers {
  /** What an agent asks goes with the session. */
  isRunning: boolean;
  onStopSession: () => void;
  /**
   * Called before the module has agreed, so onControlFailed may still follow.
   */
  onAcceptControl: (answer: {shouldNotifyAgent: boolean}) => void;
  onRejectControl: () => void;
  /** The user has said yes, and the agent has no control all the same. */
  onControlFailed: () => void;
}

interface Question {
  title: MessageDescriptor;
  description: MessageDescriptor;
  onNo: () => void;
  onYes: () => void;
  options?: AlertBoxOptions;
}

/** Gives the function that puts the messenger's own questions in the place of those of the vendor's module. */
export function useCobrowseConsentHandlers({isRunning, ...handlers}: ConsentHandlers) {
  const latest = useLatest({...useIntl(), ...handlers});
  const {locale} = useIntlContext();
  // The options object last shown; withdrawing needs this same one.
  const question = useRef<AlertBoxOptions>(undefined);
  useEffect(() => {
    if (!isRunning) withdrawAlertBox(question.current);
  }, [isRunning]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: whoever installs them does so anew for each language alone
  return useCallback(
    (coBrowseIO: CoBrowseIO) => {
      // The texts are formatted when the question is asked. The options are spread last and so win
      // over the fields above them.
      const ask = ({title, description, onNo, onYes, options}: Question) => {
        const {formatMessage} = latest.current;
        question.current = {
          title: formatMessage(title),
          description: formatMessage(description),
          actions: [
            {
              title: formatMessage(messages.cobrowseAlertNegativeActionLabel),
              type: ALERT_ACTION_TYPES.CANCEL,
              onPress: onNo,
            },
            {title: formatMessage(messages.cobrowseAlertPositiveActionLabel), onPress: onYes},
          ],
          ...options,
        };
        showAlertBox(question.current);
      };

      coBrowseIO.handleSessionRequest = session =>
        ask({
          title: messages.cobrowseAlertTitle,
          description: messages.cobrowseAlertDescription,
          onNo: () => latest.current.onStopSession(),
          // A refusal by the module is logged by quietly and does not reach the alert box.
          onYes: () => void quietly(() => session.activate()),
        });

      // The acceptance is reported first, then the module is asked to turn control on. If it
      // refuses, quietly gives false instead of throwing, and onControlFailed lets the caller take
      // the acceptance back.
      const allowControl = async (session: CoBrowseSession) => {
        latest.current.onAcceptControl({shouldNotifyAgent: true});
        const isAllowed = await quietly(() => session.setRemoteControl('on'));
        if (!isAllowed) latest.current.onControlFailed();
      };
      coBrowseIO.handleRemoteControlRequest = session =>
        ask({
          title: messages.cobrowseScreenControlAlertTitle,
          description: messages.cobrowseScreenControlAlertDescription,
          // The caller hears of the refusal at once, whatever the module makes of it.
          onNo() {
            latest.current.onRejectControl();
            void quietly(() => session.setRemoteControl('rejected'));
          },
          // A tap beside the box does not close this question.
          onYes: () => void allowControl(session),
          options: {dismissOnBackgroundTap: false},
        });
    },
    [locale, latest],
  );
}
