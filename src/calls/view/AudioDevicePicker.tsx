/*
 * Lets the user choose where the sound of a call goes, with a round button that carries the icon
 * of the current device and a bottom sheet that lists the available ones. Both find their icon in
 * one table keyed by device type, with fallbacks for types the table lacks. The choice itself is
 * kept by the parent, which passes the devices and the selected one in, and gets a pressed row
 * back through onSelect. An effect turns changes of isShown into calls on the sheet, and the sheet
 * reports through onDismiss when it has gone.
 */
import {type RefObject, useEffect, useRef} from 'react';
import {View} from 'react-native';
import {namesOf} from '../../core/utils/names';
import type {ChimeAudioDevice} from '../../platform/host/hostModuleTypes';
import {BottomSheet} from '../../shell/sheets/BottomSheet';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {Icon} from '../../ui-foundation/icons/Icon';
import type {IconName} from '../../ui-foundation/icons/names';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import type {IntlFormatter, MessageDescriptor} from '../../ui-foundation/intl/types';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {TickIcon} from '../../ui-foundation/kit/motion/TickIcon';
import type {BottomSheetHandle} from '../../ui-foundation/kit/overlays/BaseBottomSheet';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';

const messages = defineMessages({
  audioSelectorHeaderLabel: 'Audio Options',
  earPieceLabel: 'Headset',
  wiredHeadsetLabel: 'Wired Headset',
  speakerLabel: 'Speaker',
  blueToothLabel: 'Bluetooth',
  unknownDeviceLabel: 'Unknown',
});

/** Where the sound of a call can go. The label is the device's own. */
export type CallAudioDevice = Pick<ChimeAudioDevice, 'type'> &
  Partial<ChimeAudioDevice> & {
    /** For a type that is not listed here. */
    icon?: IconName;
  };

/**
 * While nothing is selected no row is ticked, and InCallLayout leaves out the button that opens
 * the list.
 */
export interface CallAudioDevices {
  available: readonly CallAudioDevice[];
  selected?: CallAudioDevice;
  onSelect: (device: CallAudioDevice) => void;
}

/**
 * Two type names share each of these entries, so EARPIECE and HANDSET get the same icon and text.
 */
const earpiece = {icon: 'solidvolume', text: messages.earPieceLabel} as const;
const speaker = {icon: 'solidaudio', text: messages.speakerLabel} as const;

/** The providers have names of their own for the phone's earpiece and its speaker. */
export const AUDIO_DEVICE_TYPES = namesOf(
  'EARPIECE',
  'HANDSET',
  'SPEAKER_PHONE',
  'BUILTIN_SPEAKER',
  'WIRED_HEADSET',
  'BLUETOOTH',
);

/**
 * The key is a plain string and not the union of the listed names, so a type from a provider that
 * is not listed can be looked up too and simply finds nothing.
 */
const DEVICES = new Map<string, {icon: IconName; text: MessageDescriptor}>([
  [AUDIO_DEVICE_TYPES.EARPIECE, earpiece],
  [AUDIO_DEVICE_TYPES.HANDSET, earpiece],
  [AUDIO_DEVICE_TYPES.SPEAKER_PHONE, speaker],
  [AUDIO_DEVICE_TYPES.BUILTIN_SPEAKER, speaker],
  [AUDIO_DEVICE_TYPES.WIRED_HEADSET, {icon: 'earphones', text: messages.wiredHeadsetLabel}],
  [AUDIO_DEVICE_TYPES.BLUETOOTH, {icon: 'bluetooth', text: messages.blueToothLabel}],
]);

/**
 * The table goes before the device's own icon: a BLUETOOTH device shows 'bluetooth' whatever icon
 * it brings. An unlisted type shows its own icon, or 'solidvolume' if it has none.
 */
const iconOf = ({type, icon}: CallAudioDevice): IconName => DEVICES.get(type)?.icon ?? icon ?? earpiece.icon;

/**
 * A listed type gets the translated text, and its own label is ignored. For an unlisted type the
 * label counts, and "||" rather than "??" makes an empty label fall through as well: 'Desk' stays
 * 'Desk', while '' or a missing label gives 'Unknown'.
 */
export function getAudioDeviceType({type, label}: CallAudioDevice, {formatMessage}: IntlFormatter): string {
  const text = DEVICES.get(type)?.text;
  return text ? formatMessage(text) : label || formatMessage(messages.unknownDeviceLabel);
}

/**
 * Compares by value, so a device still matches after the provider has built new objects for its
 * list. Two missing devices count as the same, and a device never equals a missing one as long as
 * its type is set.
 */
export const isSameDevice = (one: CallAudioDevice | undefined, other: CallAudioDevice | undefined): boolean =>
  one?.type === other?.type && one?.label === other?.label;

/**
 * The audio button is placed to the left of the minimise button: that one ends 24 + 38 = 62 from
 * the right edge and this one begins at 72, which leaves a gap of 10. Change the two positions
 * together.
 */
