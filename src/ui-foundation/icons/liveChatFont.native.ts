import type {FontelloConfig} from '../../platform/providers/contracts';
import codes from './glyphCodes.json';

/** The outlines are in the font file that the host app has. */
export const liveChatFont: FontelloConfig = {
  name: 'livechaticons',
  glyphs: Object.entries(codes).map(([css, code]) => ({css, code})),
};
