import type {Themeable, Translatable} from '../../core/customisation/schema';
import type {LooseRecord} from '../../core/records';
import type {ImageSource} from '../../ui-foundation/kit/images/NetworkImage';

export const CARD_TYPES = {
  CONVERSATION: 'CONVERSATION',
  CONVERSATION_HISTORY: 'CONVERSATION_HISTORY',
  BANNER: 'BANNER',
  KNOWLEDGE_BASE: 'KNOWLEDGE_BASE',
  INFO_CARD: 'INFO_CARD',
  STATUS_CARD: 'STATUS_CARD',
} as const;

/** Those that stand below the conversations. */
export const SUPPORTED_HOME_SCREEN_CARD_TYPES = [
  CARD_TYPES.STATUS_CARD,
  CARD_TYPES.INFO_CARD,
  CARD_TYPES.KNOWLEDGE_BASE,
] as const;

export const BUTTON_TYPES = {
  EXTERNAL: 'EXTERNAL',
  OPEN_URL: 'OPEN_URL',
  DIAL: 'DIAL',
  NEW_CONVERSATION: 'NEW_CONVERSATION',
  RUN_GW: 'RUN_GW',
  AUDIO_CALL: 'AUDIO_CALL',
  VIDEO_CALL: 'VIDEO_CALL',
} as const;

export interface HomeCardButton extends LooseRecord {
  id?: string;
  /** One of `BUTTON_TYPES`; a card leaves out what it does not know. */
  type?: string;
  title?: string;
  imageUrl?: string;
  url?: string;
  phoneNumber?: string;
  /** For the host: what an `EXTERNAL` button stands for. */
  params?: unknown;
  gwId?: string;
  createCase?: boolean;
  trackingId?: string;
}

/** One entry of the home screen's configuration. */
export interface HomeCard extends Translatable, Themeable, LooseRecord {
  id?: string;
  type?: string;
  provider?: {details?: {id?: string}};
  imageUrl?: string;
  title?: string;
  description?: string;
  adaptedButtons?: HomeCardButton[];
}

/** What invites the user to start a conversation, and where the earlier ones stand. */
export interface ConversationCardConfig extends Translatable, LooseRecord {
  title?: string;
  agents?: {shouldShow?: boolean; images?: (ImageSource | string)[]} & Themeable;
  hideWavingHandIcon?: boolean;
  hideHistory?: boolean;
  showHistoryAtBottom?: boolean;
}
