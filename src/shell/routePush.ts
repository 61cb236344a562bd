/*
 * Sends a push to the conversation scene or to the video call handler, depending on its event
 * type. Launch options take the same path once their type marks them as a notification. The
 * conversation id is searched for through nested records, some of which may still be JSON text.
 */
import type {LooseRecord} from '../core/records';
import {safelyParseJSON} from '../core/utils/json';
import {asText, dropNulls, toPlainRecord} from '../core/utils/objects';
import {LAUNCH_TYPES} from '../sync/landing';
import {type CallPush, handleVideoCallNotification} from '../sync/push/callPushes';
import {NOTIFICATION_EVENT_TYPES, PUSH_NOTIFICATION_EVENT_TYPES} from '../sync/push/messengerNotification';
import {makeWayForScenes} from '../ui-foundation/kit/overlays/miniViews';
import {navigationService} from './navigation/navigationService';
import {SCENE_NAMES} from './navigation/sceneNames';

export interface Push extends LooseRecord {
  et?: string;
  data?: CallPush & {et?: string; eventType?: string};
}

/** Apps hand a push on whole or by its fields, and push services leave the records in it packed as JSON. */
function findConversationId(push: unknown): string | undefined {
  if (!push) return undefined;
  const fields = toPlainRecord(typeof push === 'string' ? safelyParseJSON<unknown>(push) : push);
  const {cId, data, userInfo} = fields;
  // The nested data comes first, then the record's own cId, then userInfo. With data
  // '{"userInfo":{"cId":"c1"}}' the search parses data, finds no cId there, goes on into userInfo
  // and returns c1.
  return findConversationId(data) ?? asText(cId) ?? findConversationId(userInfo);
}

function openConversation(conversationId: string | undefined): void {
  if (!conversationId) return;
  makeWayForScenes();
  navigationService.navigate(SCENE_NAMES.ExistingConversationView, {conversationId});
}

/** Opens what a push notification is about. */
export function routePush(push: Push): void {
  const {et, data = {}} = push;
  const eventType = data.et ?? et ?? data.eventType;
  if (eventType === NOTIFICATION_EVENT_TYPES.LIVE_CHAT_MOBILE_NOTIFICATION) {
    // Takes the whole push and not just data, since the id may lie beside data or in userInfo.
    openConversation(findConversationId(push));
  }
  if (
    eventType === NOTIFICATION_EVENT_TYPES.VIDEO_CALL_MOBILE_NOTIFICATION &&
    data.type === PUSH_NOTIFICATION_EVENT_TYPES.VIDEO_CALL_STARTING
  ) {
    handleVideoCallNotification(data);
  }
}

/** The host may have opened the messenger from a notification. */
export function routeLaunchOptions(launchOptions: LooseRecord | null | undefined): void {
  if (launchOptions?.type === LAUNCH_TYPES.NOTIFICATION) routePush(dropNulls(launchOptions));
}
