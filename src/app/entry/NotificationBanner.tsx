import {Whisper} from '../../ui-foundation/kit/InAppBanner';

interface HostNotification {
  /** JSON text. */
  data?: string;
}

interface BannerContent {
  title?: string;
  description?: string;
  imageURI?: string;
}

function parse(data = '{}'): BannerContent {
  try {
    return JSON.parse(data) ?? {};
  } catch {
    return {};
  }
}

/** Presented by the host to show a notification outside the messenger. */
export function NotificationBanner({notification}: {notification?: HostNotification}) {
  const {title, description, imageURI} = parse(notification?.data);
  return title ? <Whisper show title={title} description={description} imageURI={imageURI} /> : null;
}
