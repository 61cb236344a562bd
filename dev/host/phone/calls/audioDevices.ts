import {emitHostEvent} from '../../../../src/platform/host/hostEvents.web';
import type {AudioDevicesModule} from '../../../../src/platform/host/hostModuleTypes';
import {line} from './line';

const SPEAKER = 'Phone (SPEAKER_PHONE)';
const EARPIECE = 'Phone (EARPIECE)';
const HEADSET = 'Fern Buds (BLUETOOTH)';

let devices = [EARPIECE, SPEAKER];
let selected = SPEAKER;

function setupAudioDevice(device: string): void {
  selected = device;
  line.setSpeaker(device === SPEAKER);
}

/** The app's own module, through which Zoom calls hear of headsets. */
export const audioDevices: AudioDevicesModule = {
  getAudioDevices: async () => devices,
  getSelectedAudioDevice: async () => selected,
  setupAudioDevice,
};

/** As when a phone finds the user's headset, or loses it. */
export function connectHeadset(isThere: boolean): void {
  devices = isThere ? [EARPIECE, SPEAKER, HEADSET] : [EARPIECE, SPEAKER];
  if (!devices.includes(selected)) setupAudioDevice(EARPIECE);
  emitHostEvent('QLRAudioDevices', 'onAudioDeviceChange', {
    selectedAudioDevice: selected,
    availableAudioDeviceList: devices,
  });
}
