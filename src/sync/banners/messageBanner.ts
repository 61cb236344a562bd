/*
 * Puts a received chat message before the user as a banner inside the app. It checks whether a
 * banner may be shown at all, gathers title, words and picture from the message, the configuration
 * and the store, and hands the result to the current client together with what a press does.
 * Nothing is kept between calls.
 */
import {Appearance} from '../../core/appearance';
import {ApplicationConfig} from '../../core/config/applicationConfig';
import type {ChatMessage, ConversationId} from '../../core/records';
import {getChatConversationById} from '../../state/conversations/chatConversationSelectors';
import {getConversationParticipants} from '../../state/conversations/selectors';
import type {RootState} from '../../state/rootState';
import {getProfileImageUrl} from '../../state/users/chatUser';
import {makeWayForScenes} from '../../ui-foundation/kit/overlays/miniViews';
import {getThemedMediaUrl} from '../../ui-foundation/theme/themedMedia';
import {appServices} from '../appServices';
import {currentClient} from '../currentClient';
import {
  type MessengerNotification,
  NOTIFICATION_EVENT_TYPES,
  PUSH_NOTIFICATION_EVENT_TYPES,
} from '../push/messengerNotification';
import {describeMessage} from './bannerText';

interface ReceivedMessage {
  chatMessage: ChatMessage;
  conversationId: ConversationId;
}

function buildBanner(
  state: RootState,
  {chatMessage, conversationId}: ReceivedMessage,
): MessengerNotification {
  const {id, sender, creationTime} = chatMessage;
  const participants = getConversationParticipants(
    getChatConversationById(state, conversationId),
    state.usersMap,
  );
  // `describeMessage` adds the body or a key with its values, and leaves the title to the
  // account's name. The ids of conversation and message stand here twice, in `data` and in
  // `userInfo`, and have to agree.
  return {
    data: {
      id,
      title: ApplicationConfig.getAccountDisplayName(currentClient.getApplicationConfig()),
      creationTime,
      ...describeMessage(chatMessage),
      imageURI: getThemedMediaUrl({
        src: participants[sender ?? ''],
        mediaId: getProfileImageUrl,
        theme: Appearance.getThemeMode(),
      }),
      cId: conversationId,
      et: NOTIFICATION_EVENT_TYPES.LIVE_CHAT_MOBILE_NOTIFICATION,
      userInfo: {cId: conversationId, eventType: PUSH_NOTIFICATION_EVENT_TYPES.CHAT_MESSAGE, messageId: id},
      messageId: id,
    },
  };
}

/** The client decides where the banner appears, if anywhere. */
export function displayInAppNotification({chatMessage, conversationId}: ReceivedMessage): void {
  const state = currentClient.getStore()?.getState();
  // A missing mobile configuration counts as one that doesn't disable banners.
  const {disableInAppNotifications} =
    ApplicationConfig.getMobileConfig(currentClient.getApplicationConfig()) ?? {};
  const isCall = chatMessage.messagePayload?.attachment?.type === 'VIDEO_CHAT';
  // Without a store there are no participants to look up. A video call gets no banner either.
  if (!state || disableInAppNotifications || isCall) return;

  // The press can come much later, so its handler uses the conversation's id and not the state
  // read above.
  currentClient.get()?.presentNotificationBanner(buildBanner(state, {chatMessage, conversationId}), () => {
    makeWayForScenes();
    appServices.navigate('ExistingConversationView', {conversationId});
  });
}
