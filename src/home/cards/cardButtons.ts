/*
 * Turns a press on a card's button into its effect and an analytics report. `onAction` finds the
 * button by id, and the button's type decides whether to open a link, dial, send an event to the
 * host, go to a workflow or start a conversation. Each branch also gives back the fields that
 * belong in the report, which is sent after the effect has been set off. Links open
 * asynchronously, so the report does not wait for them.
 */
import {useCallback} from 'react';
import {useDispatch} from 'react-redux';
import {ACTION} from '../../core/analytics/actions';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import type {LooseRecord} from '../../core/records';
import {getPhoneNumberUrl} from '../../core/utils/links';
import {openUrl} from '../../platform/network/openUrl';
import {useAnalyticsEventContext} from '../../shell/contexts/analytics';
import {SCENE_NAMES} from '../../shell/navigation/sceneNames';
import {conversationActions} from '../../sync/conversations/actionCreators';
import {useNavigation} from '../../ui-foundation/contexts/NavigationContext';
import {useHomeConversationActions} from '../start/homeConversationActions';
import {useNewConversationButton} from '../start/newConversation';
import {BUTTON_TYPES, type HomeCardButton} from './cardTypes';

/**
 * Only own keys count, so a type such as 'toString', which objects inherit, is not taken for a
 * known one. A button without a type is not supported.
 */
export const isSupportedButton = ({type}: HomeCardButton): boolean =>
  type !== undefined && Object.hasOwn(BUTTON_TYPES, type);

/**
 * Callers drop the promise with `void`, so a link that does not open shows up only as this
 * warning.
 */
async function open(url = ''): Promise<void> {
  if (!(await openUrl(url))) Logger.warn(LOG_GROUPS.HOME_ACTION, `Cannot open the url. ${url}`);
}

const withCall = (callType: 'AUDIO' | 'VIDEO') => ({
  // Beside that of all other new conversations, which keeps the welcome that this one goes without.
  transientConversationId: undefined,
  chatInitialisationContext: {initialMessages: [], additional: {callType}},
});

/** Does what a button of a card says, by the button's id. */
export function useCardButtonActions(buttons: readonly HomeCardButton[]): {onAction: (id?: string) => void} {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const {trackEvent} = useAnalyticsEventContext();
  const {onClick: startConversation} = useNewConversationButton(useHomeConversationActions());

  const onAction = useCallback(
    (id?: string) => {
      // The first button with the id wins. An unknown id gives an empty button: no branch below
      // matches, and the report goes out without type, id or label.
      const button = buttons.find(candidate => candidate.id === id) ?? {};
      const {type, url, params, phoneNumber, gwId, createCase} = button;

      /** What the report of the press holds beside the button itself. */
      const press = (): LooseRecord | undefined => {
        // The link and dial branches act only when they have a value, yet report the field either
        // way. A dial button without a number opens nothing and reports `phoneNumber: undefined`.
        switch (type) {
          case BUTTON_TYPES.OPEN_URL:
            if (url) void open(url);
            return {url};
          case BUTTON_TYPES.DIAL:
            if (phoneNumber) void open(getPhoneNumberUrl(phoneNumber));
            return {phoneNumber};
          case BUTTON_TYPES.EXTERNAL:
            dispatch(conversationActions.sendExternalEvent({payload: {actionId: params}}));
            return {actionId: params};
          case BUTTON_TYPES.RUN_GW:
            navigation?.navigate(SCENE_NAMES.GuidedWorkflowPage, {gwId});
            return {gwId};
          case BUTTON_TYPES.NEW_CONVERSATION:
            startConversation({createCase});
            break;
          case BUTTON_TYPES.VIDEO_CALL:
            startConversation(withCall('VIDEO'));
            break;
          case BUTTON_TYPES.AUDIO_CALL:
            startConversation(withCall('AUDIO'));
            break;
        }
        // Conversations and calls end here with no fields of their own; spreading `undefined` into
        // the report adds nothing.
        return undefined;
      };

      const details = press();
      // An empty `trackingId` also gives way to the title, because of `||`. `details` is spread
      // last, so a field of the same name there would win over `type` and `id`.
      trackEvent?.({
        action: ACTION.BUTTON_CLICKED,
        label: button.trackingId || button.title,
        additional: {type, id: button.id, ...details},
      });
    },
    [buttons, dispatch, navigation, startConversation, trackEvent],
  );
  return {onAction};
}
