// @vitest-environment jsdom
import {act, cleanup, render, screen} from '@testing-library/react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {Appearance} from '../../core/appearance';
import {InternalEventEmitter} from '../../core/events/internalEvents';
import {setSettingsInUse} from '../../core/settingsInUse';
import {webSettings} from '../../platform/webSettings.web';
import {StyleSheet} from '../kit/styles/StyleSheet';
import {buildGlobalStyles} from './buildGlobalStyles';
import {useThemeMode} from './ThemeContext';
import {ThemeProvider} from './ThemeProvider';

const reInitActionHandler = vi.fn();
/**
 * Created once, before any styles are built for a test. The tests read the same object again after
 * a rebuild and find new values in it.
 */
const variables = StyleSheet.generateVariables(({colors}) => ({background: colors.backgroundPrimary}));
const Mode = () => <p>{useThemeMode()}</p>;

beforeEach(() => {
  // The theme mode is reset before the styles are built, since they are built for the mode in
  // force.
  Appearance.initialize();
  buildGlobalStyles();
  reInitActionHandler.mockReset();
  setSettingsInUse({chatClientSettings: {}, reInitActionHandler});
});

afterEach(() => {
  // The messenger goes first, so that resetting the font scale below is no change to an open one.
  cleanup();
  setSettingsInUse(undefined);
  webSettings.set({fontScale: 1, width: undefined});
  Appearance.initialize();
});

const show = () =>
  render(
    <ThemeProvider>
      <Mode />
    </ThemeProvider>,
  );

test('another theme mode is asked for at once and shows at the next opening', () => {
  const {unmount} = show();
  const update = (themeMode: 'DEFAULT' | 'DARK') => {
    // The mode is stored before the event tells of it, so a listener finds both in agreement.
    Appearance.initialize().setThemeMode(themeMode);
    act(() => InternalEventEmitter.getInstance().emit('UPDATE_THEME', {themeMode}));
  };
  // The mode already on screen asks for nothing; the single call expected below comes from 'DARK'.
  update('DEFAULT');
  update('DARK');

  expect(reInitActionHandler.mock.calls).toEqual([
    ['THEME_CHANGED', {intlValues: expect.objectContaining({title: 'Theme Update', actionCta: 'OK'})}],
  ]);
  expect(screen.getByText('DEFAULT')).toBeTruthy();
  expect(variables.background).toBe('#FFFFFF');

  // Closing is what renews the styles: the background changes before the messenger is shown again.
  unmount();
  expect(variables.background).toBe('#1C1C1F');
  show();
  expect(screen.getByText('DARK')).toBeTruthy();
});

test('a boot while the messenger is open brings the theme mode that its styles were built for', () => {
  show();
  Appearance.initialize().setThemeMode('DARK');
  // Unlike an update of the theme, this changes the mode on screen without an unmount.
  act(() => InternalEventEmitter.getInstance().emit('BOOT_COMPLETE'));
  expect(screen.getByText('DARK')).toBeTruthy();
});

test('a font scale is asked for while it differs from the one at the opening', () => {
  const {unmount} = show();
  act(() => webSettings.set({fontScale: 1.3}));
  // The scale is still 1.3 against 1 at the opening, so a mere change of width asks a second time.
  // Going back to 1 asks for nothing, which leaves two calls.
  act(() => webSettings.set({width: 700}));
  act(() => webSettings.set({fontScale: 1}));
  expect(reInitActionHandler.mock.calls.map(([reason]) => reason)).toEqual([
    'FONT_SCALE_CHANGED',
    'FONT_SCALE_CHANGED',
  ]);
  unmount();
  // Once the messenger is closed nobody listens, and the count stays at two.
  act(() => webSettings.set({fontScale: 1.3}));
  expect(reInitActionHandler).toHaveBeenCalledTimes(2);
});
