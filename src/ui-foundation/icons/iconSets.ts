import type {ComponentType} from 'react';
import type {FontelloConfig, IconProps} from '../../platform/providers/contracts';
import {createIconSetFromFontello} from '../../platform/providers/vectorIcons';
import {liveChatFont} from './liveChatFont';

export type IconSetView = ComponentType<IconProps>;

/** The sets that a base icon knows without being told. */
export const ICON_SET = {MATERIAL: 'materialIcons'} as const;
export const LIVE_CHAT = 'LIVE_CHAT';

const getters = new Map<string, () => IconSetView>();
const sets = new Map<string, IconSetView>();

/** Names a set. The getter is called when the set is needed for the first time. */
export function addDefaultIconSetGetter(name: string, getSet: () => IconSetView): void {
  getters.set(name, getSet);
}

export function getIconSet(name: string): IconSetView | undefined {
  const known = sets.get(name);
  if (known) return known;
  const iconSet = getters.get(name)?.();
  if (iconSet) sets.set(name, iconSet);
  return iconSet;
}

export const getFontelloIcons = (config: FontelloConfig): IconSetView => createIconSetFromFontello(config);

const glyphNames = new Set(liveChatFont.glyphs.map(({css}) => css));

/** Sets of other fonts are trusted to have what they are asked for. */
export const hasGlyph = (iconSet: string, name: string): boolean =>
  (iconSet !== LIVE_CHAT && iconSet !== ICON_SET.MATERIAL) || glyphNames.has(name);

// One font holds the glyphs of both sets.
addDefaultIconSetGetter(LIVE_CHAT, () => getFontelloIcons(liveChatFont));
addDefaultIconSetGetter(ICON_SET.MATERIAL, () => getIconSet(LIVE_CHAT) as IconSetView);
