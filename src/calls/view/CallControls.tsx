/*
 * Builds the bar of buttons at the bottom of a call and the round button that it is made of. The
 * props and the kind of the running call are first turned into a list of plain descriptions, and
 * the bar then draws a button and a caption for each. A description names a look instead of
 * colours, and the themed variables hold the colours for each look. The bar keeps no state: what
 * it shows comes from the props, and presses go straight to the handlers in them.
 */
import type {RefObject} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {UNSPOKEN} from '../../ui-foundation/a11y/settings';
import {Icon} from '../../ui-foundation/icons/Icon';
import {ICON_NAMES, type IconName} from '../../ui-foundation/icons/names';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import type {MessageDescriptor} from '../../ui-foundation/intl/types';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {getLegibleTextColor, getLuminance} from '../../ui-foundation/theme/colors';
import {APP_COLORS} from '../../ui-foundation/theme/palettes';
import {useRunningCall} from '../host/runningCall';

export const CAMERA_VIEW = {FRONT: 'FRONT', BACK: 'BACK'} as const;
export type CameraView = keyof typeof CAMERA_VIEW;

export const callControlMessages = defineMessages({
  audioOn: 'Mic On',
  audioOff: 'Mic Off',
  cameraOn: 'Camera On',
  cameraOff: 'Camera Off',
  switchCamera: 'Switch Camera',
  endCall: 'End Call',
  endVideoCall: 'End Video Call',
});

export interface CallControlsProps {
  isMuted: boolean;
  isVideoOn: boolean;
  onPressAudio: () => void;
  onPressVideo: () => void;
  onPressSwitchCamera: () => void;
  onPressDisconnect: () => void;
}

/**
 * The text serves twice, as the visible caption in the bar and as the label that the button gives
 * to screen readers.
 */
interface CallControl {
  name: IconName;
  text: MessageDescriptor;
  /** Whether the function is live; one button ends the call, another makes it small. */
  look: 'on' | 'off' | 'end' | 'shrink';
  /** Without one the control is there, but disabled. */
  onPress?: () => void;
}

const ICON = 16;
/**
 * Room for an icon of twice the size and 3 on either side: 2 * 16 + 6 = 38. The radius is half of
 * it, so the disc stays round if ICON changes.
 */
const DISC = 2 * ICON + 6;

/** The picture behind may be as light as the text. */
const LEGIBLE = {textShadowColor: 'rgba(0, 0, 0, 0.8)', textShadowRadius: 3};

const styles = StyleSheet.generate(({colors}) => ({
  bar: {
    flexDirection: 'row',
    justifyContent: 'space-evenly',
    width: '100%',
    paddingTop: 16,
    paddingBottom: 20,
    backgroundColor: colors.translucentColor,
  },
  control: {flex: 1, alignItems: 'center', marginHorizontal: 4},
  disc: {width: DISC, height: DISC, borderRadius: DISC / 2, alignItems: 'center', justifyContent: 'center'},
  caption: {
    fontSize: 11,
    textAlign: 'center',
    marginTop: 8,
    marginHorizontal: 8,
    color: colors.white,
    ...LEGIBLE,
  },
}));

/** The call is as dark in every theme, and so is what is switched off. */
const OFF = APP_COLORS.grey;
/** Above it a colour cannot be told from the white behind it. */
const LIGHTEST_ON_WHITE = 0.3;

const variables = StyleSheet.generateVariables(({colors, styles: theme}) => {
  const primary = String(theme.button.standard.primary?.backgroundColor);
  const {white, charcoal} = colors;
  // The 'on' icon lies on a white disc, so a light primary colour is replaced by charcoal: a
  // luminance of 0.5 is above 0.3 and gives charcoal, while 0.3 itself still keeps the primary
  // colour. In 'shrink' the primary colour is the disc, and the icon is chosen between white and
  // charcoal to be readable on it. Each key must match a value of look, since the button uses it
  // as an index.
  return {
    looks: {
      on: {icon: getLuminance(primary) > LIGHTEST_ON_WHITE ? charcoal : primary, disc: white},
      off: {icon: white, disc: OFF},
      end: {icon: white, disc: colors.cherry},
      shrink: {icon: getLegibleTextColor(primary, white, charcoal), disc: primary},
    },
  };
});

