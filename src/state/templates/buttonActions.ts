/*
 * Works out which action types follow from a press on a template's button. The button is looked up
 * in the attachment by its action id, and its type picks the case; the template's type, the id or
 * the entered values settle what the button alone leaves open. The outcome is an ordered list of
 * names, and nothing is run here. A separate check tells from the attachment alone, before any
 * press, whether a button leads outside the chat.
 */
import type {Attachment, LooseRecord, TemplateButton} from '../../core/records';
import {namesOf} from '../../core/utils/names';
import {getTemplateAnswer} from './templateAnswers';

export const BUTTON_ACTION_TYPES = namesOf(
  'POST_BACK',
  'SURVEY_POST_BACK',
  'EXTERNAL',
  'OPEN_URL',
  'ACCOUNT_LINK',
  'CLIENT_ONLY',
  'RUN_GW',
  'RUN_KB',
);

/** The action types that a press can lead to, beside the external ones. */
export const POSTBACK_TYPES = namesOf(
  'TEXT_POST_BACK',
  'ATTACH_MEDIA_POST_BACK',
  'START_VIDEO_CALL',
  'START_AUDIO_CALL',
  'REJOIN_CALL',
  'ACCEPT_CO_BROWSE',
  'DENY_CO_BROWSE',
  'FORM_POST_BACK',
  'SECURE_FORM_POST_BACK',
  'APPOINTMENT_POST_BACK',
  'FETCH_APPOINTMENT_TIME_SLOTS',
  'RESERVE_APPOINTMENT_TIME_SLOT',
  'LOCATION_POST_BACK',
  'CONTACT_DETAILS_POST_BACK',
  'FEEDBACK_POST_BACK',
  'SURVEY_POST_BACK',
  'EXTERNAL',
  'OPEN_URL',
  'OPEN_AGENT_PRESENT_URL',
  'ACCOUNT_LINK',
  'DIAL',
);

/** Actions outside the chat, and what is reported of them. */
export const EXTERNAL_ACTION_TYPES = {
  EXTERNAL_CALLBACK_ACTION: 'CALLBACK_ACTION',
  EXTERNAL_ACTION_START: 'ACTION_START',
  EXTERNAL_ACTION_STOP: 'ACTION_STOP',
  EXTERNAL_MSG_PUBLISHED: 'MSG_PUBLISHED',
  EXTERNAL_PROGRESS_PUBLISHED: 'PROGRESS_PUBLISHED',
  EXTERNAL_MSG_PUBLISH: 'MSG_PUBLISH',
  EXTERNAL_EVENT_PUBLISH: 'EVENT_PUBLISH',
  EXTERNAL_PROGRESS_PUBLISH: 'PROGRESS_PUBLISH',
  SESSION_PROCESS_START: 'SESSION_PROCESS_START',
  SESSION_PROCESS_STOP: 'SESSION_PROCESS_STOP',
} as const;

/** Sent to the brand, but not shown as messages of the user. */
export const POSTBACK_TEMPLATES_TO_SKIP_AS_MESSAGE: ReadonlySet<string | undefined> = new Set([
  POSTBACK_TYPES.FEEDBACK_POST_BACK,
  POSTBACK_TYPES.SURVEY_POST_BACK,
]);

/** The button that an action id names inside a template. */
export function getActionDetails(
  actionId: string | undefined,
  attachment: Attachment | undefined,
): TemplateButton | undefined {
  // Finding the button is left to the template's entry in templateAnswers, since templates keep
  // their buttons in different members. Without an attachment, or without an entry for its type,
  // the result is undefined.
  return attachment && getTemplateAnswer(attachment.type)?.findButton(attachment, actionId);
}

export interface ButtonPress {
  actionId?: string;
  attachment?: Attachment;
  /**
   * Read only for client-only buttons of an appointment, where its type member tells which step
   * was pressed.
   */
  values?: unknown;
}

