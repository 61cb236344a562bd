/*
 * Words a moment as time passed since then and keeps the words current for a screen reader. Each
 * drawing works the words out afresh; a shared ticker checks between drawings whether they have
 * changed.
 */
import {useEffect, useReducer} from 'react';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {useAccessibilityContext} from '../../ui-foundation/kit/accessible/AccessibilityContext';
import {getFormattedRelativeTime, timeAgoTicker} from '../../ui-foundation/kit/relativeTime';

/** How long ago something was, in words. With a screen reader on, it stays true and each change is told. */
export function useSpokenTime(time: number | undefined, onChange: (spokenTime: string) => void): string {
  const isScreenReaderEnabled = useAccessibilityContext()?.isScreenReaderEnabled;
  const {formatDate, formatMessage} = useIntl();
  const [, drawAgain] = useReducer((count: number) => count + 1, 0);

  const speak = () =>
    time === undefined
      ? ''
      : getFormattedRelativeTime(time, {formatAbsoluteTime: formatDate, formatTimeLabel: formatMessage})
          .accessibilityLabel;
  const spokenTime = speak();
  // The ticker's callback outlives the drawing that registered it. Through this it reads the
  // newest words and onChange, without registering again at each drawing.
  const latest = useLatest({speak, spokenTime, onChange});

  useEffect(() => {
    if (!isScreenReaderEnabled || time === undefined) return;
    const id = timeAgoTicker.register(time, () => {
      const current = latest.current.speak();
      // A tick that leaves the words as they are is neither told nor drawn.
      if (current === latest.current.spokenTime) return;
      latest.current.onChange(current);
      drawAgain();
    });
    // Gives the place in the ticker back when the time changes, the screen reader goes off or the
    // view goes away.
    return () => timeAgoTicker.unregister(id);
  }, [isScreenReaderEnabled, time, latest]);

  return spokenTime;
}
