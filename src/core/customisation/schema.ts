import type {LooseRecord} from '../records';

/**
 * The free record `otherConfigs` of the application configuration: everything that a brand can set on the server
 * beside the application's own settings. An absent value means off, or no configuration.
 */
export interface OtherConfigs extends LooseRecord {
  theme?: BrandTheme;
  allScreens?: AllScreensConfig;
  homeScreen?: HomeScreenConfig;
  conversationScreen?: ConversationScreenConfig;
  kbScreen?: {hideLink?: boolean} & LooseRecord;
  logoutScreen?: LogoutScreenConfig;
  settings?: MessengerSettingsConfig;
  userPreferences?: {replySneakPeek?: boolean; shouldShowMinimize?: boolean} & LooseRecord;
  /** The user cannot begin conversations by hand. */
  disableManualNewConversation?: boolean;
}

/** Texts by language or locale; each entry holds the same text fields as the record that carries it. */
export interface Translatable {
  langVsTranslatedFieldValues?: Record<string, LooseRecord>;
}

/** Pictures and icons by theme mode; each entry holds the same fields as the record that carries it. */
export interface Themeable {
  themeVsStyledFieldValues?: Record<string, LooseRecord>;
}

/** A brand's own look. Every leaf overrides the same leaf of the skin's theme; what does not parse is left out. */
export interface BrandTheme extends LooseRecord {
  styles?: LooseRecord;
  colors?: Record<string, string>;
  /** Values by name ("--accent") that colours and styles can refer to; those of `dark` hold in dark mode. */
  tokens?: {dark?: LooseRecord} & LooseRecord;
}

/** One entry of a header's menu; its texts are shown before and after the action. */
export interface HeaderActionConfig extends Translatable, Themeable, LooseRecord {
  type?: string;
  label?: string;
}

/** Header actions by the variant of the messenger; the key "ANY" counts for all. */
export type ActionsByVariant = Record<string, HeaderActionConfig[]>;

export interface AllScreensConfig extends LooseRecord {
  newConversationButton?: {label?: string} & Translatable & LooseRecord;
  maximumOpenConversations?: MaximumOpenConversationsConfig;
  showAgentInitial?: boolean;
  showSenderName?: boolean;
  reverseHeaderIcons?: boolean;
  actions?: ActionsByVariant;
  upfrontActions?: string[];
}

export interface MaximumOpenConversationsConfig extends Translatable, LooseRecord {
  /** Absent or 0: any number. */
  limit?: number;
  replaceNewConversationButton?: boolean;
  label?: string;
}

export interface HomeScreenConfig extends LooseRecord {
  header?: {logo?: string; title?: string; description?: string} & Translatable & Themeable & LooseRecord;
  conversationCard?: LooseRecord;
  actions?: ActionsByVariant;
  upfrontActions?: string[];
}

export interface ConversationScreenConfig extends LooseRecord {
  header?: LooseRecord;
  inputPlaceholderMessage?: string;
  showAvatar?: boolean;
  showSenderName?: boolean;
  showCaseTags?: boolean;
  showCaseNumber?: boolean;
  hideInputWhenManualResponseDisabled?: boolean;
  composerActions?: ({type?: string} & LooseRecord)[];
  composerMaxCharacters?: number;
  waitTime?: WaitTimeConfig;
  actions?: ActionsByVariant;
  upfrontActions?: string[];
  /** What the bot says first in a conversation that does not exist yet: one message or several. */
  defaultMessages?: string | LooseRecord | (string | LooseRecord)[];
  /** A message with a form that asks for the user's contact details. */
  contactDetailsMessage?: LooseRecord;
}

export interface WaitTimeConfig extends Translatable, LooseRecord {
  fieldType?: string;
  min?: number;
  max?: number;
  noWaitMessage?: string;
  waitMessage?: string;
  unavailableMessage?: string;
}

export interface LogoutScreenConfig extends Translatable, Themeable, LooseRecord {
  icon?: string;
  title?: string;
  description?: string;
  buttonLabel?: string;
}

export interface MessengerSettingsConfig extends LooseRecord {
  hour12?: boolean;
  /** Brand icons by name. */
  icons?: Record<string, unknown> & Themeable;
  /** Addresses of message tables that are laid over the built-in ones, by locale. */
  externalLocaleData?: Record<string, string>;
  /** Poll only once there is an open conversation. */
  delayInitializePoller?: boolean;
  createCase?: boolean;
  analyticsEnabled?: boolean;
}
