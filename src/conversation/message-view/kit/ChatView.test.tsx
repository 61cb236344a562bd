// @vitest-environment jsdom
import {act, cleanup, render, screen} from '@testing-library/react';
import type {RefObject} from 'react';
import {Text} from 'react-native';
import {afterEach, beforeAll, beforeEach, expect, test, vi} from 'vitest';
import {buildGlobalStyles} from '../../../ui-foundation/theme/buildGlobalStyles';
import {ChatView, type ChatViewProps} from './ChatView';
import type {ChatInputProps, ChatViewHandle} from './types';

const onInputTextChanged = vi.fn();
const onSend = vi.fn();
/**
 * Both are filled in by the callbacks in `props`. `input` is replaced whenever the toolbar is
 * drawn, so a test has to read it again after each `act`.
 */
let root: RefObject<ChatViewHandle>;
let input: ChatInputProps;

/**
 * The newest message comes first, as an inverted list expects: 'b' is newer than 'a'.
 */
const props: ChatViewProps = {
  messages: [{_id: 'b'}, {_id: 'a'}],
  // Prints the ids of the previous, current and next message, with '-' where there is no
  // neighbour.
  renderMessage: ({currentMessage, previousMessage, nextMessage}) => (
    <Text>{[previousMessage, currentMessage, nextMessage].map(({_id}) => _id ?? '-').join('')}</Text>
  ),
  renderLoading: () => <Text>loading</Text>,
  renderInputToolbar: given => {
    input = given;
    return null;
  },
  setRootRef: given => {
    root = given;
  },
  textInputStyle: {},
  minComposerHeight: 40,
  maxComposerHeight: 100,
  onInputTextChanged,
  onSend,
  user: {_id: 'me'},
  messageIdGenerator: () => 'c',
};
/**
 * Merges the styles given to the input into one object, later ones winning, and skips those that
 * are falsy.
 */
const heights = () => Object.assign({}, ...(input.textInputStyle as object[]).filter(Boolean));

vi.stubGlobal(
  'ResizeObserver',
  class {
    observe = vi.fn();
    unobserve = vi.fn();
    disconnect = vi.fn();
  },
);
beforeAll(() => buildGlobalStyles({}, {}));
// `loaded` is set from the start, so the list waits only for the size of the input.
beforeEach(() => void render(<ChatView {...props} loaded />));
// The chat is taken down after each test, and the calls are cleared because two tests type into
// the same mock.
afterEach(() => {
  cleanup();
  onInputTextChanged.mockClear();
});

test('the messages are drawn once the input has its place, the oldest first and each with its neighbours', () => {
  expect(screen.getByText('loading')).toBeTruthy();
  // The input is already drawn while the chat is loading, but cannot be seen before it has a size.
  expect(input.containerStyle).toEqual({opacity: 0});

  act(() => input.onInputSizeChanged({width: 200, height: 60}));
  expect(screen.queryByText('loading')).toBeNull();
  // 'a' has no previous message and 'b' after it, hence '-ab'; 'b' has 'a' before it and nothing
  // after, hence 'ab-'.
  expect(screen.getAllByText(/b|a/).map(({textContent}) => textContent)).toEqual(['-ab', 'ab-']);
  expect(input.containerStyle).toBeUndefined();
});

test('only the first size counts, and clearing the input tells its owner', () => {
  act(() => input.onInputSizeChanged({width: 200, height: 60}));
  act(() => input.onInputSizeChanged({width: 200, height: 90}));
  // The 60 of the first report has replaced the `minComposerHeight` of 40, and the later 90 has
  // changed nothing.
  expect(heights()).toEqual({minHeight: 60, maxHeight: 100});

  act(() => input.onTextChanged('Hello'));
  expect(input.text).toBe('Hello');
  // A reset through the root reaches the owner as a change to an empty text.
  act(() => root.current.resetInputToolbar());
  expect(input.text).toBe('');
  expect(onInputTextChanged.mock.calls).toEqual([['Hello'], ['']]);
});

test('what is sent says who has written it, and leaves the input empty', () => {
  act(() => input.onTextChanged('Hello'));
  act(() => input.onSend({text: 'Hello'}, true));
  // The id comes from `messageIdGenerator` and the sender from `user`; only the text was given to
  // `onSend`.
  expect(onSend.mock.calls).toEqual([
    [[{text: 'Hello', _id: 'c', user: {_id: 'me'}, createdAt: expect.any(Number)}]],
  ]);
  expect(input.text).toBe('');
});
