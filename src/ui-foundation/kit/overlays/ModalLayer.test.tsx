// @vitest-environment jsdom
import {cleanup, render, screen} from '@testing-library/react';
import {FlatList, Text} from 'react-native';
import {afterEach, expect, test, vi} from 'vitest';
import {ModalLayer} from './ModalLayer';

afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

test('a list in a layer that was opened from a list leaves no timer behind', () => {
  vi.useFakeTimers();
  const options = <FlatList data={['Tea']} renderItem={({item}) => <Text>{item}</Text>} />;
  // The layer is rendered inside a list's cell, so the inner list would inherit the outer list's
  // context if the layer did not reset it.
  const messages = (
    <FlatList
      data={['Form']}
      renderItem={() => <ModalLayer onRequestClose={() => {}}>{options}</ModalLayer>}
    />
  );
  const {unmount} = render(messages);
  // Makes sure the inner list was really drawn, or the count of timers would prove nothing.
  expect(document.body.textContent).toContain('Tea');
  unmount();
  // Gives timers that end by themselves the time to do so; one that keeps renewing itself is still
  // counted.
  vi.advanceTimersByTime(1000);
  expect(vi.getTimerCount()).toBe(0);
});

test.each([
  [
    'its title',
    <Text key="title" role="heading">
      Country
    </Text>,
    'Country',
  ],
  ['what has opened it', <Text key="text">Close</Text>, 'More options'],
])('a layer is called by %s', (_, content, name) => {
  const opener = <button type="button" aria-label="More options" />;
  const {rerender} = render(opener);
  // The focus must be on the button before the layer mounts, because the layer reads the active
  // element then to find its opener.
  screen.getByRole('button').focus();
  rerender(
    <>
      {opener}
      <ModalLayer onRequestClose={() => {}}>{content}</ModalLayer>
    </>,
  );
  expect(screen.getByRole('dialog').getAttribute('aria-label')).toBe(name);
});
