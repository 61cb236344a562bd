/*
 * Keeps one table of the messenger's icons and derives from it the public names, the glyph for
 * each name and the key under which a brand's picture is found. The derived tables are keyed by
 * the prefixed public name, not by the short key used in the table. Both sides may be shared: the
 * four chevrons have one brand key but four glyphs, while TEXT and UNKNOWN_DOC have one glyph but
 * two brand keys. To add an icon, add a row; the names, tables and types follow from it.
 */
import type glyphCodes from './glyphCodes.json';

/** From an icon's name in the messenger to its glyph in the font and to the name under which a brand replaces it. */
const ICONS = {
  ATTACHMENT: {glyph: 'attachment', brandKey: 'attachment'},
  CHAT_USER: {glyph: 'soliduser', brandKey: 'chatUser'},
  CLASSIC_CHEVRON_RIGHT: {glyph: 'chevron_right', brandKey: 'chevron'},
  CLASSIC_CHEVRON_LEFT: {glyph: 'chevron_left', brandKey: 'chevron'},
  MODERN_CHEVRON_RIGHT: {glyph: 'right', brandKey: 'chevron'},
  MODERN_CHEVRON_LEFT: {glyph: 'left', brandKey: 'chevron'},
  CLOSE: {glyph: 'close', brandKey: 'close'},
  CLOSE_CONVERSATION: {glyph: 'reject', brandKey: 'closeConversation'},
  DELETE: {glyph: 'delete', brandKey: 'delete'},
  DOWNLOAD: {glyph: 'download', brandKey: 'download'},
  MORE: {glyph: 'more', brandKey: 'more'},
  SEND: {glyph: 'send', brandKey: 'send'},
  LINE_LIST: {glyph: 'linelist', brandKey: 'lineList'},
  CAMERA: {glyph: 'solidcamera', brandKey: 'camera'},
  ERROR: {glyph: 'alert', brandKey: 'error'},
  TRIANGLE_ERROR: {glyph: 'triangle-error'},
  INTERNET_DISCONNECTED: {glyph: 'internet-disconnected', brandKey: 'internetDisconnected'},
  VIDEO: {glyph: 'video', brandKey: 'video'},
  VIDEO_ON: {glyph: 'video-on', brandKey: 'videoOn'},
  VIDEO_OFF: {glyph: 'video-off', brandKey: 'videoOff'},
  AUDIO_ON: {glyph: 'mic', brandKey: 'audioOn'},
  AUDIO_OFF: {glyph: 'mic-off', brandKey: 'audioOff'},
  END_CALL: {glyph: 'solidendcall', brandKey: 'endCall'},
  EXIT_FULL_SCREEN: {glyph: 'solidexitfullscreen', brandKey: 'exitFullScreen'},
  CLOSE_CIRCLE: {glyph: 'reject', brandKey: 'closeCircle'},
  DOCUMENT: {glyph: 'soliddocasset', brandKey: 'document'},
  UNKNOWN_DOC: {glyph: 'solidtextasset', brandKey: 'unknownDoc'},
  EXCEL: {glyph: 'solidxlxsasset', brandKey: 'excel'},
  PDF: {glyph: 'solidpdfasset', brandKey: 'pdf'},
  PRESENTATION: {glyph: 'solidpptasset', brandKey: 'presentation'},
  TEXT: {glyph: 'solidtextasset', brandKey: 'text'},
  PLAY: {glyph: 'play', brandKey: 'play'},
  PAUSE: {glyph: 'pause', brandKey: 'pause'},
  TIMER: {glyph: 'solidclock', brandKey: 'timer'},
  LIKE: {brandKey: 'like'},
  DISLIKE: {brandKey: 'dislike'},
  OPEN_LINK: {glyph: 'openlink', brandKey: 'openLink'},
  LOCATION: {glyph: 'location', brandKey: 'location'},
  CROSS_HAIR: {glyph: 'crosshair'},
  LOADING: {glyph: 'loading'},
  LANGUAGE: {glyph: 'language', brandKey: 'language'},
  UPLOAD_ERROR: {glyph: 'upload-error'},
  AUDIO: {},
  IMAGE_PLACEHOLDER: {},
  FULL_SCREEN: {},
  EMOJI: {},
  ONENOTE: {},
  SOUND_OFF: {},
  SOUND_ON: {},
} as const satisfies Record<string, {glyph?: string; brandKey?: string}>;

type IconKey = keyof typeof ICONS;

/**
 * Builds a lookup from public name to one chosen part of a row. It reads ICON_NAMES when called,
 * so it may be called only after that constant has been set.
 */
const table = <Value>(pick: (key: IconKey) => Value | undefined): Record<string, Value> =>
  Object.fromEntries(
    (Object.keys(ICONS) as IconKey[]).flatMap(key => {
      const value = pick(key);
      // A row without the part is left out instead of being stored as undefined: CLOSE gives
      // QLR_CLOSE with close, while LIKE has no glyph and yields no entry. Readers can thus test
      // for the key alone.
      return value === undefined ? [] : [[ICON_NAMES[key], value]];
    }),
  );

/** The names that views give to `Icon`. */
export const ICON_NAMES = Object.fromEntries(Object.keys(ICONS).map(key => [key, `QLR_${key}`])) as {
  /**
   * Object.fromEntries forgets the exact keys and values; this type restores them, so that
   * ICON_NAMES.CLOSE is known to be "QLR_CLOSE" and can form part of IconName.
   */
  [Key in IconKey]: `QLR_${Key}`;
};

/**
 * Widens a row to the common shape, since the exact type of a row such as AUDIO has neither
 * property to read.
 */
const entry = (key: IconKey): {glyph?: string; brandKey?: string} => ICONS[key];

export const DEFAULT_ICON_NAMES = table(key => entry(key).glyph);
export const DYNAMIC_ICON_NAMES = table(key => entry(key).brandKey);

/** Whoever names an icon that nobody has drawn is told by the types. */
export type IconName = keyof typeof glyphCodes | (typeof ICON_NAMES)[IconKey];
