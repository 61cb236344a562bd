import type {LooseRecord} from '../state/records';
import type {OtherConfigs} from './customisation/schema';

export interface HostUser extends LooseRecord {
  id?: string;
  hash?: string;
}

/** What a host app hands to `takeOff`. */
export interface ChatSettings extends LooseRecord {
  appId?: string;
  locale?: string;
  environment?: string;
  environmentUrl?: string;
  user?: HostUser;
  customUser?: LooseRecord;
  userContext?: LooseRecord;
  clientContext?: LooseRecord;
  skin?: string;
  themeMode?: string;
  /** Set by the client alone: which events the take-off reports. */
  takeOffType?: string;
  native?: boolean;
  deviceId?: string;
  pushAppId?: string;
  isCobrowsingEnabled?: boolean;
  scope?: string;
  landingScreen?: string;
  disableAnalytics?: boolean;
  disableAttachment?: boolean;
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
  messageFeedbackConfig?: {enabled?: boolean; formId?: string};
  eventMessagesConfig?: unknown;
  gwConfig?: {appId?: string; hostName?: string} & LooseRecord;
  persistentMenuConfig?: LooseRecord;
}
