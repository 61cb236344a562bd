import type {TextStyle} from 'react-native';
import {platform} from '../platform';

type Face = Pick<TextStyle, 'fontFamily' | 'fontWeight' | 'fontStyle'>;

const face = (
  fontFamily: string,
  fontWeight: Face['fontWeight'] = 'normal',
  fontStyle: Face['fontStyle'] = 'normal',
): Face => ({fontFamily, fontWeight, fontStyle});

const APPLE = '.AppleSystemUIFont';
const appleFaces = {
  [`${APPLE}Light`]: face(APPLE, '300'),
  [APPLE]: face(APPLE),
  [`${APPLE}Medium`]: face(APPLE, '500'),
  [`${APPLE}Demi`]: face(APPLE, '600'),
  [`${APPLE}Bold`]: face(APPLE, 'bold'),
  [`${APPLE}Italic`]: face(APPLE, 'normal', 'italic'),
  [`${APPLE}BoldItalic`]: face(APPLE, 'bold', 'italic'),
  monospace: face('ui-monospace'),
};

const androidFaces = {
  'Roboto-Light': face('sans-serif-light'),
  'Roboto-Regular': face('sans-serif'),
  'Roboto-Medium': face('sans-serif-medium'),
  'Roboto-Bold': face('sans-serif', 'bold'),
  'Roboto-RegularItalic': face('sans-serif', 'normal', 'italic'),
  'Roboto-BoldItalic': face('sans-serif', 'bold', 'italic'),
};

const faces = new Map<string | undefined, Face>(Object.entries(platform.isIOS ? appleFaces : androidFaces));

/**
 * A phone does not give its own faces by their names: every text would be drawn in the regular one. It takes them by
 * family, weight and slant.
 */
export function withFontFace<Style extends Face>(style: Style): Style {
  const known = faces.get(style.fontFamily);
  return known ? {...known, ...style, fontFamily: known.fontFamily} : style;
}
