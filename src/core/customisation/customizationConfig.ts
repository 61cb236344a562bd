import {asList} from '../utils/objects';
import type {OtherConfigs} from './schema';

type Reader<Value> = (config: OtherConfigs | undefined) => Value;

const read =
  <Value>(pick: (config: OtherConfigs) => Value): Reader<Value | undefined> =>
  config =>
    config ? pick(config) : undefined;

const isOn =
  (pick: (config: OtherConfigs) => unknown): Reader<boolean> =>
  config =>
    Boolean(config && pick(config));

/** The one reader of what a brand has configured: every getter takes the application's `otherConfigs`. */
export const CustomizationConfig = {
  getTheme: read(config => config.theme),
  getIcons: read(config => config.settings?.icons),
  getExternalLocaleData: read(config => config.settings?.externalLocaleData),
  getUserPreferences: read(config => config.userPreferences),
  getLogoutScreen: read(config => config.logoutScreen),

  hour12Enabled: isOn(config => config.settings?.hour12),
  isQuillmarAnalyticsEnabled: isOn(config => config.settings?.analyticsEnabled),
  getDelayInitializePoller: isOn(config => config.settings?.delayInitializePoller),
  isCreateCaseEnabled: isOn(config => config.settings?.createCase),
  getDisableManualNewConversation: isOn(config => config.disableManualNewConversation),

  getMaximumOpenConversations: read(config => config.allScreens?.maximumOpenConversations),
  getNewConversationButton: read(config => config.allScreens?.newConversationButton),
  shouldShowAgentInitial: isOn(config => config.allScreens?.showAgentInitial),
  shouldShowSenderNameInAllScreens: isOn(config => config.allScreens?.showSenderName),
  isHeaderIconsOrderReversed: isOn(config => config.allScreens?.reverseHeaderIcons),
  getAllScreenActionsToShowByVariant: read(config => config.allScreens?.actions),
  getAllScreenUpfrontActions: read(config => config.allScreens?.upfrontActions),

  getHomeScreenActionsToShowByVariant: read(config => config.homeScreen?.actions),
  getHomeScreenUpfrontActions: read(config => config.homeScreen?.upfrontActions),

  shouldShowAvatar: isOn(config => config.conversationScreen?.showAvatar),
  shouldShowSenderNameInConversationScreen: isOn(config => config.conversationScreen?.showSenderName),
  conversationTagsEnabled: isOn(config => config.conversationScreen?.showCaseTags),
  showCaseNumberEnabled: isOn(config => config.conversationScreen?.showCaseNumber),
  shouldHideOnDisableManualResponse: isOn(
    config => config.conversationScreen?.hideInputWhenManualResponseDisabled,
  ),
  getChatMessageComposerActions: read(config => asList(config.conversationScreen?.composerActions)),
  /** 0 is no limit, as it is for conversations. */
  getChatMessageComposerMaxCharacters: read(
    config => config.conversationScreen?.composerMaxCharacters || undefined,
  ),
  getWaitTimeConfig: read(config => config.conversationScreen?.waitTime),
  getActionsToShowByVariant: read(config => config.conversationScreen?.actions),
  getConversationScreenUpfrontActions: read(config => config.conversationScreen?.upfrontActions),
  getDefaultMessages: read(config => config.conversationScreen?.defaultMessages),
  getContactDetailsMessage: read(config => config.conversationScreen?.contactDetailsMessage),
};
