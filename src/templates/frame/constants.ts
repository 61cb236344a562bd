/** What the menu of a message offers for its text. */
export const MESSAGE_ACTIONS = {COPY: 'COPY', CANCEL: 'CANCEL'} as const;

/** Where the picture of a product stands. */
export const LAYOUT_TYPES = {
  IMAGE_TOP: 'IMAGE_TOP',
  IMAGE_BOTTOM: 'IMAGE_BOTTOM',
  IMAGE_LEFT: 'IMAGE_LEFT',
  IMAGE_RIGHT: 'IMAGE_RIGHT',
} as const;
