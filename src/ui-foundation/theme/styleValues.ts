/** Values of style leaves that say where something stands. A brand can choose another one. */
export const TIME_STAMP_ALIGN = {HORIZONTAL: 'horizontal', VERTICAL: 'vertical'} as const;
export const SENDER_NAME_ALIGN = {TOP: 'top', BOTTOM: 'bottom'} as const;
export const AVATAR_ALIGN = {TOP: 'top', BOTTOM: 'bottom', TEXT_TOP: 'text-top'} as const;
export const BUTTON_GROUP_ALIGN = {END: 'end', START: 'start', SPACE_BETWEEN: 'space-between'} as const;
export const FEEDBACK_DIRECTION = {COLUMN: 'COLUMN', ROW: 'ROW'} as const;
