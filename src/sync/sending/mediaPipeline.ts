/*
 * Takes a send action with picked files, text or both to a message for the server. The message is
 * shown first with the local files, then the files are uploaded, and a second message built from
 * the results is sent. The conversation's turn is taken early, because the next message waits for
 * it, and is then used by the sending or given up here. After preparing and after uploading the
 * session is checked again, and the work stops if it is over.
 */
import {put, select} from 'redux-saga/effects';
import {chatSession} from '../../core/chatSession';
import {logError} from '../../core/crash/crashReporting';
import type {ChatMessage} from '../../core/records';
import type {MediaSend} from '../../state/actions/payloads';
import {NATIVE_ACTION_TYPES, CONVERSATION_ACTION_TYPES as TYPES} from '../../state/actions/types';
import {ChatMessageFactory} from '../../state/messages/makers';
import {getFileLimit} from '../../state/templates/postbackOptions';
import {currentClient} from '../currentClient';
import {onEvery} from '../workers';
import {findMessage} from './findMessage';
import {takeTurn} from './inTurn';
import {type MediaItem, prepareMediaItem, uploadMediaItem} from './mediaItems';
import {markMessageFailed, pushOutgoingMessage, sendUserMessage} from './pipeline';
import {sendAnswer, toAnswer} from './templateUpdates';
import type {UploadSettings} from './upload';
import {constructChatMessage, type UploadResult} from './uploadResult';

/** Uploads picked files and sends them as one message, which is shown from the start with the local files. */
export function* mediaSendWorker() {
  yield onEvery(NATIVE_ACTION_TYPES.MEDIA_SEND, ({payload: media}) => {
    const {uploadPolicy, maximumContentLength} = currentClient.getApplicationConfig() ?? {};
    // The first limit that is neither zero nor missing wins: 0, 5000 and 9000 give 5000.
    const limit = getFileLimit(media.postback) || media.maximumContentLength || maximumContentLength;
    return sendMedia(media, {uploadPolicy, maximumContentLength: limit});
  });
}

const {makeMediaAttachmentsMessage} = ChatMessageFactory.makeOutgoing();

function* sendMedia(media: MediaSend, settings: UploadSettings) {
  const {attachments = [], conversationId, sender, postback, text, clientMessageId} = media;
  if (attachments.length === 0 && !text) return;
  const session = chatSession.get();
  // Taken before the first wait, so messages go in the order of their actions and not of how fast
  // their files are prepared.
  const turn = takeTurn(conversationId);

  const template: ChatMessage | undefined = yield select(findMessage, conversationId, postback?.messageId);
  const envelope = {conversationId, sender, inReplyToChatMessageId: template?.id};
  const items: MediaItem[] = yield Promise.all(attachments.map(asset => prepareMediaItem(asset, envelope)));
  if (session.isOver) return;
  const content = {...envelope, postback, text};
  const shown = makeMediaAttachmentsMessage({...content, chatMessage: items, clientMessageId});
  const transientId = media.transientId ?? shown.id;
  // With a `transientId` handed in, nothing new is pushed and the outcome goes to the message of
  // that id.
  if (!media.transientId) yield* pushOutgoingMessage({...shown, attachments, postback});

  const kept = {transientId, attachments, postback, turn};
  // Once this is true, failure and turn are left to `sendUserMessage`; until then both are settled
  // below.
  let isSending = false;
  try {
    yield* sendAnswer(toAnswer(shown, template), function* () {
      const uploads: UploadResult[] = yield Promise.all(items.map(item => uploadMediaItem(item, settings)));
      if (session.isOver) return false;
      const message = makeMediaAttachmentsMessage({
        ...content,
        chatMessage: uploads,
        clientMessageId: shown.clientMessageId,
        inTransition: false,
      });
      // `every` is true for an empty list, so without the length check a text alone would count as
      // failed. Of three files, two may fail and the message is still sent; if all three fail, the
      // shown message is updated with the results instead.
      if (uploads.length > 0 && uploads.every(({error}) => error)) {
        const chatMessage = constructChatMessage(
          {...message, id: transientId, attachments, postback},
          uploads,
        );
        yield put({type: TYPES.MESSAGE_UPDATED, payload: {chatMessage, conversationId}});
        return false;
      }
      isSending = true;
      return yield* sendUserMessage(message, {...kept, uploadedMessages: uploads});
    });
  } catch (error) {
    // The upload results are out of scope here, so the failed message gets the prepared items with
    // their picked addresses.
    const localFiles = items.map(({asset, chatMessage}) => ({chatMessage, uri: asset.uri}));
    if (!isSending) yield* markMessageFailed(shown, error, {...kept, uploadedMessages: localFiles});
    logError(error);
  } finally {
    // An empty post uses up the turn; otherwise the next message would be held until
    // `HOLD_NEXT_MESSAGE_FOR` has passed.
    if (!isSending) void turn(async () => {});
  }
}
