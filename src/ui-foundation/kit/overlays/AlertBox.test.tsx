// @vitest-environment jsdom
import {act, cleanup, fireEvent, render, screen} from '@testing-library/react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {pressHardwareBack} from '../../../platform/input/hardwareBack.web';
import {formatIntlMessage} from '../../intl/formatMessage';
import {buildGlobalStyles} from '../../theme/buildGlobalStyles';
import {ALERT_ACTION_TYPES, hideAlertBox, showAlertBox} from './AlertBox';
import {getButtonGroupJustifyContent} from './AlertBoxContent';
import {AlertBoxHost} from './AlertBoxHost';

const intl = {formatMessage: formatIntlMessage, formatDate: () => ''};
/**
 * `act` lets React finish rendering, so the dialog is in the document by the time `show` returns.
 */
const show: typeof showAlertBox = options => act(() => showAlertBox(options));

beforeEach(() => {
  buildGlobalStyles();
  render(<AlertBoxHost intl={intl} />);
});
afterEach(cleanup);

test('an alert without actions has an OK button, which closes it and tells its owner', () => {
  const onDismiss = vi.fn();
  show({title: 'Saved', onDismiss});
  // The query throws when nothing matches, so it is a check in itself: the label joins the title
  // and the dialog's name.
  screen.getByLabelText('Saved, Alert Box');
  fireEvent.click(screen.getByText('OK'));
  expect(screen.queryByText('Saved')).toBeNull();
  expect(onDismiss).toHaveBeenCalledTimes(1);
});

test('an action that is pressed twice before the dialog is gone runs once', () => {
  const told: string[] = [];
  show({
    actions: [{title: 'Delete', onPress: () => told.push('deleted')}],
    onDismiss: () => told.push('closed'),
  });
  // The outer `act` holds the re-render back until both clicks are through, so the second still
  // finds its button. `hide` then returns false, because the first click has already cleared
  // `isOpen`.
  act(() => {
    fireEvent.click(screen.getByText('Delete'));
    fireEvent.click(screen.getByText('Delete'));
  });
  // The action runs right after `close` returns, while `onDismiss` waits in a queue for the effect
  // that follows the next render.
  expect(told).toEqual(['deleted', 'closed']);
});

test('an action runs after the dialog has closed, and may open the next one', () => {
  const dismissals: string[] = [];
  const openNext = () => showAlertBox({title: 'Second', onDismiss: () => dismissals.push('second')});
  show({
    title: 'First',
    actions: [{title: 'Go on', type: ALERT_ACTION_TYPES.DESTRUCTIVE, onPress: openNext}],
    onDismiss: () => dismissals.push('first'),
  });
  fireEvent.click(screen.getByText('Go on'));
  screen.getByText('Second');
  // `hide` queued the first `onDismiss` before `openNext` put new options in its place. The second
  // owner hears nothing, as its dialog is still open.
  expect(dismissals).toEqual(['first']);
});

test('the back button closes a dialog that a tap outside leaves open', () => {
  show({title: 'Decide', dismissOnBackgroundTap: false});
  const backdrop = document.querySelector('[aria-hidden="true"][tabindex]') as Element;
  fireEvent.click(backdrop);
  screen.getByText('Decide');
  act(() => expect(pressHardwareBack()).toBe(true));
  expect(screen.queryByText('Decide')).toBeNull();
  // The host listens for the back button only while a dialog is shown, so this press finds no one
  // to handle it.
  expect(pressHardwareBack()).toBe(false);
});

test('a question on a sheet that closes is asked on what lies below', () => {
  // The host mounted last gets the question. As it unmounts with the dialog open, it hands the
  // options to the one that remains.
  const onSheet = render(<AlertBoxHost intl={intl} />);
  const onPress = vi.fn();
  show({title: 'May the agent look?', actions: [{title: 'Yes', onPress}]});
  onSheet.unmount();
  fireEvent.click(screen.getByText('Yes'));
  expect(onPress).toHaveBeenCalledTimes(1);
});

test('without a mounted host nothing happens', () => {
  cleanup();
  showAlertBox({title: 'Nobody there'});
  hideAlertBox();
  expect(screen.queryByText('Nobody there')).toBeNull();
});

// A single button overrides "space-between", and a missing alignment counts as the end.
test.each([
  ['space-between', 1, 'flex-end'],
  ['space-between', 2, 'space-between'],
  ['start', 2, 'flex-start'],
  ['end', 2, 'flex-end'],
  [undefined, 2, 'flex-end'],
])('buttons aligned "%s", %d of them: %s', (align, count, justifyContent) => {
  expect(getButtonGroupJustifyContent(align, count)).toBe(justifyContent);
});
