import {type StyleProp, View, type ViewStyle} from 'react-native';
import type {AccessibilitySettingsList} from '../a11y/settings';

export interface SliderProps {
  value: number;
  minimumValue?: number;
  maximumValue?: number;
  disabled?: boolean;
  onSlidingStart?: () => void;
  /** Called with the value at which the thumb was let go. */
  onSlidingComplete?: (value: number) => void;
  /** Of the track before the thumb, and after it. */
  minimumTrackTintColor?: string;
  maximumTrackTintColor?: string;
  thumbTintColor?: string;
  thumbStyle?: {width: number; height: number};
  trackHeight?: number;
  style?: StyleProp<ViewStyle>;
  accessibilityConfig?: AccessibilitySettingsList;
}

/** How much the slider moves for a screen reader, as a part of its whole way. */
export const SLIDER_STEP = 0.05;

const HEIGHT = 32;
const TRACK = 4;
const THUMB = {width: 14, height: 14};

/** Every part is placed by percentages from the left: players run that way in every language. */
export function SliderTrack({
  fraction,
  isFocused,
  minimumTrackTintColor = '#BBBBBB',
  maximumTrackTintColor = '#555555',
  thumbTintColor = '#FFFFFF',
  thumbStyle = THUMB,
  trackHeight = TRACK,
}: Omit<SliderProps, 'value'> & {fraction: number; isFocused?: boolean}) {
  const {width, height} = thumbStyle;
  const percent = 100 * Math.min(Math.max(fraction, 0), 1);
  return (
    <View style={{height: HEIGHT, justifyContent: 'center', pointerEvents: 'none'}}>
      <View
        style={{flexDirection: 'row', height: trackHeight, borderRadius: trackHeight / 2, overflow: 'hidden'}}
      >
        <View style={{width: `${percent}%`, backgroundColor: minimumTrackTintColor}} />
        <View style={{flex: 1, backgroundColor: maximumTrackTintColor}} />
      </View>
      <View style={{position: 'absolute', start: 0, end: width}}>
        <View
          style={{
            width,
            height,
            start: `${percent}%`,
            borderRadius: height / 2,
            backgroundColor: thumbTintColor,
            ...(isFocused && {outlineWidth: 2, outlineOffset: 2, outlineColor: thumbTintColor}),
          }}
        />
      </View>
    </View>
  );
}
