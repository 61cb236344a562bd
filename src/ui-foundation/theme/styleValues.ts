/** Values of style leaves that say where something stands. A brand can choose another one. */
export const TIME_STAMP_ALIGN = {HORIZONTAL: 'horizontal', VERTICAL: 'vertical'} as const;
export const SENDER_NAME_ALIGN = {TOP: 'top', BOTTOM: 'bottom'} as const;
/**
 * The value has a hyphen where the key has an underscore, so a brand's styles must say "text-top".
 */
export const AVATAR_ALIGN = {TOP: 'top', BOTTOM: 'bottom', TEXT_TOP: 'text-top'} as const;
export const BUTTON_GROUP_ALIGN = {END: 'end', START: 'start', SPACE_BETWEEN: 'space-between'} as const;
/**
 * Unlike the tables above, these values are in capitals, and "row" would not match.
 */
export const FEEDBACK_DIRECTION = {COLUMN: 'COLUMN', ROW: 'ROW'} as const;

/**
 * Works only on tables declared "as const"; without it AvatarAlign would be string, not "top",
 * "bottom" or "text-top".
 */
type ValueOf<Table> = Table[keyof Table];

export type TimeStampAlign = ValueOf<typeof TIME_STAMP_ALIGN>;
export type SenderNameAlign = ValueOf<typeof SENDER_NAME_ALIGN>;
export type AvatarAlign = ValueOf<typeof AVATAR_ALIGN>;
export type ButtonGroupAlign = ValueOf<typeof BUTTON_GROUP_ALIGN>;
export type FeedbackDirection = ValueOf<typeof FEEDBACK_DIRECTION>;
