import {useEffect, useState} from 'react';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import type {ConversationId} from '../../core/records';
import {screenReader} from '../../platform/accessibility/screenReader';
import type {BannerSlot} from '../../sync/banners/bannerSlot';
import {getBannerText} from '../../sync/banners/bannerText';
import type {NotificationData} from '../../sync/push/messengerNotification';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Whisper} from '../../ui-foundation/kit/overlays/InAppBanner';

/** The notification that is to be shown now, and how to put it away. */
export function useBanner<Notification extends NotificationData>(slot: BannerSlot<Notification>) {
  const [notification, setNotification] = useState<Notification>();
  const [seenId, setSeenId] = useState<ConversationId>();
  const hide = () => setNotification(undefined);

  useEffect(() => {
    const show = (next: Notification) => {
      setNotification(next);
      setSeenId(undefined);
    };
    return slot.mount({show, hide: () => setNotification(undefined), leave: setSeenId});
  }, [slot]);
  useEffect(() => {
    if (notification && !notification.title) {
      Logger.warn(LOG_GROUPS.IN_APP_NOTIFICATION, 'Title is mandatory in notification banner');
    }
  }, [notification]);

  const isOver = seenId !== undefined && notification?.cId === seenId;
  return {notification: notification?.title ? notification : undefined, isOver, hide};
}

interface Props {
  notification: NotificationData;
  /** It slides out now. */
  isOver?: boolean;
  /** To a screen reader. */
  isAnnounced?: boolean;
  onPress?: () => void;
  onSilent: () => void;
}

export function NotificationWhisper({notification, isOver, isAnnounced = true, onPress, onSilent}: Props) {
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
    if (isAnnounced) screenReader.announce(`${label} ${hint}`, {queue: true});
  }, [notification, label, hint]);

  return (
    <Whisper
      show
      title={title}
      description={description}
      imageURI={imageURI}
      creationTime={creationTime}
      onPress={onPress}
      onSilent={onSilent}
      duration={isOver ? 0 : undefined}
      accessibilityConfig={{accessible: true, accessibilityLabel: label, accessibilityHint: hint}}
    />
  );
}
