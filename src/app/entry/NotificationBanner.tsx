/*
 * Turns the JSON text in a host's notification into a banner, or into nothing if the text yields
 * no title.
 */
import {safelyParseJSON} from '../../core/utils/json';
import {toPlainRecord} from '../../core/utils/objects';
import {Whisper} from '../../ui-foundation/kit/overlays/InAppBanner';

interface HostNotification {
  /** JSON text. */
  data?: string;
}

/**
 * The cast to this type checks nothing at run time, so each field is optional.
 */
interface BannerContent {
  title?: string;
  description?: string;
  imageURI?: string;
}

/** Presented by the host to show a notification outside the messenger. */
export function NotificationBanner({notification}: {notification?: HostNotification}) {
  const {title, description, imageURI} = toPlainRecord(
    safelyParseJSON<unknown>(notification?.data ?? ''),
  ) as BannerContent;
  // A description or picture without a title isn't shown.
  return title ? <Whisper show title={title} description={description} imageURI={imageURI} /> : null;
}
