import {useEffect, useState} from 'react';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import {warnDeveloper} from '../../platform/warnDeveloper';
import {MessengerRootContainer, type MessengerRootContainerProps} from '../../shell/MessengerRootContainer';
import {MessengerClient} from '../client/MessengerClient';

/** So many milliseconds after the first view an app has called it, if it ever does. */
const TIME_TO_TAKE_OFF = 5000;
const TAKE_OFF_MISSING = 'QLRMessengerClient: The messenger is open, but waits for takeOff to be called';

/** The messenger for a host to draw, also before it has taken off. */
export function MessengerView(props: MessengerRootContainerProps) {
  // The views tell the client that they are on screen, so it has to be there.
  const [client] = useState(MessengerClient.getInstance);
  useEffect(() => {
    const timer = setTimeout(() => {
      if (client._didTakeOff) return;
      Logger.error(LOG_GROUPS.MESSENGER_SDK_METHODS, TAKE_OFF_MISSING);
      warnDeveloper(TAKE_OFF_MISSING);
    }, TIME_TO_TAKE_OFF);
    return () => clearTimeout(timer);
  }, [client]);
  return <MessengerRootContainer {...props} />;
}
