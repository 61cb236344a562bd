// @vitest-environment jsdom
import {cleanup, render, screen} from '@testing-library/react';
import {Text} from 'react-native';
import {afterEach, beforeAll, expect, test, vi} from 'vitest';
import {buildGlobalStyles} from '../../../ui-foundation/theme/buildGlobalStyles';
import {Message, type MessageProps} from './Message';

beforeAll(() => buildGlobalStyles({}, {}));
// Takes the row away after each case; a picture left over from one would be found by the next.
afterEach(cleanup);

const noor = {_id: 'noor', avatar: () => <Text>picture</Text>};
/**
 * The sender and the user differ, so unless a case changes it this is somebody else's message,
 * with a picture.
 */
const row: MessageProps = {currentMessage: {_id: '1', user: noor, text: 'Hello'}, user: {_id: 'me'}};

// Each change is spread over the row and replaces whole props: the second case has a message with
// nothing but its user.
test.each<[string, MessageProps, boolean]>([
  ['of somebody else', {}, true],
  ['of somebody without a picture', {currentMessage: {user: {...noor, avatar: null}}}, false],
  ['of the user', {user: noor}, false],
  ['of the user, who is to have one', {user: noor, showUserAvatar: true}, true],
])('a picture beside a message %s: %#', (_, change, isShown) => {
  render(<Message {...row} {...change} />);
  // queryByText gives null where getByText would throw, so absence can be tested too.
  expect(screen.queryByText('picture') !== null).toBe(isShown);
});

test('a row is drawn again when its message or a neighbour has changed, or its owner says so', () => {
  // Draws nothing; its calls show whether the row was drawn.
  const renderBubble = vi.fn(() => null);
  const {rerender} = render(<Message {...row} renderBubble={renderBubble} />);
  const drawnFor = (change: MessageProps) => {
    // Forgets earlier draws, so that only the coming one counts.
    renderBubble.mockClear();
    rerender(<Message {...row} renderBubble={renderBubble} {...change} />);
    return renderBubble.mock.calls.length > 0;
  };
  // A copy of the message with equal fields does not count as a change, and neither does another
  // prop such as showUserAvatar.
  expect(drawnFor({currentMessage: {...row.currentMessage}, showUserAvatar: true})).toBe(false);
  expect(drawnFor({shouldUpdateMessage: () => true})).toBe(true);
  // Neighbours are compared by identity, so a new object is enough.
  expect(drawnFor({nextMessage: {_id: '2'}})).toBe(true);
  expect(drawnFor({nextMessage: {_id: '2'}, currentMessage: {...row.currentMessage, createdAt: 1}})).toBe(
    true,
  );
});
