/**
 * Holds the catalogue of reportable actions and derives the rest from it. Each key serves as the
 * id and each value as the label, so one entry here is enough to extend both the type of allowed
 * ids and the ACTION record that callers use. Both halves leave the program through the trackers,
 * so rewording a label or renaming a key changes what the receivers get.
 */
const LABELS = {
  CONVERSATION_WINDOW_OPENED: 'Conversation window opened',
  CONVERSATION_WINDOW_OPENED_FROM_JS_SDK: 'Conversation window opened from JS SDK',
  CONVERSATION_WINDOW_CLOSED: 'Conversation window closed',
  CONVERSATION_WINDOW_CLOSED_FROM_JS_SDK: 'Conversation window closed from JS SDK',
  CONVERSATION_EXPORTED: 'Conversation exported',
  CONVERSATION_DELETED: 'Conversation deleted',
  CONVERSATION_CLOSED: 'Conversation closed',
  CONVERSATIONS_DELETED: 'Conversations deleted',
  CONVERSATIONS_CLOSED: 'Conversations closed',
  NEW_CONVERSATION_CREATED: 'New conversation created',
  NEW_CONVERSATION_STARTED: 'New conversation started',
  NEW_CONVERSATION_STARTED_FROM_JS_SDK: 'New conversation started from JS SDK',
  EXISTING_CONVERSATION_OPENED: 'Existing conversation opened',
  TRIGGER_VISIBLE: 'Trigger visible',
  BUTTON_CLICKED: 'Button clicked',
  AGENT_ASSIGNED: 'Assignment changed',
  VIDEO_CALL_OUTGOING_STARTING: 'Video call outgoing starting',
  AUDIO_CALL_OUTGOING_STARTING: 'Audio call outgoing starting',
  VIDEO_CALL_CARD_CTA_CLICKED: 'CTA clicked from video call card',
  AUDIO_CALL_CARD_CTA_CLICKED: 'CTA clicked from audio call card',
  VIDEO_CALL_LAUNCH_CLICKED: 'Video call launch clicked',
  AUDIO_CALL_LAUNCH_CLICKED: 'Audio call launch clicked',
  VIDEO_CALL_LAUNCHED: 'Video call launched',
  AUDIO_CALL_LAUNCHED: 'Audio call launched',
  CONVERSATION_BACK_PRESSED: 'Conversation back pressed',
  CONVERSATION_LIST_BACK_PRESSED: 'Conversation list back pressed',
  SURVEY_BACK_PRESSED: 'Survey back pressed',
  GUIDED_WORKFLOW_BACK_PRESSED: 'Guided workflow back pressed',
  VIDEO_CALL_JOIN_CTA_CLICKED: 'Video call join CTA clicked',
  VIDEO_CALL_JOIN_BACK_CTA_CLICKED: 'Video call join back CTA clicked',
  AUDIO_CALL_JOIN_CTA_CLICKED: 'Audio call join CTA clicked',
  AUDIO_CALL_JOIN_BACK_CTA_CLICKED: 'Audio call join back CTA clicked',
  VIDEO_CALL_END_CLICKED: 'Video call end clicked',
  AUDIO_CALL_END_CLICKED: 'Audio call end clicked',
  VIDEO_CALL_MUTE_STATE: 'Video call mute state changed',
  AUDIO_CALL_MUTE_STATE: 'Audio call mute state changed',
  VIDEO_CALL_CAMERA_STATUS: 'Video call camera status changed',
  AUDIO_CALL_CAMERA_STATUS: 'Audio call camera status changed',
  VIDEO_CALL_FLIP_CAMERA: 'Video call camera flipped',
  AUDIO_CALL_FLIP_CAMERA: 'Audio call camera flipped',
  INFO_CARD_OPENED: 'Info card opened',
  INFO_CARD_CLOSED: 'Info card closed',
  USER_PROFILE_UPDATED: 'User Profile Updated',
  WIDGET_MAXIMIZED: 'Widget maximized',
  WIDGET_MINIMIZED: 'Widget minimized',
  PROACTIVE_PROMPT_TRIGGERED: 'Proactive prompt triggered',
  PROACTIVE_PROMPT_ENGAGED: 'Proactive prompt engaged',
  PROACTIVE_PROMPT_CLOSED: 'Proactive prompt closed',
  PAGE_OPENED: 'Page opened',
  CHAT_TRIGGER_REMOVED: 'Chat trigger removed',
  KB_ARTICLE_CLICKED: 'KB article clicked',
  KB_FOLDER_CLICKED: 'KB folder clicked',
} as const;

/**
 * Taken from the keys above, so an id that is not listed there does not compile.
 */
export type ActionId = keyof typeof LABELS;

/**
 * Both trackers send their half under the name eventType: browseEventTracker takes the label,
 * externalEventsTracker the id. The two cannot be derived from each other: AGENT_ASSIGNED, for
 * one, has the label 'Assignment changed'.
 */
export interface AnalyticsAction {
  /** What the host receives. */
  id: string;
  /** What the chat server receives. */
  label: string;
}

/** Everything that the user does and that is reported. */
export const ACTION = Object.fromEntries(Object.entries(LABELS).map(([id, label]) => [id, {id, label}])) as {
  /**
   * Object.fromEntries only knows string keys, so the cast brings the exact ids back. It holds
   * because the record is built from the entries of LABELS: ACTION.PAGE_OPENED is {id:
   * 'PAGE_OPENED', label: 'Page opened'}.
   */
  readonly [Id in ActionId]: AnalyticsAction;
};
