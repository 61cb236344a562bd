import {type ReactNode, useState} from 'react';
import {type LayoutChangeEvent, type StyleProp, View, type ViewStyle} from 'react-native';
import {platform} from '../../../platform/platform';
import {type CssGradient, getLinearGradientProps, type LinearGradientProps} from '../styles/linearGradient';

interface Size {
  width: number;
  height: number;
}

/** The same gradient for the style property, which takes an angle and measures from the corners of the view. */
export function toBackgroundImage(
  {colors, locations, start, end}: LinearGradientProps,
  {width, height}: Size,
): string {
  const across = (end.x - start.x) * width;
  const down = (end.y - start.y) * height;
  const angle = Math.atan2(across, -down);
  const cornerToCorner = Math.abs(width * Math.sin(angle)) + Math.abs(height * Math.cos(angle));
  const share = Math.hypot(across, down) / cornerToCorner;
  const stops = colors.map((color, index) => {
    const location = locations?.[index] ?? (colors.length > 1 ? index / (colors.length - 1) : 0);
    return `${color} ${((0.5 + (location - 0.5) * share) * 100).toFixed(2)}%`;
  });
  if (stops.length === 1) stops.push(stops[0]);
  return `linear-gradient(${((angle * 180) / Math.PI).toFixed(2)}deg, ${stops.join(', ')})`;
}

interface GradientViewProps {
  gradients?: CssGradient;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A view on a CSS linear-gradient or a list of colours; a plain view when that can't be read. */
export function GradientView({gradients, style, children}: GradientViewProps) {
  const [{width, height}, setSize] = useState<Size>({width: 1, height: 1});
  // A list names no angle, so its colours run over the whole view, however flat that is.
  const heightWidthRatio = typeof gradients === 'string' ? height / width : 1;
  const gradient = getLinearGradientProps({cssGradient: gradients, heightWidthRatio});
  const image = gradient && toBackgroundImage(gradient, {width, height});
  const fit = ({nativeEvent: {layout}}: LayoutChangeEvent) => {
    if (layout.width > 0 && layout.height > 0) setSize(layout);
  };
  const background = platform.isWeb ? {backgroundImage: image} : {experimental_backgroundImage: image};
  return (
    <View onLayout={fit} style={[style, image ? (background as ViewStyle) : undefined]}>
      {children}
    </View>
  );
}
