import {ApplicationConfig} from '../core/config/applicationConfig';
import {ChatSettings} from '../core/config/chatSettings';
import {LANDING_SCREENS, MESSENGER_SCOPES} from '../core/landingScreens';
import {isCaseId} from '../state/conversations/chatConversationSelectors';
import type {ChatInitialisation} from '../ui-foundation/contexts/ChatInitialisationContext';
import {currentClient} from './currentClient';

/** How the host opened the messenger: the type of its launch options. */
export const LAUNCH_TYPES = {NOTIFICATION: 'NOTIFICATION'} as const;

export const getScope = () => ChatSettings.getScope(currentClient.getAppSettings());

/** The messenger shows one conversation and nothing else. */
export const isConversationScope = (scope?: string): boolean =>
  [scope, getScope()].includes(MESSENGER_SCOPES.CONVERSATION);

export const getLandingScreen = () => ChatSettings.getLandingScreen(currentClient.getAppSettings());

/** What the host asks of this opening wins over the settings. */
const landsOn =
  (...screens: string[]) =>
  ({landingScreen}: ChatInitialisation = {}): boolean =>
    screens.includes(landingScreen || getLandingScreen() || '');

const {NEW_CONVERSATION, LAST_CONVERSATION, EXISTING_CONVERSATION, KNOWLEDGE_BASE_LIST} = LANDING_SCREENS;

export const isHomeLandingScreen = (): boolean => !getLandingScreen();
export const isExistingCaseLandingScreen = (): boolean => isCaseId(getLandingScreen());
export const isNewConversationLandingScreen = landsOn(NEW_CONVERSATION);
export const isLastConversationLandingScreen = landsOn(LAST_CONVERSATION);
export const isExistingConversationLandingScreen = landsOn(EXISTING_CONVERSATION);
export const isConversationLandingScreen = landsOn(
  NEW_CONVERSATION,
  LAST_CONVERSATION,
  EXISTING_CONVERSATION,
);
export const isKBLandingScreen = landsOn(KNOWLEDGE_BASE_LIST);

export const shouldDisableAnalytics = (): boolean =>
  Boolean(ChatSettings.getDisableAnalytics(currentClient.getAppSettings()));

/** The app wants no files, or nobody would take them. */
export const isAttachmentDisabled = (): boolean =>
  Boolean(ChatSettings.getDisableAttachment(currentClient.getAppSettings())) ||
  !ApplicationConfig.canUpload(currentClient.getApplicationConfig());
