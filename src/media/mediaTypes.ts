import {namesOf} from '../core/utils/names';

/** The media kinds of the chat platform. */
export const MediaTypes = namesOf(
  'PHOTO',
  'VIDEO',
  'LINK',
  'ALBUM',
  'PHOTOS',
  'INLINE_PHOTO',
  'VIDEOS',
  'INLINE_VIDEO',
  'DOC',
  'DOCUMENT',
  'PDF',
  'EXCEL',
  'PSD',
  'TEXT',
  'RICH_TEXT',
  'TEXT_PLAIN',
  'RTFD',
  'PRESENTATION',
  'MIXED',
  'TARGETING',
  'POST',
  'CARD_ASSET',
  'AD_CREATIVE',
  'AD_TARGETING',
  'FONT',
  'BENEFIT',
  'AUDIO',
  'TEMPLATE',
  'TEMPLATE_ASSET',
  'FEEDBACK',
  'FILE',
  'STICKER',
  'STAMP',
  'FRAME',
  'EPS',
  'ZIP',
  'REVIEW',
  'CANVAS',
  'DYNAMIC_IMAGE',
  'LOCATION',
  'DYNAMIC_IMAGE_TEMPLATE',
  'POLL',
  'SKETCH',
  'CAROUSEL',
  'CARD',
  'CAROUSEL_CARD',
  'PPT',
  'GIF',
);

/** What the files of a message can be. */
export const MessageMediaTypes = {
  ...namesOf('PHOTO', 'IMAGE', 'VIDEO', 'GIF', 'AUDIO', 'VIDEO_BROADCAST'),
  DOC: 'DOCUMENT',
} as const;

/** Full screen, a picture shows itself even where there is a smaller one. */
export const ViewModes = namesOf('FULLSCREEN', 'DEFAULT', 'MINIFIED');

export const LayoutTypes = {
  COLLAGE: 'Collage',
  CAROUSEL: 'Carousel',
  SNAP_CAROUSEL: 'Snap Carousel',
  LIST: 'List',
  GRID: 'Grid',
} as const;

export const MediaViewType = namesOf('INFO_CARD', 'MEDIA_CARD', 'ACTION_CARD');

/** In the tree of a collage, a box around others or the place of one file. */
export const LAYOUT_RENDERER_CHILDREN_TYPES = namesOf('CONTAINER', 'ELEMENT');
