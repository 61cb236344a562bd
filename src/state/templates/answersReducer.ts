import type {ChatMessage, ConversationId, LooseRecord, MessageId, StoreAction} from '../../core/records';
import {namesOf} from '../../core/utils/names';
import {hasNoItems, isSameContent} from '../../core/utils/objects';
import {isSentMessage} from '../messages/predicates';
import {POSTBACK_TYPES} from './buttonActions';
import {getTemplateAnswer} from './templateAnswers';

export const ANSWER_ACTION_TYPES = namesOf('ANSWER_BEGUN', 'ANSWER_ENDED');

/** An answer to a template that the server doesn't have yet. */
export interface Answer {
  answerId: string | undefined;
  /** The message with the template. */
  messageId: MessageId | undefined;
  conversationId: ConversationId | undefined;
  /** What the answer tells the change that it makes in the template. */
  params: LooseRecord;
  /** The form's own server has it already: the template never asks again, whatever becomes of the message. */
  isAccepted?: boolean;
}

/** What the form's own server has accepted, the chat has to hear of. */
export const isAcceptedAnswer = ({messagePayload}: ChatMessage): boolean =>
  messagePayload?.attachment?.type === POSTBACK_TYPES.SECURE_FORM_POST_BACK;

export type AnswersState = readonly Answer[];

export const beginAnswer = (answer: Answer) => ({type: ANSWER_ACTION_TYPES.ANSWER_BEGUN, payload: answer});
/** It has arrived, or it has failed. */
export const endAnswer = (answer: Answer) => ({type: ANSWER_ACTION_TYPES.ANSWER_ENDED, payload: answer});

export function answersReducer(state: AnswersState = [], {type, payload}: StoreAction): AnswersState {
  const others = () => state.filter(({answerId}) => answerId !== (payload as Answer).answerId);
  if (type === ANSWER_ACTION_TYPES.ANSWER_BEGUN) return [...others(), payload as Answer];
  return type === ANSWER_ACTION_TYPES.ANSWER_ENDED ? others() : state;
}

/** A message whose template is answered; the same one when that changes nothing. */
export function answerTemplate(message: ChatMessage, params: LooseRecord): ChatMessage {
  const {messagePayload: payload} = message;
  const attachment = payload?.attachment;
  const change = attachment && getTemplateAnswer(attachment.type)?.change?.(attachment, params);
  const isNew = ([name, value]: [string, unknown]) => !isSameContent(value, attachment?.[name]);
  return change && Object.entries(change).some(isNew)
    ? {...message, messagePayload: {...payload, attachment: {...attachment, ...change}}}
    : message;
}

/** What a template shows of its answer stands in the answer, too, where the server's copy of the template lacks it. */
function withSentContent(message: ChatMessage, messages: readonly ChatMessage[]): ChatMessage {
  const {type, submitted, showSubmittedContent, filledForm, clickedButtonId} =
    message.messagePayload?.attachment ?? {};
  if (!submitted || !showSubmittedContent || !hasNoItems(filledForm) || clickedButtonId) return message;
  const answers = messages.filter(isSentMessage).map(({messagePayload}) => messagePayload?.attachment);
  const answer = answers.findLast(attachment => attachment?.messageId === message.id);
  return answer ? answerTemplate(message, getTemplateAnswer(type)?.readParams?.(answer) ?? {}) : message;
}

/** As the user sees the messages: what is on its way lies over every copy that the server sends. */
export function withAnswers(messages: readonly ChatMessage[], answers: AnswersState): readonly ChatMessage[] {
  return messages.map(message =>
    answers
      .filter(({messageId}) => messageId === message.id)
      .reduce((answered, {params}) => answerTemplate(answered, params), withSentContent(message, messages)),
  );
}
