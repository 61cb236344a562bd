import type {ThemeMode} from './appearance';
import type {OtherConfigs} from './customisation/schema';
import type {LANDING_SCREENS, MESSENGER_SCOPES} from './landingScreens';
import type {LooseRecord} from './records';
import type {Skin} from './skins';

/** A user whom the app has signed in. Every field but `id` and `hash` goes into the chat profile. */
export interface HostUser extends LooseRecord {
  id?: string;
  /** Another name for `id`. */
  userId?: string;
  /** The brand's own server vouches for the id with it. */
  hash?: string;
  firstName?: string;
  lastName?: string;
  fullName?: string;
  email?: string;
  phoneNo?: string;
  profileImageUrl?: string;
}

export type SignedInUser = HostUser & {hash: string};
export type MessengerScope = keyof typeof MESSENGER_SCOPES;
export type LandingScreen = keyof typeof LANDING_SCREENS | `CASE_${string}`;

/** What a host app hands to `takeOff`. */
export interface TakeOffSettings {
  /** The application's id on the chat server. */
  appId: string;
  /** The language, such as "en" or "pt-BR". */
  locale: string;
  /** The chat server's address. Needed unless `environment` names a known server. */
  environmentUrl?: string;
  environment?: string;
  /** Without it the user is an anonymous visitor. */
  user?: SignedInUser;
  /** An identity of the brand's own making, for a user without a signature. */
  customUser?: LooseRecord;
  /** What agents and bots may know of the user. */
  userContext?: LooseRecord;
  /** What new conversations begin with. */
  clientContext?: LooseRecord;
  /** "CLASSIC" when absent. */
  skin?: Skin;
  /** "DEFAULT", the light one, when absent. */
  themeMode?: ThemeMode;
  /** With "CONVERSATION" the messenger is one conversation, without a home screen. */
  scope?: MessengerScope;
  /** Where the messenger opens. The home screen when absent. */
  landingScreen?: LandingScreen;
  disableAttachment?: boolean;
  disableAnalytics?: boolean;
  isCobrowsingEnabled?: boolean;
  /** Goes with every request, for the server's push messages. */
  deviceId?: string;
  pushAppId?: string;
  /** A native app presents the messenger, so that it can be opened anew without loading the app's code again. */
  native?: boolean;
}

/** The settings as the client keeps them: a native host's record comes unchecked, and any field passes through. */
export interface ChatSettings extends Partial<Omit<TakeOffSettings, 'user'>>, LooseRecord {
  user?: HostUser;
  /** Set by the client alone: which events the take-off reports. */
  takeOffType?: string;
}

/** A condition: a test of one field against values, or a group of further conditions. */
export interface VisibilityFilter extends LooseRecord {
  /** A process-wide number, given when the filter is built. */
  id?: number;
  field?: string;
  filterType?: string;
  values?: unknown[];
  /** The members of a group. */
  filters?: VisibilityFilter[];
  details?: VisibilityFilterDetails;
}

export interface VisibilityFilterDetails extends LooseRecord {
  noOfAgentsAvailable?: number;
  numberOfPendingCases?: number;
  timeToBusinessHours?: number;
  dependentFilter?: VisibilityFilter;
  valueAdditional?: {isJsRegex?: boolean; valueType?: string};
}

export interface VisibilityRule extends LooseRecord {
  filters?: VisibilityFilter[];
}

export interface MaskingRule extends LooseRecord {
  id?: string;
  regex?: string;
  maskWith?: string;
}

/** The server's description of one application, exactly as it was sent. */
export interface ApplicationConfigRecord extends LooseRecord {
  id?: string;
  name?: string;
  partnerId?: number | string;
  accountUserId?: number | string;
  workQueueId?: number | string;
  chatUrl?: string;
  uploadPolicy?: string;
  cards?: LooseRecord[];
  cardConfigs?: ({cards?: LooseRecord[]} & LooseRecord)[];
  otherConfigs?: OtherConfigs;
  mobileConfigs?: {
    fonts?: LooseRecord;
    fontScalingEnabled?: boolean;
    isInputBoxFloating?: boolean;
    submitOnReturn?: boolean;
    disableInAppNotifications?: boolean;
    sentryEnabled?: boolean;
  } & LooseRecord;
  visibilityConfig?: {filter?: VisibilityRule};
  noDisplayConfig?: {filter?: VisibilityRule};
  triggerAnimationConfig?: {filter?: VisibilityRule};
  defaultLocale?: string;
  supportedLocales?: string[];
  callConfiguration?: {audioConfig?: LooseRecord; videoConfig?: LooseRecord; accountId?: string};
  audioChatConfiguration?: LooseRecord;
  videoChatConfiguration?: LooseRecord;
  videoChatProviderAccountId?: string;
  autoExpireUserSessionTimeInMinutes?: number;
  maximumContentLength?: number;
  attachmentTypes?: string[];
  maxAttachmentCount?: number;
  maskingConfigs?: MaskingRule[];
  coBrowsingConfigV2?: {agentScreenShareConfig?: {enabled?: boolean}} & LooseRecord;
  /** The voice in which messages are read aloud. */
  speechProfileId?: string;
  messageFeedbackConfig?: {enabled?: boolean; formId?: string};
  eventMessagesConfig?: unknown;
  gwConfig?: {appId?: string; hostName?: string} & LooseRecord;
  persistentMenuConfig?: LooseRecord;
}
