/*
 * Reads single fields of the application's description and keeps no state, so an answer depends
 * only on the record passed in. A missing record is allowed everywhere: the plain readers then
 * give undefined, canUpload gives false, and the readers of lists give what asList makes of
 * undefined.
 */
import type {ApplicationConfigRecord} from '../types';
import {asList} from '../utils/objects';

type Config = ApplicationConfigRecord | null | undefined;

/** The chat server takes files itself. Under any other policy nobody does. */
const UPLOADS_TO_SERVER = 'QLR';

/** Readers of the application's description. They give what the server sent and apply no defaults. */
export const ApplicationConfig = {
  getAppId: (config: Config) => config?.id,
  getAccountDisplayName: (config: Config) => config?.name,
  getParnterId: (config: Config) => config?.partnerId,
  getAccountUserId: (config: Config) => config?.accountUserId,
  getWorkQueueId: (config: Config) => config?.workQueueId,
  getCards: (config: Config) => config?.cards,
  getCustomizationConfig: (config: Config) => config?.otherConfigs,
  getMobileConfig: (config: Config) => config?.mobileConfigs,
  getVisibilityConfigFilter: (config: Config) => config?.visibilityConfig?.filter,
  getNoDisplayConfigFilter: (config: Config) => config?.noDisplayConfig?.filter,
  getTriggerAnimationConfigFilter: (config: Config) => config?.triggerAnimationConfig?.filter,
  getDefaultLocale: (config: Config) => config?.defaultLocale,
  getSupportedLocales: (config: Config) => asList(config?.supportedLocales),
  getCallConfiguration: (config: Config) => config?.callConfiguration,
  // The nested audioConfig wins when both are there; audioChatConfiguration is read only when the
  // nested one is missing or null. The video reader follows the same order.
  getAudioCallConfiguration: (config: Config) =>
    config?.callConfiguration?.audioConfig || config?.audioChatConfiguration,
  getVideoCallConfiguration: (config: Config) =>
    config?.callConfiguration?.videoConfig || config?.videoChatConfiguration,
  // Any falsy accountId, an empty text included, falls through to videoChatProviderAccountId,
  // which ?? would not do.
  getCallAccountId: (config: Config) =>
    config?.callConfiguration?.accountId || config?.videoChatProviderAccountId,
  // An exact comparison, so an absent policy or one in other letter case counts as no upload.
  canUpload: (config: Config) => config?.uploadPolicy === UPLOADS_TO_SERVER,
  getMaximumContentLength: (config: Config) => config?.maximumContentLength,
  getAttachmentTypes: (config: Config) => asList(config?.attachmentTypes),
  getMaxAttachmentCount: (config: Config) => config?.maxAttachmentCount,
  getAutoExpireUserSessionTimeInMinutes: (config: Config) => config?.autoExpireUserSessionTimeInMinutes,
  getMaskingConfigs: (config: Config) => config?.maskingConfigs,
  getCobrowsingConfig: (config: Config) => config?.coBrowsingConfigV2,
  getMessageFeedbackConfig: (config: Config) => config?.messageFeedbackConfig,
};
