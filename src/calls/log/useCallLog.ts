/*
 * Gives the views of a call one object of functions that write into its log. Each function builds
 * its text, adds the call, the user and an action type, and hands both to the event logger of the
 * surrounding `VideoCallLogger`. The object is made once, on the first render, so whatever may
 * change later is read from `latest` at the moment of writing.
 */
import {useState} from 'react';
import {useSelector} from 'react-redux';
import type {RootState} from '../../state/rootState';
import {getChatUserId} from '../../state/users/usersSelectors';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {DRAGGABLE_VIEW_STATE, type DraggableViewState} from '../../ui-foundation/kit/overlays/draggableView';
import {useRunningCall} from '../host/runningCall';
import {VideoCallProviderController} from '../VideoCallProviderController';
import {ACTION_TYPE, useVideoLoggerContext} from './VideoCallLogger';

const {CUSTOMER, VIDEO_CALL_PROVIDER, API, CHIME_INTERNAL_LOGS} = ACTION_TYPE;
const PREFIX = '[VIDEO_CALL_VIEW]: ';

export interface CallLog
  extends Record<'customer' | 'provider' | 'providerError' | 'apiError', (text: string) => void> {
  /** What the provider's own module says. Levels that the log doesn't know are left out. */
  providerInternal(level: string, text: string): void;
}

/** Writes into the call's log; the functions stay the same. Views that know how the call is drawn pass it on. */
export function useCallLog(draggableViewState?: DraggableViewState): CallLog {
  const {eventLogger} = useVideoLoggerContext();
  const userId = useSelector(({usersMap}: RootState) => getChatUserId(usersMap));
  const latest = useLatest({eventLogger, userId, draggableViewState, call: useRunningCall()});

  const [log] = useState((): CallLog => {
    const details = (actionType: (typeof ACTION_TYPE)[keyof typeof ACTION_TYPE]) => {
      const {call, userId} = latest.current;
      return {videoConversationId: call.conversationId, userId, actionType};
    };
    const withState = (text: string) => {
      const {call, draggableViewState} = latest.current;
      // A view that passes no state is logged as minimized.
      const isExpanded = draggableViewState === DRAGGABLE_VIEW_STATE.EXPANDED_VIEW;
      const size = isExpanded ? 'expanded' : 'minimized';
      return `${PREFIX}${text}, hasVideo: ${call.isVideoCall}, screenSize: ${size}`;
    };
    const ofProvider = (text: string) => `[${VideoCallProviderController.getVideoCallProvider()}]: ${text}`;
    // Picked once for good, which holds as long as the surrounding `VideoCallLogger` stays, since
    // that creates its logger a single time.
    const {info, warn} = latest.current.eventLogger;
    return {
      customer: text => info(withState(text), details(CUSTOMER)),
      provider: text => info(withState(ofProvider(text)), details(VIDEO_CALL_PROVIDER)),
      providerError: text => warn(PREFIX + ofProvider(text), details(VIDEO_CALL_PROVIDER)),
      apiError: text => warn(PREFIX + text, details(API)),
      providerInternal(level, text) {
        const {eventLogger} = latest.current;
        // An own-property check, so that 'debug' is dropped, and so is an inherited name such as
        // 'toString', which a plain lookup would find and call.
        if (Object.hasOwn(eventLogger, level))
          eventLogger[level as keyof typeof eventLogger](withState(text), details(CHIME_INTERNAL_LOGS));
      },
    };
  });
  return log;
}
