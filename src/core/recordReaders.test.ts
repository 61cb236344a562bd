/*
 * Feeds the conversation, message and handshake readers answers with fields of the wrong kind and
 * compares the whole result. An unreadable field or list item disappears while its neighbours
 * stay, and a record without its required ids gives undefined.
 */
import {expect, test} from 'vitest';
import {type Read, readConversation, readHandshake, readMessage} from './recordReaders';

/**
 * The least that counts as whole: a token and a user with an id. Rows spread it and then spoil one
 * part, so the order of the keys matters.
 */
const handshake = {chatSessionToken: 't', chatUser: {userId: 'C_1'}};

// Numbers in texts are converted, so caseNumber '12' gives 12, while 'many' is no finite number
// and goes. Fields without a reader, such as tags, pass unchanged. An empty events list is
// dropped, since its presence alone would tell what the message is. For a switch, -1 is true but
// the text 'false' is false.
test.each<[string, Read, unknown, unknown]>([
  [
    'a conversation',
    readConversation,
    {
      id: 7,
      closed: {},
      caseNumber: '12',
      unreadCount: 'many',
      participants: 'nobody',
      lastMessage: {id: {}, creationTime: '5'},
      readStatusList: [null, 'x', {userId: 1, unreadCount: '2'}],
      tags: ['new'],
    },
    {
      id: '7',
      caseNumber: 12,
      lastMessage: {creationTime: 5},
      readStatusList: [{userId: '1', unreadCount: 2}],
      tags: ['new'],
    },
  ],
  ['a conversation without an id', readConversation, {id: {}, closed: false}, undefined],
  [
    'a message',
    readMessage,
    {
      id: 5,
      sender: ['P_1'],
      messagePayload: {text: 5, events: [], attachment: 'x', mediaAttachments: [7, {type: {}}]},
    },
    {id: '5', messagePayload: {text: '5', mediaAttachments: [{}]}},
  ],
  [
    'a template',
    readMessage,
    {
      messagePayload: {
        attachment: {
          type: ['CARD'],
          participantInfoList: 'x',
          currentState: {createdTime: '5'},
          feedbackRating: '4',
        },
      },
    },
    {messagePayload: {attachment: {currentState: {createdTime: 5}, feedbackRating: 4}}},
  ],
  [
    'a card',
    readMessage,
    {
      messagePayload: {
        attachment: {
          cancelled: 'false',
          buttons: [{title: [7], disabled: -1}, 'x'],
          cardAttachmentList: [{url: {}}],
        },
      },
    },
    {messagePayload: {attachment: {cancelled: false, buttons: [{disabled: true}], cardAttachmentList: [{}]}}},
  ],
  [
    'a failed upload that somebody else tells of',
    readMessage,
    {messagePayload: {mediaAttachments: [{id: 'f'}], mediaErrorMap: {f: 'DEFAULT'}}},
    {messagePayload: {mediaAttachments: [{id: 'f'}]}},
  ],
  [
    'a note about an agent',
    readMessage,
    {messagePayload: {events: [{type: 'AGENT_ASSIGNED', newAgentId: 7, oldAgentId: {}}, null]}},
    {messagePayload: {events: [{type: 'AGENT_ASSIGNED', newAgentId: '7'}]}},
  ],
  [
    'a handshake',
    readHandshake,
    {...handshake, botUsers: [{userId: 7, firstName: {}}, null], filterStats: {noOfOpenConversations: '3'}},
    {...handshake, botUsers: [{userId: '7'}], filterStats: {noOfOpenConversations: 3}},
  ],
  ['a handshake without a token', readHandshake, {...handshake, chatSessionToken: {}}, undefined],
  ['a handshake of nobody', readHandshake, {...handshake, chatUser: {firstName: 'Ann'}}, undefined],
])('of %s what cannot be read is left out', (_, read, answer, expected) => {
  // The strict comparison also fails on a key that is present but undefined, so a field left out
  // must really be gone.
  expect(read(answer)).toStrictEqual(expected);
});
