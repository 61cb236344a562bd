/*
 * Supplies three functions that report a change made with the call's controls. Each goes the same
 * way: tracking first, then a line in the customer log, then an announcement through the screen
 * reader in the current language. None of them checks the change itself, so they are to be called
 * after it has gone through, as `VideoCallView` does.
 */
import {useMemo} from 'react';
import {screenReader} from '../../platform/accessibility/screenReader';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import type {MessageDescriptor} from '../../ui-foundation/intl/types';
import type {DraggableViewState} from '../../ui-foundation/kit/overlays/draggableView';
import {useCustomerVideoLogger} from '../log/videoLoggers';
import {useTrackCallCameraStatus, useTrackCallFlipCamera, useTrackCallMuteState} from '../setup/trackCall';
import {CAMERA_VIEW, type CameraView} from './CallControls';

/** What follows each change that the user has made with the controls: analytics, a line in the log, an announcement. */
export function useControlReports(draggableViewState: DraggableViewState) {
  const logCustomer = useCustomerVideoLogger(draggableViewState);
  // The tracking functions and `intl` are looked up at the moment of a report. That keeps them out
  // of the memo's dependencies, so new ones on a later render neither rebuild the three functions
  // nor leave them with an old language.
  const latest = useLatest({
    trackMuteState: useTrackCallMuteState(),
    trackCameraStatus: useTrackCallCameraStatus(),
    trackFlipCamera: useTrackCallFlipCamera(),
    intl: useIntl(),
  });
  return useMemo(() => {
    const announce = (text: MessageDescriptor) =>
      screenReader.announce(latest.current.intl.formatMessage(text));
    return {
      reportMute(isMuted: boolean) {
        // The change comes from the call's own button and not from the system's call screen, hence
        // the fixed `false`.
        latest.current.trackMuteState({isMuted, fromCallKit: false});
        logCustomer(`User changed audio status to ${isMuted ? 'MUTE' : 'UNMUTE'}`);
        announce(isMuted ? A11Y_MESSAGES.a11y_audioTurnedOff : A11Y_MESSAGES.a11y_audioTurnedOn);
      },
      reportCamera(isCameraOn: boolean) {
        latest.current.trackCameraStatus({isCameraOn});
        logCustomer(`User changed Camera state changed to: ${isCameraOn ? 'ON' : 'OFF'}`);
        announce(isCameraOn ? A11Y_MESSAGES.a11y_videoTurnedOn : A11Y_MESSAGES.a11y_videoTurnedOff);
      },
      reportFlip(cameraView: CameraView) {
        latest.current.trackFlipCamera();
        logCustomer(`User flipped the camera view to ${cameraView}`);
        announce(
          cameraView === CAMERA_VIEW.BACK
            ? A11Y_MESSAGES.a11y_switchedToRear
            : A11Y_MESSAGES.a11y_switchedToFront,
        );
      },
    };
  }, [latest, logCustomer]);
}
