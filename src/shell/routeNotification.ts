/*
 * Turns a pushed notification, or launch options that carry one, into navigation. A live chat
 * event opens its conversation, and the start of a video call goes to the call handler; other
 * event types do nothing.
 */
import type {LooseRecord} from '../core/records';
import {dropNulls} from '../core/utils/objects';
import {getActiveConversationIdFromState} from '../state/conversations/chatConversationSelectors';
import {currentClient} from '../sync/currentClient';
import {type CallNotification, handleVideoCallNotification} from '../sync/notifications/callNotifications';
import {NOTIFICATION_EVENT_TYPES, PUSH_NOTIFICATION_EVENT_TYPES} from '../sync/notifications/record';
import {LAUNCH_TYPES} from './contexts/landing';
import {navigationService} from './navigation/navigationService';
import {SCENE_NAMES} from './navigation/sceneNames';

interface PushedNotification {
  et?: string;
  data?: CallNotification & {et?: string; eventType?: string};
}

function openConversation(conversationId: string | undefined): void {
  const state = currentClient.getStore()?.getState();
  // A conversation that is already active is not navigated to again. Without a store there is no
  // state to compare with, so the scene opens.
  if (!conversationId || (state && getActiveConversationIdFromState(state) === conversationId)) return;
  navigationService.navigate(SCENE_NAMES.ExistingConversationView, {conversationId});
}

/** Opens what a push notification is about. */
export function routeNotification({et, data = {}}: PushedNotification): void {
  // The type inside data wins over the one beside it, and data.eventType counts only when both are
  // null or undefined.
  const eventType = data.et ?? et ?? data.eventType;
  if (eventType === NOTIFICATION_EVENT_TYPES.LIVE_CHAT_MOBILE_NOTIFICATION) openConversation(data.cId);
  if (
    eventType === NOTIFICATION_EVENT_TYPES.VIDEO_CALL_MOBILE_NOTIFICATION &&
    data.type === PUSH_NOTIFICATION_EVENT_TYPES.VIDEO_CALL_STARTING
  ) {
    handleVideoCallNotification(data);
  }
}

/** The host may have opened the messenger from a notification. */
export function routeLaunchOptions(launchOptions: LooseRecord | null | undefined): void {
  // The default for data replaces undefined but not null, hence the nulls go first.
  if (launchOptions?.type === LAUNCH_TYPES.NOTIFICATION) routeNotification(dropNulls(launchOptions));
}
