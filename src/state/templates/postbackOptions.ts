import type {Attachment, LooseRecord, MessageId, QuickReply} from '../../core/records';
import {namesOf} from '../../core/utils/names';
import {ownValue} from '../ownValue';
import {getActionDetails} from './buttonActions';
import {getTemplateAnswer} from './templateAnswers';

/** The answer to a template, as the pressed button gives it. */
export interface TemplatePostback {
  attachment?: Attachment;
  postbackType?: string;
  /** The pressed button. */
  postbackId?: string;
  messageId?: MessageId;
  /** What the user entered or chose. */
  values?: unknown;
  additional?: {section?: string} & LooseRecord;
  appContext?: LooseRecord;
}

/** The largest file that the pressed button takes, in bytes, where it has a limit of its own. */
export const getFileLimit = (postback: TemplatePostback | undefined): number | undefined =>
  (postback?.values as {maximumContentLength?: number} | undefined)?.maximumContentLength;

/** What the host is given of a secure form; other templates hand it nothing. */
export const getExternalCallbackActionPayload = ({attachment, values}: TemplatePostback): unknown =>
  attachment?.type === 'SECURE_FORM' ? (values as LooseRecord | undefined)?.originalData : undefined;

export interface QuickReplyPostback {
  messageId?: MessageId;
  quickReply?: QuickReply;
}

export interface PostbackParams extends LooseRecord {
  messageId?: MessageId;
  buttonId?: string;
  payload?: unknown;
  section?: string;
  text?: string;
}

export interface PostbackOptions {
  type: string;
  params: PostbackParams;
}

export const QUICK_REPLY_TYPES = namesOf('TEXT', 'LOCATION', 'PHONE_NUMBER');

export function getPostbackOptionsForTemplate(postback: TemplatePostback): PostbackOptions | undefined {
  const {attachment = {}, postbackType, postbackId, messageId} = postback;
  if (!postbackType) return undefined;
  const button = getActionDetails(postbackId, attachment);
  const values = (postback.values ?? {}) as LooseRecord;
  const makeParams = ownValue(getTemplateAnswer(attachment.type)?.postbacks, postbackType);
  return {
    type: postbackType,
    params: {
      messageId,
      buttonId: postbackId,
      payload: button?.payload,
      section: postback.additional?.section || 'TEMPLATE',
      ...makeParams?.({attachment, button, values, postback}),
    },
  };
}

/** Only a text is answered with a postback; a place or a phone number is not. */
export function getPostbackOptionsForQuickReply(postback: QuickReplyPostback): PostbackOptions | undefined {
  const {messageId, quickReply} = postback;
  if (quickReply?.type !== QUICK_REPLY_TYPES.TEXT) return undefined;
  const {id, payload, title} = quickReply;
  return {
    type: 'TEXT_POST_BACK',
    params: {messageId, buttonId: id, payload, section: 'QUICK_REPLY', text: title},
  };
}
