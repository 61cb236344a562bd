/*
 * Connects a banner slot with the Whisper that draws it. useBanner registers the mounted component
 * as a place with the slot and returns what the slot shows at that place, and the caller spreads
 * the result into NotificationWhisper. That one builds the texts, announces them to a screen
 * reader and passes the callbacks on.
 */
import {useEffect, useState, useSyncExternalStore} from 'react';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import {screenReader} from '../../platform/accessibility/screenReader';
import type {BannerSlot, ShownBanner} from '../../sync/banners/bannerSlot';
import {getBannerText} from '../../sync/banners/bannerText';
import type {NotificationData} from '../../sync/push/messengerNotification';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Whisper} from '../../ui-foundation/kit/overlays/InAppBanner';

/** The notification that is to be shown here now. */
export function useBanner<Notification extends NotificationData>(slot: BannerSlot<Notification>) {
  // The empty object is this mount's identity. State keeps the same reference through all renders,
  // so the slot is asked about the place that was added.
  const [place] = useState(() => ({}));
  useEffect(() => slot.addPlace(place), [slot, place]);
  const banner = useSyncExternalStore(slot.subscribe, () => slot.getShownAt(place));
  const notification = banner?.notification;
  // In an effect, so that a missing title is logged once for each notification and not at each
  // render.
  useEffect(() => {
    if (notification && !notification.title) {
      Logger.warn(LOG_GROUPS.IN_APP_NOTIFICATION, 'Title is mandatory in notification banner');
    }
  }, [notification]);
  // An empty title counts as missing too: nothing is drawn then.
  return notification?.title ? banner : undefined;
}

interface Props extends ShownBanner<NotificationData> {
  /** To a screen reader. */
  isAnnounced?: boolean;
  onPress?: () => void;
  onLeave: () => void;
  onSilent: () => void;
}

export function NotificationWhisper({
  notification,
  since,
  hasMoved,
  isOver,
  isAnnounced = true,
  onPress,
  onLeave,
  onSilent,
}: Props) {
  const {formatMessage} = useIntl();
  const {title = '', imageURI, creationTime} = notification;
  const description = getBannerText(notification, formatMessage);
  const label = formatMessage(A11Y_MESSAGES.a11y_notificationReceived);
  const hint = formatMessage(A11Y_MESSAGES.a11y_notificationSummary, {
    senderName: title,
    message: description ?? '',
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: the same words can come twice
  useEffect(() => {
    // A banner that has moved here from another place is not announced a second time.
    if (isAnnounced && !hasMoved) screenReader.announce(`${label} ${hint}`, {queue: true});
  }, [notification, label, hint]);

  // Once the banner is over, a duration of 0 replaces the one that Whisper picks itself.
  return (
    <Whisper
      // One that slides out takes no next one along.
      key={since}
      show
      inPlaceSince={hasMoved ? since : undefined}
      title={title}
      description={description}
      imageURI={imageURI}
      creationTime={creationTime}
      onPress={onPress}
      onLeave={onLeave}
      onSilent={onSilent}
      duration={isOver ? 0 : undefined}
      accessibilityConfig={{accessible: true, accessibilityLabel: label, accessibilityHint: hint}}
    />
  );
}
