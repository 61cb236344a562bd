/*
 * Plays the native module for Chime calls on top of the shared line. Calls from the app become
 * operations on the line, and the line's events come back through `tell` as host events, with
 * people translated to attendees and video tiles. The line is subscribed to when a meeting starts
 * and let go when it has ended. Changes of microphone and camera wait for one another in a queue.
 */
import {createRoot, type Root} from 'react-dom/client';
import {emitHostEvent} from '../../../../src/platform/host/hostEvents.web';
import type {ChimeAudioDevice, ChimeModule} from '../../../../src/platform/host/hostModuleTypes';
import type {Unsubscribe} from '../../../../src/platform/listeners';
import {LinePicture} from './LinePicture';
import {type LineEvent, type LinePerson, line} from './line';

const HANDSET: ChimeAudioDevice = {type: 'HANDSET', label: 'Phone'};
const SPEAKER: ChimeAudioDevice = {type: 'BUILTIN_SPEAKER', label: 'Speaker'};
const HEADPHONES: ChimeAudioDevice = {type: 'BLUETOOTH', label: 'Fern Buds (left)'};
const DEVICES = [HANDSET, SPEAKER, HEADPHONES];

/** Sends the user's voice from the start, until it is told not to. */
const STARTS_LIVE = true;

const emit = (event: string, payload?: unknown) => emitHostEvent('QLRAmazonChime', event, payload);
/**
 * Callbacks run after the calling method has returned, as they would across a native bridge.
 */
const later = (run: () => void) => void setTimeout(run);

const toAttendee = ({id, name}: LinePerson) => ({attendeeId: id, externalUserId: name});

/** Pictures are numbered in the order in which they come. */
const tiles = new Map<string, number>();
/**
 * Counts on across meetings, and a number is not used twice: an agent with tile 1 who turns the
 * camera off and on again comes back as tile 2.
 */
let tileCount = 0;

/**
 * Compares what is known with what is wanted, so a repeated event with the same state emits
 * nothing.
 */
function showPicture({id, isVideoOn}: LinePerson): void {
  const known = tiles.get(id);
  const isLocal = id === line.me()?.id;
  if (isVideoOn && known === undefined) {
    tileCount += 1;
    tiles.set(id, tileCount);
    emit('OnAddVideoTile', {tileId: tileCount, isLocal});
  } else if (!isVideoOn && known !== undefined) {
    tiles.delete(id);
    emit('OnRemoveVideoTile', {tileId: known, isLocal});
  }
}

const join = (person: LinePerson) => {
  emit('OnAttendeesJoin', toAttendee(person));
  showPicture(person);
};

const tell: Record<LineEvent['type'], (event: LineEvent) => void> = {
  connected({people}) {
    // People start out muted on the line, so the voice has to be switched on as soon as there is a
    // connection.
    inTurn(() => line.setMuted(!STARTS_LIVE));
    emit('OnChimeLogEvent', {logLevel: 'INFO', logMessage: 'The audio client has started'});
    emit('OnMeetingStart');
    // The event carries only the user, so those who are there already are read from the line.
    for (const person of [...people, ...line.others()]) join(person);
  },
  ended() {
    tiles.clear();
    endMeeting?.();
    endMeeting = undefined;
    emit('OnMeetingEnd');
  },
  joined: ({people}) => people.forEach(join),
  left({people}) {
    for (const person of people) {
      // The event may still say that the camera is on. Forcing it off removes the tile before the
      // attendee leaves.
      showPicture({...person, isVideoOn: false});
      emit('OnAttendeesLeave', toAttendee(person));
    }
  },
  sound({people}) {
    for (const {id, isMuted} of people) emit(isMuted ? 'OnAttendeesMute' : 'OnAttendeesUnmute', id);
  },
  picture: ({people}) => people.forEach(showPicture),
  error: ({error}) => emit('OnError', {error}),
};

/** The module answers to nothing: what cannot be done is not done. */
let lastTurn: Promise<unknown> = Promise.resolve();
function inTurn(run: () => Promise<void>): void {
  // The catch comes after each step, so a refused change does not block those that follow.
  lastTurn = lastTurn.then(run).catch(() => {});
}

const drawn = new Map<number, Root>();
let device = HANDSET;
let endMeeting: Unsubscribe | undefined;

/** The app's own module for calls through Amazon Chime, over the same line as the package of ZOOM. */
export const chimeModule: ChimeModule = {
  startMeeting(_meeting, attendee) {
    try {
      // Subscribes before connecting, and only once: a second start during a call reaches
      // `connect`, which throws, and ends as OnError.
      endMeeting ??= line.subscribe(event => tell[event.type](event));
      line.connect((attendee as {id: string}).id);
    } catch (error) {
      later(() => emit('OnError', String(error)));
    }
  },
  stopMeeting: () => line.end(),
  setMute: isMuted => inTurn(() => line.setMuted(isMuted)),
  setCameraOn: isOn => inTurn(() => line.setVideoOn(isOn)),
  switchCamera: () => inTurn(() => line.switchCamera()),

  listAudioDevices: callback => later(() => callback(DEVICES)),
  setupAudioDevice(chosen, callback) {
    device = chosen;
    line.setSpeaker(chosen.type === SPEAKER.type);
    later(() => callback('YES'));
  },
  setupDefaultAudioDevice(callback) {
    device = HEADPHONES;
    later(() => callback('YES'));
  },
  getSelectedAudioDevice: callback => later(() => callback({...device})),

  bindVideoView(element, tileId) {
    // The map leads from person to tile, so it is searched backwards. An unknown tile gives
    // undefined, for which LinePicture shows nothing.
    const [personId] = [...tiles].find(([, id]) => id === tileId) ?? [];
    const root = createRoot(element as Element);
    drawn.set(tileId, root);
    root.render(<LinePicture personId={personId} />);
  },
  unbindVideoView(tileId) {
    const root = drawn.get(tileId);
    drawn.delete(tileId);
    // React does not take kindly to a root being unmounted while it renders, so this waits for a
    // later turn.
    later(() => root?.unmount());
  },
};