/** What a press sets off, in order; nothing when the template has no such button. */
export function getActionTypes({actionId, attachment, values}: ButtonPress): string[] | undefined {
  const button = getActionDetails(actionId, attachment);
  // Undefined means that there is no such button. An empty array means that the button exists but
  // sets nothing off.
  if (!button) return undefined;
  const template = attachment?.type;
  switch (button.type) {
    case BUTTON_ACTION_TYPES.POST_BACK: {
      // The button names its own handler. With postBackHandlerType 'TEXT_POST_BACK' and
      // makeExternalCall set, the result is CALLBACK_ACTION followed by TEXT_POST_BACK; without a
      // handler, the callback stands alone.
      const postback = button.postBackHandlerType ? [button.postBackHandlerType] : [];
      return button.makeExternalCall
        ? [EXTERNAL_ACTION_TYPES.EXTERNAL_CALLBACK_ACTION, ...postback]
        : postback;
    }
    case BUTTON_ACTION_TYPES.EXTERNAL:
      return externalActionTypes(button, template, actionId);
    case BUTTON_ACTION_TYPES.CLIENT_ONLY:
      // Here the action id is itself the action type, so it is passed on unchanged.
      if (template === 'VIDEO_CHAT') return actionId ? [actionId] : [];
      return template === 'APPOINTMENT' ? [appointmentActionType(values)] : [];
    case BUTTON_ACTION_TYPES.OPEN_URL:
      return [
        template === 'CO_BROWSE_INVITE' ? POSTBACK_TYPES.OPEN_AGENT_PRESENT_URL : POSTBACK_TYPES.OPEN_URL,
      ];
    default:
      // A type without a case of its own, such as ACCOUNT_LINK, is its own action type.
      return button.type ? [button.type] : [];
  }
}

function externalActionTypes(
  button: TemplateButton,
  template: string | undefined,
  actionId: string | undefined,
) {
  const {EXTERNAL_ACTION_START, EXTERNAL_ACTION_STOP} = EXTERNAL_ACTION_TYPES;
  // This comes before the look at disablePostback: a progress bar posts no answer either way, and
  // the id 'CANCEL' is what turns a start into a stop.
  if (template === 'PROGRESS_BAR')
    return [actionId === 'CANCEL' ? EXTERNAL_ACTION_STOP : EXTERNAL_ACTION_START];
  if (button.disablePostback) return [EXTERNAL_ACTION_START];
  const postback = template === 'FORM' ? POSTBACK_TYPES.FORM_POST_BACK : POSTBACK_TYPES.TEXT_POST_BACK;
  // The answer goes before the external action. A form's button gives FORM_POST_BACK and then
  // ACTION_START.
  return [postback, EXTERNAL_ACTION_START];
}

function appointmentActionType(values: unknown): string {
  const type = (values as LooseRecord | undefined)?.type;
  if (type === 'FETCH_SLOTS') return POSTBACK_TYPES.FETCH_APPOINTMENT_TIME_SLOTS;
  if (type === 'RESERVE_SLOT') return POSTBACK_TYPES.RESERVE_APPOINTMENT_TIME_SLOT;
  // Missing values and any other type count as the appointment's answer.
  return POSTBACK_TYPES.APPOINTMENT_POST_BACK;
}

/** Whether a press on one of its buttons starts something outside the chat. */
export function hasExternalPostbackButton(attachment: Attachment | undefined): boolean {
  const isExternal = (button: TemplateButton | undefined) => button?.type === BUTTON_ACTION_TYPES.EXTERNAL;
  switch (attachment?.type) {
    case 'CARD':
      return Boolean(attachment.buttons?.some(isExternal));
    case 'CAROUSEL':
      // One external button on one card is enough; cards without buttons are passed over.
      return Boolean(attachment.cardAttachmentList?.some(card => card.buttons?.some(isExternal)));
    case 'FORM':
      return isExternal(attachment.submit);
    default:
      return false;
  }
}
