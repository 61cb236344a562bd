/*
 * Keeps the banner slot for notifications inside the app and fills in defaults before a
 * notification enters it.
 */
import type {ConversationId} from '../../core/records';
import type {NotificationData} from '../push/messengerNotification';
import {createBannerSlot} from './bannerSlot';

export interface InAppNotification extends NotificationData {
  /**
   * Runs when the user presses the banner.
   */
  onPress?: () => void;
}

export const inAppBanner = createBannerSlot<InAppNotification>();

/**
 * Only the fields named here reach the slot. Defaults stand in for undefined, not for null.
 */
export function showBanner({
  title = '',
  body = '',
  body_loc_key = '',
  body_loc_config = {},
  imageURI = '',
  creationTime = Date.now(),
  cId,
  onPress = () => {},
}: InAppNotification): void {
  inAppBanner.show({title, body, body_loc_key, body_loc_config, imageURI, creationTime, cId, onPress});
}

/** The user sees what it is about. */
export const leaveBanner = (conversationId: ConversationId): void => inAppBanner.leave(conversationId);

export const hideBanner = (): void => inAppBanner.hide();
