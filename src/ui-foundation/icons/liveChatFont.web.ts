/*
 * Hands the web the full font configuration, with the glyph outlines included.
 */
import type {FontelloConfig} from '../../platform/providers/contracts';
import configuration from './livechaticons.json';

export const liveChatFont: FontelloConfig = configuration;