/** Each button shows what holds now; a press asks for the contrary. */
function buildCallControlActions(props: CallControlsProps, isVideoCall: boolean): CallControl[] {
  const {isMuted, isVideoOn, onPressAudio, onPressVideo, onPressSwitchCamera, onPressDisconnect} = props;
  const {audioOn, audioOff, cameraOn, cameraOff, switchCamera, endCall, endVideoCall} = callControlMessages;
  const microphone: CallControl = isMuted
    ? {name: ICON_NAMES.AUDIO_OFF, text: audioOff, look: 'off', onPress: onPressAudio}
    : {name: ICON_NAMES.AUDIO_ON, text: audioOn, look: 'on', onPress: onPressAudio};
  // Both cases give two controls, so the end button keeps its place when the camera goes on or
  // off. Without video there is no camera to switch, and the second control has no onPress, which
  // disables it.
  const camera: CallControl[] = isVideoOn
    ? [
        {name: ICON_NAMES.VIDEO_ON, text: cameraOn, look: 'on', onPress: onPressVideo},
        {name: 'solidcameraswitch', text: switchCamera, look: 'on', onPress: onPressSwitchCamera},
      ]
    : [
        {name: ICON_NAMES.VIDEO_OFF, text: cameraOff, look: 'off', onPress: onPressVideo},
        {name: 'solidcameraswitch', text: switchCamera, look: 'off'},
      ];
  const end = isVideoCall ? endVideoCall : endCall;
  // The bar uses the position as key, so the order matters. A video call has microphone, camera,
  // switch and end at 0 to 3; an audio call has only microphone and end, at 0 and 1.
  return [
    microphone,
    ...(isVideoCall ? camera : []),
    {name: ICON_NAMES.END_CALL, text: end, look: 'end', onPress: onPressDisconnect},
  ];
}

/**
 * The kind of call comes from the running call and not from the props, so this has to be rendered
 * where useRunningCall can supply one.
 */
export function VideoCallControls(props: CallControlsProps) {
  const {isVideoCall} = useRunningCall();
  return <CallControlBar actions={buildCallControlActions(props, isVideoCall)} />;
}

function CallControlBar({actions}: {actions: readonly CallControl[]}) {
  return (
    <View style={styles.bar}>
      {actions.map((control, index) => (
        // A control stays itself when its icon changes, and keeps the focus.
        // biome-ignore lint/suspicious/noArrayIndexKey: the controls of a call keep their places
        <View key={index} style={styles.control}>
          <CallControlButton {...control} />
          <Caption text={control.text} />
        </View>
      ))}
    </View>
  );
}

/**
 * Kept from screen readers because the button above it already speaks the same text.
 */
function Caption({text}: {text: MessageDescriptor}) {
  const {formatMessage} = useIntl();
  return (
    <Accessibility.Text style={styles.caption} accessibilityConfig={UNSPOKEN}>
      {formatMessage(text)}
    </Accessibility.Text>
  );
}

/**
 * The ref and the style are for a button that stands outside the bar, such as the one that
 * minimises the call.
 */
interface CallControlButtonProps extends CallControl {
  buttonRef?: RefObject<View | null>;
  style?: StyleProp<ViewStyle>;
}

export function CallControlButton({name, text, look, onPress, buttonRef, style}: CallControlButtonProps) {
  const {formatMessage} = useIntl();
  const {icon, disc} = variables.looks[look];
  // The passed style comes last and can override the disc. A missing onPress disables the button
  // and is also told to screen readers as the disabled state.
  return (
    <Accessibility.Button
      ref={buttonRef}
      style={[styles.disc, {backgroundColor: disc}, style]}
      disabled={!onPress}
      onPress={onPress}
      accessibilityConfig={{
        accessibilityLabel: formatMessage(text),
        accessibilityState: {disabled: !onPress},
      }}
    >
      <Icon name={name} size={ICON} color={icon} />
    </Accessibility.Button>
  );
}