const styles = StyleSheet.generate(({colors, metrics, textTypes}) => ({
  handle: {
    alignSelf: 'center',
    width: 44,
    height: 6,
    borderRadius: 4,
    marginVertical: 4,
    backgroundColor: colors.borderGray,
  },
  header: {
    minHeight: 46,
    paddingHorizontal: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 1,
    borderBottomColor: colors.borderGray,
  },
  title: {...textTypes.title_bold, color: colors.textPrimary, textAlign: 'center'},
  row: {
    minHeight: 60,
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: 16,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.borderGray,
  },
  icon: {marginLeft: 3, marginRight: 15},
  label: {...textTypes.body_bold, color: colors.textPrimary, flex: 1, textAlign: 'left'},
  button: {
    position: 'absolute',
    top: metrics.navBarTopPadding + 48,
    right: 72,
    width: 44,
    height: 44,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.2)',
  },
}));

const variables = StyleSheet.generateVariables(({colors}) => ({
  iconColor: colors.iconAction,
  white: colors.textWhite,
}));

interface AudioDeviceSelectorActionProps {
  device: CallAudioDevice;
  onPress: () => void;
  /**
   * Owned by the parent, which needs it to bring the accessibility focus back here once the list
   * has closed.
   */
  buttonRef: RefObject<View | null>;
}

/** Shows where the sound goes, and opens the list. */
export function AudioDeviceSelectorAction({device, onPress, buttonRef}: AudioDeviceSelectorActionProps) {
  const {formatMessage} = useIntl();
  return (
    <Accessibility.Button
      ref={buttonRef}
      borderless
      throttleDuration={500}
      style={styles.button}
      onPress={onPress}
      accessibilityConfig={{accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_selectAudioDevice)}}
    >
      <Icon name={iconOf(device)} size={20} color={variables.white} />
    </Accessibility.Button>
  );
}

interface AudioDevicePickerProps {
  devices: CallAudioDevices;
  /** The device's name in the list; that of its type when left out. */
  labelOf?: (device: CallAudioDevice, intl: IntlFormatter) => string;
  /**
   * A wish, not the state of the sheet, which can also close by itself. The parent has to set this
   * to false in onDismiss, or the next true would be no change and the effect below would not run.
   */
  isShown: boolean;
  onBackKey: () => void;
  /** The sheet has gone, whatever closed it. */
  onDismiss: () => void;
}

export function AudioDevicePicker({
  devices: {available, selected, onSelect},
  labelOf = getAudioDeviceType,
  isShown,
  onBackKey,
  onDismiss,
}: AudioDevicePickerProps) {
  const intl = useIntl();
  const sheet = useRef<BottomSheetHandle>(null);
  // Keeps the first run of the effect from hiding a sheet that was never shown. Mounted with false
  // it does nothing, a change to true shows the sheet, and a change back to false hides it.
  const wasShown = useRef(false);

  useEffect(() => {
    if (isShown) sheet.current?.show();
    else if (wasShown.current) sheet.current?.hide();
    // Has to come after the comparison above, which needs the value of the run before.
    wasShown.current = isShown;
  }, [isShown]);

  // The key joins the same two fields that isSameDevice compares, so the list must not hold two
  // devices with equal type and label: their keys would clash and both would be ticked.
  return (
    <BottomSheet ref={sheet} onBackKey={onBackKey} onCloseFinish={onDismiss}>
      <View style={styles.handle} />
      <View style={styles.header}>
        <Accessibility.Text style={styles.title} accessibilityConfig={{accessibilityRole: 'header'}}>
          {intl.formatMessage(messages.audioSelectorHeaderLabel)}
        </Accessibility.Text>
      </View>
      {available.map(device => (
        <AudioDeviceRow
          key={`${device.type} ${device.label}`}
          item={device}
          label={labelOf(device, intl)}
          isSelected={isSameDevice(device, selected)}
          onSelect={onSelect}
        />
      ))}
    </BottomSheet>
  );
}

interface AudioDeviceRowProps extends Pick<CallAudioDevices, 'onSelect'> {
  item: CallAudioDevice;
  label: string;
  isSelected: boolean;
}

/**
 * A press hands over the whole device, even if it is selected already. The row does not tick
 * itself: the tick moves when the parent passes another selected device. Screen readers learn of
 * the choice from the accessibility state.
 */
function AudioDeviceRow({item, label, isSelected, onSelect}: AudioDeviceRowProps) {
  return (
    <Accessibility.Button
      style={styles.row}
      onPress={() => onSelect(item)}
      accessibilityConfig={{accessibilityLabel: label, accessibilityState: {selected: isSelected}}}
    >
      <Icon name={iconOf(item)} size={16} color={variables.iconColor} style={styles.icon} />
      <Accessibility.Text style={styles.label}>{label}</Accessibility.Text>
      {isSelected && <TickIcon />}
    </Accessibility.Button>
  );
}
