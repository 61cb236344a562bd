// @vitest-environment jsdom
import {renderHook} from '@testing-library/react';
import type {ReactNode} from 'react';
import {expect, test} from 'vitest';
import type {ChatMessage} from '../../../core/records';
import {UserTypeContext} from '../../../sync/users/userType';
import {type LabelRequest, useMessageAccessibilityLabel} from './useMessageAccessibilityLabel';

/**
 * 'me' is the user and any other id an agent, which gives the 'from Agent' of the row without a
 * name.
 */
const wrapper = ({children}: {children: ReactNode}) => (
  <UserTypeContext value={id => (id === 'me' ? 'USER' : 'AGENT')}>{children}</UserTypeContext>
);
/**
 * Rendered once for the whole table, since what differs between the rows comes in through the
 * request.
 */
const {
  result: {current: getLabel},
} = renderHook(useMessageAccessibilityLabel, {wrapper});

/**
 * Without a zone the date is parsed as local time, matching sentences that show local time. The
 * given fields come last, so `messagePayload: undefined` really removes the default payload, as
 * the typing row needs.
 */
const message = (fields: Partial<ChatMessage>): ChatMessage => ({
  id: 'm',
  sender: 'P_1',
  creationTime: new Date('2024-03-05T14:05').getTime(),
  messagePayload: {text: '<b>Look</b>'},
  ...fields,
});
const picture = {type: 'IMAGE'};
/**
 * So long that work growing with the square of the blanks would not end in reasonable time. No
 * comma follows them, so they must also come through unchanged.
 */
const EMPTY_LINES = '\n'.repeat(300_000);
/**
 * Serves two rows: with a label in the config, its placeholder is filled with the first name from
 * participants; with an empty config nothing is spoken.
 */
const joined = {events: [{type: 'AGENT_ASSIGNED', newAgentId: 'P_1'}]};

// The sentences are compared in full, commas included: a place has a type but no text, a plain
// text has no type, and neither may leave a doubled comma or a blank before one.
test.each<[string, LabelRequest, string | undefined]>([
  [
    'pictures from an agent without a name',
    {
      isFocused: true,
      chatMessage: message({messagePayload: {text: '<b>Look</b>', mediaAttachments: [picture, picture]}}),
    },
    'Message Image with 2 attachments, Look, received at 14:05 on Tuesday, Mar 5, from Agent.',
  ],
  [
    'a text with a heart in it',
    {
      isFocused: true,
      isSentByUser: true,
      chatMessage: message({sender: 'me', messagePayload: {text: 'I <3 it'}}),
    },
    'Message, I <3 it, sent at 14:05 on Tuesday, Mar 5.',
  ],
  [
    // Whoever looks at the blanks again from each of them needs minutes.
    'a text with endless empty lines',
    {isSentByUser: true, chatMessage: message({messagePayload: {text: `a${EMPTY_LINES}b`}})},
    `You have sent a message, a${EMPTY_LINES}b, at 14:05 on Tuesday, Mar 5.`,
  ],
  [
    'a place',
    {
      isSentByUser: true,
      chatMessage: message({messagePayload: {attachment: {type: 'GEO_LOCATION', templateType: 'PLACE'}}}),
    },
    'You have sent a message Location, at 14:05 on Tuesday, Mar 5.',
  ],
  [
    'a text in Markdown',
    {
      isSentByUser: true,
      chatMessage: message({
        messagePayload: {text: 'See **our** [list](https://x.example/a)', markdownText: true},
      }),
    },
    'You have sent a message, See our list, at 14:05 on Tuesday, Mar 5.',
  ],
  [
    'a message that failed and was deleted',
    {hasFailed: true, chatMessage: message({deleted: true})},
    'Failed to send the message.',
  ],
  [
    'somebody who has been typing for long',
    {
      sender: {fullName: 'Nora'},
      chatMessage: {...message({messagePayload: undefined}), isAgentStillTyping: true},
    },
    'Nora is still typing',
  ],
  [
    'an event that the brand shows',
    {
      chatMessage: message({messagePayload: joined}),
      participants: {P_1: {firstName: 'Nora'}},
      eventMessagesConfig: {AGENT_ASSIGNED: {label: '%%[agentProfile_NEW_AGENT_FIRST_NAME] is here'}},
    },
    'Nora is here, at 14:05 on Tuesday, Mar 5',
  ],
  [
    'an event that it does not',
    {chatMessage: message({messagePayload: joined}), eventMessagesConfig: {}},
    undefined,
  ],
])('%s', (_, request, label) => {
  // toBe tells undefined from an empty string, a difference that useAnnouncements relies on.
  expect(getLabel(request)).toBe(label);
});
