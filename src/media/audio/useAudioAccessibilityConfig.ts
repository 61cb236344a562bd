/*
 * Builds the translated labels and disabled flags for a recording's controls and texts. A small
 * helper turns each message into settings, and the hook picks message and flag from the error,
 * mute, saving and outgoing values it is given.
 */
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {type AccessibilitySettings, UNSPOKEN} from '../../ui-foundation/a11y/settings';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import type {MessageDescriptor, MessageValues} from '../../ui-foundation/intl/types';

interface AudioAccessibility {
  isError: boolean;
  isMuted: boolean;
  isSaving: boolean;
  fileName?: string;
  /** Seconds. */
  duration?: number;
  /** The server doesn't have the message yet. */
  isOutgoing: boolean;
}

/** What a screen reader says about a recording and its controls. */
export function useAudioAccessibilityConfig({
  isError,
  isMuted,
  isSaving,
  fileName,
  duration,
  isOutgoing,
}: AudioAccessibility) {
  const {formatMessage} = useIntl();
  // With `disabled` undefined, accessibilityState is left out altogether, as for the file name and
  // the duration, which are not controls. An explicit false is still passed on.
  const says = (
    label: MessageDescriptor,
    disabled?: boolean,
    values?: MessageValues,
  ): AccessibilitySettings => ({
    accessibilityLabel: formatMessage(label, values),
    ...(disabled !== undefined && {accessibilityState: {disabled}}),
  });
  // An error disables play, pause and mute only. The download depends on saving and outgoing, the
  // slider on outgoing alone, so both remain usable for a recording that failed to play.
  const cannotPlay = isError || isOutgoing;
  return {
    playButtonAccessibilityConfig: says(A11Y_MESSAGES.a11y_playAudioButton, cannotPlay),
    pauseButtonAccessibilityConfig: says(A11Y_MESSAGES.a11y_pauseAudioButton, cannotPlay),
    muteButtonAccessibilityConfig: says(
      isMuted ? A11Y_MESSAGES.a11y_unmuteAudioButton : A11Y_MESSAGES.a11y_muteAudioButton,
      cannotPlay,
    ),
    downloadButtonAccessibilityConfig: says(A11Y_MESSAGES.a11y_downloadAudio, isSaving || isOutgoing),
    sliderAccessibilityConfig: says(A11Y_MESSAGES.a11y_audioSlider, isOutgoing),
    filenameAccessibilityConfig: fileName
      ? says(A11Y_MESSAGES.a11y_audioFileName, undefined, {fileName})
      : UNSPOKEN,
    durationAccessibilityConfig:
      duration === undefined
        ? says(A11Y_MESSAGES.a11y_audioDurationNotAvailable)
        : says(A11Y_MESSAGES.a11y_audioDuration, undefined, {duration}),
    audioIconAccessibilityConfig: UNSPOKEN as AccessibilitySettings,
  };
}
