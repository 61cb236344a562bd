import {memo, type ReactNode, useEffect, useState} from 'react';
import {Appearance} from '../../core/appearance';
import {InternalEventEmitter} from '../../core/events/internalEvents';
import {settingsInUse} from '../../core/settingsInUse';
import {windowSize} from '../../platform/screen/windowSize';
import {useLatest} from '../contexts/hooks';
import {useIntl} from '../intl/IntlProvider';
import {requestReInit} from '../reInit';
import {buildStyles} from './buildStyles';
import {ThemeContext} from './ThemeContext';

type Look = ReturnType<typeof readLook>;

const readLook = () => ({themeMode: Appearance.getThemeMode(), fontScale: windowSize.get().fontScale});

const isSameLook = (one: Look, other: Look) =>
  one.themeMode === other.themeMode && one.fontScale === other.fontScale;

interface ThemeProviderProps {
  /** Called before everything inside goes and comes again in another look. */
  onBeginAnew?: () => void;
  children?: ReactNode;
}

/**
 * Keeps the look in which the messenger was opened. Another theme mode or font scale is for the next opening: the host
 * is asked for it at once, and the styles follow when the messenger has gone or is hidden. A further boot, as for another
 * user, has built them already.
 */
export const ThemeProvider = memo(function ThemeProvider({onBeginAnew, children}: ThemeProviderProps) {
  const [built, setBuilt] = useState(() => ({...readLook(), openings: 1}));
  const latest = useLatest(built);
  const beginAnew = useLatest(onBeginAnew);
  const {formatMessage} = useIntl();
  const format = useLatest(formatMessage);

  useEffect(() => {
    const emitter = InternalEventEmitter.getInstance();
    // An app may name the mode each time that it comes to the front.
    const onTheme = () => {
      if (Appearance.getThemeMode() !== latest.current.themeMode)
        requestReInit('THEME_CHANGED', format.current);
    };
    const stopWindow = windowSize.subscribe(({fontScale}) => {
      if (fontScale !== latest.current.fontScale) requestReInit('FONT_SCALE_CHANGED', format.current);
    });

    const follow = (openings = 0) =>
      setBuilt(known => {
        const now = readLook();
        return isSameLook(known, now) ? known : {...now, openings: known.openings + openings};
      });
    const onBoot = () => follow();

    // Shown again in another look, nothing may stay as it was drawn.
    if (!isSameLook(latest.current, readLook())) beginAnew.current?.();
    follow(1);
    emitter.on('UPDATE_THEME', onTheme);
    emitter.on('BOOT_COMPLETE', onBoot);
    return () => {
      emitter.off('UPDATE_THEME', onTheme);
      emitter.off('BOOT_COMPLETE', onBoot);
      stopWindow();
      if (isSameLook(latest.current, readLook())) return;
      buildStyles({
        applicationConfig: settingsInUse.getApplicationConfig(),
        chatSettings: settingsInUse.getAppSettings(),
      });
    };
  }, [latest, format, beginAnew]);

  return (
    <ThemeContext key={built.openings} value={built.themeMode}>
      {children}
    </ThemeContext>
  );
});
