import {to} from '../../core/utils/to';
import {hostEvents} from '../../platform/host/hostEvents';
import {hostModules} from '../../platform/host/hostModules';
import type {AudioDevicesEvents, AudioDevicesModule} from '../../platform/host/hostModuleTypes';
import type {Unsubscribe} from '../../platform/listeners';
import type {IntlFormatter} from '../../ui-foundation/intl/types';
import {
  AUDIO_DEVICE_TYPES,
  type CallAudioDevice,
  getAudioDeviceType,
  isSameDevice,
} from '../view/AudioDevicePicker';
import type {ZoomAudioHelper} from './zoomProvider';

/** What is empty, or left out, has not changed. */
export interface AudioDevicesNews {
  selectedAudioDevice?: CallAudioDevice;
  availableAudioDeviceList?: readonly CallAudioDevice[];
}

export interface AudioDeviceManager {
  /** It may be followed while the call connects. */
  isReadyBeforeMeeting: boolean;
  /** Tells what is there, and of each change from then on. */
  follow(listener: (news: AudioDevicesNews) => void): Unsubscribe;
  /** Fails when the sound stays where it is. */
  setupAudioDevice(device: CallAudioDevice): Promise<unknown>;
}

const EARPIECE: CallAudioDevice = {type: AUDIO_DEVICE_TYPES.EARPIECE};
const SPEAKER: CallAudioDevice = {type: AUDIO_DEVICE_TYPES.SPEAKER_PHONE};
const BUILT_IN = [EARPIECE.type, SPEAKER.type];

export const isHeadset = ({type}: CallAudioDevice): boolean => !BUILT_IN.includes(type);

/** A device of the host's module is a text: its name, and its type in round brackets. */
function readDevice(text: string): CallAudioDevice | undefined {
  const [, label, type] = /^(.*?)\s*\((\w+)\)$/.exec(text) ?? [];
  if (!type) return undefined;
  // Every make of wireless headset may bring a type of its own.
  return Object.hasOwn(AUDIO_DEVICE_TYPES, type) ? {type, label} : {type, label, icon: 'bluetooth'};
}

const writeDevice = ({label = '', type}: CallAudioDevice) => `${label} (${type})`;

const readNews = (selected: unknown, available: unknown): AudioDevicesNews => ({
  selectedAudioDevice: readDevice(String(selected)),
  availableAudioDeviceList: Array.isArray(available)
    ? available.flatMap(text => readDevice(String(text)) ?? [])
    : [],
});

const ofHost = (module: Partial<AudioDevicesModule>): AudioDeviceManager => ({
  isReadyBeforeMeeting: true,
  follow(listener) {
    let isCurrent = true;
    const stop = hostEvents.subscribe<AudioDevicesEvents['onAudioDeviceChange']>(
      'QLRAudioDevices',
      'onAudioDeviceChange',
      news => {
        isCurrent = false;
        listener(readNews(news.selectedAudioDevice, news.availableAudioDeviceList));
      },
    );
    const read = async () => {
      const [selected] = await to((async () => module.getSelectedAudioDevice?.())());
      const [available] = await to((async () => module.getAudioDevices?.())());
      if (isCurrent) listener(readNews(selected, available));
    };
    void read();
    return () => {
      isCurrent = false;
      stop();
    };
  },
  setupAudioDevice: async device => module.setupAudioDevice?.(writeDevice(device)),
});

const PAUSE = 3000;

/** The provider's package knows the phone's earpiece and its speaker alone, and doesn't tell when a headset takes over. */
function ofPackage(audioHelper: ZoomAudioHelper): AudioDeviceManager {
  let choices = 0;
  return {
    // Asked too early, it can take an Android app down.
    isReadyBeforeMeeting: false,
    follow(listener) {
      let isGone = false;
      const read = async () => {
        const before = choices;
        const [canSwitch] = await to(audioHelper.canSwitchSpeaker());
        const [isSpeakerOn] = await to(audioHelper.getSpeakerStatus());
        if (isGone || !canSwitch || before !== choices) return;
        listener({
          availableAudioDeviceList: [EARPIECE, SPEAKER],
          selectedAudioDevice: isSpeakerOn ? SPEAKER : EARPIECE,
        });
      };
      void read();
      const timer = setInterval(read, PAUSE);
      return () => {
        isGone = true;
        clearInterval(timer);
      };
    },
    async setupAudioDevice(device) {
      choices += 1;
      await audioHelper.setSpeaker(isSameDevice(device, SPEAKER));
      choices += 1;
    },
  };
}

export const createAudioDeviceManager = (audioHelper: ZoomAudioHelper): AudioDeviceManager =>
  hostModules.QLRAudioDevices ? ofHost(hostModules.QLRAudioDevices) : ofPackage(audioHelper);

/** A headset without a wire goes by its name. */
export const getLabelForAudioDevice = (device: CallAudioDevice, intl: IntlFormatter): string =>
  (device.type === AUDIO_DEVICE_TYPES.BLUETOOTH && device.label) || getAudioDeviceType(device, intl);

/** Whoever plugs in a headset wants to hear the call in it. */
export function setHighPriorityDevice(
  devices: readonly CallAudioDevice[],
  current: CallAudioDevice | undefined,
): CallAudioDevice {
  const kept = devices.find(device => isSameDevice(device, current));
  return (kept && isHeadset(kept) ? kept : devices.find(isHeadset)) ?? kept ?? devices[0];
}

export const didAudioDevicesChange = (
  devices: readonly CallAudioDevice[] | undefined,
  before: readonly CallAudioDevice[] | undefined,
): boolean =>
  devices?.length !== before?.length ||
  Boolean(devices?.some(device => !before?.some(known => isSameDevice(known, device))));
