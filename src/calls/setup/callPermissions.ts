/*
 * Works out which permissions the running call needs, has the user asked for them when the hook
 * mounts, and keeps the outcome as state. Until the request settles there is neither a grant nor
 * an error; a refusal is both kept for the caller and logged.
 */
import {useEffect, useState} from 'react';
import {
  getAndroidPermissions,
  getCameraPermission,
  getIOSPermissions,
  handlePermissions,
} from '../../media/permissions';
import {platform} from '../../platform/platform';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {useRunningCall} from '../host/runningCall';
import {useApiErrorLogger} from '../log/videoLoggers';

export const getMicPermission = (): string =>
  platform.isIOS ? getIOSPermissions().MICROPHONE : getAndroidPermissions().RECORD_AUDIO;

/** Asks for the microphone, and for the camera when there will be pictures, once. */
export function useCallPermissions(onPressSettings: () => void) {
  const {isVideoCall} = useRunningCall();
  const logApiError = useApiErrorLogger();
  const latest = useLatest({intl: useIntl(), onPressSettings});
  const [isGranted, setGranted] = useState(false);
  const [error, setError] = useState<unknown>();

  useEffect(() => {
    const permissions = isVideoCall ? [getMicPermission(), getCameraPermission()] : [getMicPermission()];
    // Read through the ref, so that a new `intl` or settings callback on a later render does not
    // ask the user again.
    const {intl, onPressSettings} = latest.current;
    handlePermissions(permissions, intl, onPressSettings).then(
      () => setGranted(true),
      reason => {
        setError(reason);
        logApiError('Microphone and camera permission is not granted');
      },
    );
  }, [isVideoCall, latest, logApiError]);

  return {permissionsGranted: isGranted, permissionsError: error};
}
