/*
 * Listens to device events about calls and passes them, like incoming call pushes, to the call
 * handlers. The subscriptions begin when a manager is created and last until `deinit`. The module
 * keeps the current manager, and `initialize` replaces it, while `getInstance` creates one only if
 * there is none.
 */
import type {ConversationId} from '../../core/records';
import {deviceEvents} from '../../platform/deviceEvents';
import {type CallPush, declineCall, handleVideoCallNotification} from './callPushes';
import {
  type MessengerNotification,
  NOTIFICATION_EVENT_TYPES,
  PUSH_NOTIFICATION_EVENT_TYPES,
} from './messengerNotification';

interface CallEvent {
  eventType?: string;
  /** Of the video conversation. */
  conversationId?: ConversationId;
}

let current: GlobalNotificationManager | undefined;

/** Handles calls while the messenger is not on screen: pushes, and what the user does in the system's own call screen. */
export class GlobalNotificationManager {
  /**
   * The end of a call takes the same path as a call push; `callEnded` is what tells the two apart.
   */
  private readonly subscriptions = [
    deviceEvents.subscribe<CallEvent>('GLOBAL_EVENT', ({eventType, conversationId}) => {
      if (eventType === 'REJECT_VIDEO_CALL') declineCall({videoConversationId: conversationId});
    }),
    deviceEvents.subscribe<CallEvent>('onEndVideoCall', ({conversationId}) =>
      handleVideoCallNotification({
        type: PUSH_NOTIFICATION_EVENT_TYPES.VIDEO_CALL_STARTING,
        callEnded: true,
        videoConversationId: conversationId,
      }),
    ),
  ];

  /** One manager listens at a time. */
  static initialize(): GlobalNotificationManager {
    // The old manager has to let go first, or both would handle the same event.
    current?.deinit();
    current = new GlobalNotificationManager();
    return current;
  }

  static getInstance(): GlobalNotificationManager {
    return current ?? GlobalNotificationManager.initialize();
  }

  /**
   * `current` stays set, so after this it takes `initialize` to get a manager that listens.
   */
  deinit(): void {
    for (const unsubscribe of this.subscriptions) unsubscribe();
  }

  handleNotification({et, data}: MessengerNotification): void {
    // The type inside `data` takes precedence over the outer one, which counts only when the inner
    // one is missing.
    if ((data?.et ?? et) === NOTIFICATION_EVENT_TYPES.VIDEO_CALL_MOBILE_NOTIFICATION) {
      handleVideoCallNotification((data ?? {}) as CallPush);
    }
  }
}
