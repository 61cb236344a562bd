import {memo, type ReactNode, useEffect, useRef, useState} from 'react';
import {Appearance} from '../../core/appearance';
import {InternalEventEmitter} from '../../core/events/internalEvents';
import {session} from '../../core/session';
import {windowSize} from '../../platform/windowSize';
import {useIntl} from '../intl/IntlProvider';
import {requestReInit} from '../reInit';
import {buildStyles} from './buildStyles';
import {ThemeContext} from './ThemeContext';

const readLook = () => ({themeMode: Appearance.getThemeMode(), fontScale: windowSize.get().fontScale});

/**
 * Keeps the look in which the messenger was opened. Another theme mode or font scale is for the next opening: the host
 * is asked for it at once, and the styles follow when the messenger has gone.
 */
export const ThemeProvider = memo(function ThemeProvider({children}: {children?: ReactNode}) {
  const [opened] = useState(readLook);
  const {formatMessage} = useIntl();
  const format = useRef(formatMessage);
  format.current = formatMessage;

  useEffect(() => {
    const emitter = InternalEventEmitter.getInstance();
    const onTheme = () => requestReInit('THEME_CHANGED', format.current);
    const stopWindow = windowSize.subscribe(({fontScale}) => {
      if (fontScale !== opened.fontScale) requestReInit('FONT_SCALE_CHANGED', format.current);
    });

    emitter.on('UPDATE_THEME', onTheme);
    return () => {
      emitter.off('UPDATE_THEME', onTheme);
      stopWindow();
      const left = readLook();
      if (left.themeMode === opened.themeMode && left.fontScale === opened.fontScale) return;
      buildStyles({
        applicationConfig: session.getApplicationConfig(),
        chatSettings: session.getAppSettings(),
      });
    };
  }, [opened]);

  return <ThemeContext value={opened.themeMode}>{children}</ThemeContext>;
});
