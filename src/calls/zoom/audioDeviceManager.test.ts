/*
 * Checks how the call's audio devices are chosen, compared and followed. The two tables exercise
 * functions that need no set-up; the two tests after them take a manager through following, once
 * with the host's module registered and once without it, which is what `createAudioDeviceManager`
 * decides by.
 */
import {afterEach, expect, test, vi} from 'vitest';
import {registerHostModules} from '../../platform/host/findHostModule.web';
import {emitHostEvent} from '../../platform/host/hostEvents.web';
import {
  type AudioDevicesNews,
  createAudioDeviceManager,
  didAudioDevicesChange,
  setHighPriorityDevice,
} from './audioDeviceManager';
import type {ZoomAudioHelper} from './zoomProvider';

afterEach(() => {
  vi.useRealTimers();
  // A module left registered would send the next test's manager down the host's path.
  registerHostModules({QLRAudioDevices: undefined});
});

const device = (type: string, label = 'Phone') => ({type, label});
const [ear, speaker] = [device('EARPIECE'), device('SPEAKER_PHONE')];
const [wire, buds] = [device('WIRED_HEADSET', 'Headphones'), device('BLUETOOTH', 'Fern (left) Buds')];

// In the last row the wired headset in use is missing from the list and no other headset is there,
// so the choice falls to the first device, the earpiece.
test.each([
  ['a headset that is plugged in', [ear, speaker, wire], speaker, wire],
  ['the headset that is in use, when there are two', [ear, wire, buds], buds, buds],
  ['what was in use, when no headset is there', [ear, speaker], speaker, speaker],
  ['the phone, when the headset has gone', [ear, speaker], wire, ear],
])('the sound goes to %s', (_, devices, current, chosen) => {
  expect(setHighPriorityDevice(devices, current)).toBe(chosen);
});

// In the second row both lists have two devices, so the length can't tell and the wired headset
// has to be found missing. The copy `{...ear}` in the third shows that devices are matched by
// content, not by identity.
test.each([
  ['one has come', [ear, wire], [ear], true],
  ['one has taken the place of another', [ear, wire], [ear, buds], true],
  ['they come in another order', [ear, wire], [wire, {...ear}], false],
  ['there was no list', [], undefined, true],
])('whether devices have changed when %s', (_, devices, before, hasChanged) => {
  expect(didAudioDevicesChange(devices, before)).toBe(hasChanged);
});

test('the host’s module tells of devices, also when they change while it is still being asked', async () => {
  const setupAudioDevice = vi.fn();
  let answer = (_: string[]) => {};
  const getAudioDevices = () => new Promise<string[]>(resolve => (answer = resolve));
  registerHostModules({
    QLRAudioDevices: {setupAudioDevice, getAudioDevices, getSelectedAudioDevice: async () => ''},
  });
  const manager = createAudioDeviceManager({} as ZoomAudioHelper);
  const news: AudioDevicesNews[] = [];
  const stop = manager.follow(one => news.push(one));
  await vi.waitFor(() => answer(['Phone (EARPIECE)']));
  emitHostEvent('QLRAudioDevices', 'onAudioDeviceChange', {
    selectedAudioDevice: 'Phone (EARPIECE)',
    availableAudioDeviceList: [
      'Phone (EARPIECE)',
      'Fern (left) Buds (BLUETOOTH)',
      'Aid (HEARING_AID)',
      'nonsense',
    ],
  });
  await Promise.resolve();
  const aid = {type: 'HEARING_AID', label: 'Aid', icon: 'bluetooth'};
  // One piece of news only: the event overtakes the first reading, which is then dropped. Of its
  // four texts three become devices, as "nonsense" has no type in brackets. The last pair of
  // brackets is the type, so "(left)" stays in the name, and a type not in the list gets the
  // bluetooth icon.
  expect(news).toEqual([{selectedAudioDevice: ear, availableAudioDeviceList: [ear, buds, aid]}]);
  await manager.setupAudioDevice(buds);
  expect(setupAudioDevice).toHaveBeenCalledWith('Fern (left) Buds (BLUETOOTH)');
  stop();
});

test('without it, earpiece and speaker are there as soon as the package can switch between them', async () => {
  vi.useFakeTimers();
  let canSwitch = false;
  const audioHelper = {canSwitchSpeaker: async () => canSwitch, getSpeakerStatus: async () => true};
  const news = vi.fn();
  const stop = createAudioDeviceManager(audioHelper as ZoomAudioHelper).follow(news);
  // The package is read at once and then every 3000 ms. The first 5000 ms hold the readings at 0
  // and 3000, both without news; the next 5000 hold those at 6000 and 9000, after switching has
  // become possible.
  await vi.advanceTimersByTimeAsync(5000);
  expect(news).not.toHaveBeenCalled();
  canSwitch = true;
  await vi.advanceTimersByTimeAsync(5000);
  expect(news).toHaveBeenCalledWith({
    selectedAudioDevice: {type: 'SPEAKER_PHONE'},
    availableAudioDeviceList: [{type: 'EARPIECE'}, {type: 'SPEAKER_PHONE'}],
  });
  stop();
});
