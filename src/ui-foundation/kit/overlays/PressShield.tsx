import {useEffect, useState} from 'react';
import {View} from 'react-native';
import {StyleSheet} from '../styles/StyleSheet';

export const TIME_OF_A_DOUBLE_PRESS = 300;

/**
 * Lies for a moment over what a press has brought to light. Who presses twice by habit means the same button both times:
 * the second press would choose something unseen there, or close it at once.
 */
export function PressShield({over}: {over?: unknown}) {
  const [seen, setSeen] = useState<{over: unknown}>();
  useEffect(() => {
    const timer = setTimeout(() => setSeen({over}), TIME_OF_A_DOUBLE_PRESS);
    return () => clearTimeout(timer);
  }, [over]);

  if (seen && seen.over === over) return null;
  return <View style={StyleSheet.absoluteFill} onStartShouldSetResponder={() => true} />;
}
