/*
 * Turns store actions for texts, places, quick replies and opened surveys into requests to the
 * server, and passes the start or stop of a template's button on to the host. For the first three
 * a message is built from the payload, put into the conversation and then handed to
 * sendUserMessage, which posts it. An opened survey has no message to show, so it goes through
 * sendAnswer with a plain service call instead.
 */
import {call, put} from 'redux-saga/effects';
import type {ChatMessage, ConversationId} from '../../core/records';
import type {AttachmentActionParams} from '../../state/actions/payloads';
import {CONVERSATION_ACTION_TYPES as TYPES} from '../../state/actions/types';
import {ATTACHMENT_TYPES} from '../../state/messages/attachmentKinds';
import {ChatMessageFactory} from '../../state/messages/makers';
import {EXTERNAL_ACTION_TYPES} from '../../state/templates/buttonActions';
import {conversationActions} from '../conversations/actionCreators';
import {conversationService} from '../conversations/conversationService';
import {onEvery} from '../workers';
import {pushOutgoingMessage, sendUserMessage} from './pipeline';
import {takeUpFailedAnswer} from './templatePostbacks';
import {sendAnswer} from './templateUpdates';

const outgoing = ChatMessageFactory.makeOutgoing();

/**
 * The entry goes in first because sendUserMessage later replaces or marks the one that has the
 * message's id. A message without visible content is posted without being shown.
 */
function* send(message: ChatMessage) {
  yield* pushOutgoingMessage(message);
  yield* sendUserMessage(message);
}

export function* textSendWorker() {
  yield onEvery(TYPES.TEXT_SEND, ({payload}) => send(outgoing.makeTextMessage(payload)));
}

export function* locationSendWorker() {
  yield onEvery(TYPES.LOCATION_SEND, ({payload}) => send(outgoing.makeLocationAttachmentMessage(payload)));
}

export function* quickReplySendWorker() {
  yield onEvery(TYPES.QUICK_REPLY_SEND, function* ({payload}) {
    const reply = outgoing.makeQuickReplyPostbackAttachmentMessage(payload);
    // Without a message nothing is sent. The failed answer is taken up before the push, since the
    // message that comes back is the one to show and post.
    if (reply) yield* send(yield* takeUpFailedAnswer(reply));
  });
}

/** Tells the server, once, that the user has opened a survey. */
export function* surveyOpenedWorker() {
  yield onEvery(TYPES.SURVEY_OPENED, function* ({payload}) {
    const {messageId, conversationId, attachment} = payload;
    if (!messageId || attachment?.opened) return;
    const tell = function* () {
      yield call(conversationService.markSurveyOpened, messageId);
    };
    // Whatever else holds the button isn't answered by this.
    if (attachment?.type !== ATTACHMENT_TYPES.SURVEY) return yield* tell();
    // For the message `s1` the id is `opened s1`, the same however often the survey is opened.
    const answer = {answerId: `opened ${messageId}`, messageId, conversationId, params: {opened: true}};
    yield* sendAnswer(answer, tell);
  });
}

interface ExternalAction {
  actionParams: AttachmentActionParams & {actionType?: string};
  conversationId?: ConversationId;
}

/** Lets the host start or stop what a template's button stands for. */
export function* externalActionWorker({actionParams, conversationId}: ExternalAction) {
  const {actionType, attachment, values, actionId} = actionParams;
  const action = {attachment, values, actionId};
  if (actionType === EXTERNAL_ACTION_TYPES.EXTERNAL_ACTION_START) {
    yield put(conversationActions.sendExternalActionStart({action, conversationId}));
  }
  // With any other actionType nothing is put.
  if (actionType === EXTERNAL_ACTION_TYPES.EXTERNAL_ACTION_STOP) {
    yield put(conversationActions.sendExternalActionStop({action, conversationId}));
  }
}
