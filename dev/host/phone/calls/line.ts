import {createListeners} from '../../../../src/platform/listeners';
import {AGENT_IDS} from '../../../server/brand/people';
import {startSound} from './sound';

/** Somebody on the line. */
export interface LinePerson {
  id: string;
  /** The participant's id on the chat server. */
  name: string;
  /**
   * Starts as true for a new person, until a microphone is switched on.
   */
  isMuted: boolean;
  isVideoOn: boolean;
}

export interface LineEvent {
  type: 'connected' | 'ended' | 'joined' | 'left' | 'sound' | 'picture' | 'error';
  people: LinePerson[];
  /**
   * Set for events of type `error`, whose list of people is empty.
   */
  error?: string;
}

/** What a test, or the panel, does to a call. */
export interface LineControls {
  setAgentMicrophone: (isOn: boolean) => void;
  setAgentCamera: (isOn: boolean) => void;
  muteUser: () => void;
  agentLeaves: () => void;
  secondAgentJoins: () => void;
  /** Cuts everybody off, as a lost network does. */
  breakLine: () => void;
  /** The next `times` changes of microphone or camera are refused. */
  refuse: (times?: number) => void;
  fail: (error?: string) => void;
  /** What really happens: what the devices send, and how loud the agent hears the user. */
  state: () => {
    isConnected: boolean;
    isMicrophoneInUse: boolean;
    isCameraInUse: boolean;
    camera: string;
    heard: number;
    people: LinePerson[];
  };
}

const CONNECTING = 600;

/**
 * Not reset between calls, so somebody who connects again under the same name gets a new id.
 */
let personCount = 0;
const person = (name: string): LinePerson => {
  personCount += 1;
  return {id: `line-${personCount}`, name, isMuted: true, isVideoOn: false};
};

/**
 * One end is the user's real camera and microphone, on the other is an agent with a moving picture and a voice. Both
 * pretend packages speak over it.
 */
function createLine() {
  const events = createListeners<LineEvent>();
  // Undefined while nobody is connected, also during the delay of `connect`. The asynchronous
  // methods below check it again after waiting.
  let me: LinePerson | undefined;
  let others: LinePerson[] = [];
  let connecting: ReturnType<typeof setTimeout> | undefined;
  let microphone: MediaStreamTrack | undefined;
  let camera: MediaStreamTrack | undefined;
  // Counts down with each attempt: after `refuse(2)` two changes throw and the third goes on.
  let refusals = 0;
  const sound = startSound();

  /** Packages answer and tell in a turn of their own. */
  const tell = (type: LineEvent['type'], people: LinePerson[] = [], error?: string) =>
    void setTimeout(() => events.emit({type, people: people.map(one => ({...one})), error}));

  const refuseOrGoOn = () => {
    if (refusals === 0) return;
    refusals -= 1;
    throw new Error('Refused');
  };

  // Stopping the tracks releases the devices. Dropping the references alone would leave the
  // browser recording.
  const stopDevices = () => {
    microphone?.stop();
    camera?.stop();
    microphone = undefined;
    camera = undefined;
    sound.listenTo(undefined);
  };

  const end = () => {
    clearTimeout(connecting);
    // Has to be read before `me` is cleared. Ending a call that is still connecting, or none at
    // all, tells nobody.
    const wasThere = Boolean(me);
    connecting = undefined;
    me = undefined;
    others = [];
    stopDevices();
    sound.speak(false);
    if (wasThere) tell('ended');
  };

  const agentChanged = (
    agent: LinePerson | undefined,
    change: Partial<LinePerson>,
    type: 'sound' | 'picture',
  ) => {
    if (!agent) return;
    // Changes the object in `others` itself, so later lookups see it. The event gets a copy.
    Object.assign(agent, change);
    // One hum stands for all agents: it goes on as long as at least one of them is not muted.
    sound.speak(others.some(({isMuted}) => !isMuted));
    tell(type, [agent]);
  };

  const controls: LineControls = {
    setAgentMicrophone: isOn => agentChanged(others[0], {isMuted: !isOn}, 'sound'),
    setAgentCamera: isOn => agentChanged(others[0], {isVideoOn: isOn}, 'picture'),
    muteUser: () => void line.setMuted(true),
    agentLeaves() {
      const left = others.shift();
      sound.speak(others.some(({isMuted}) => !isMuted));
      if (left) tell('left', [left]);
    },
    secondAgentJoins() {
      // Joins muted, so the hum need not be looked at here.
      const agent = {...person(AGENT_IDS[1]), isVideoOn: true};
      others.push(agent);
      tell('joined', [agent]);
    },
    breakLine: end,
    refuse(times = 1) {
      refusals = times;
    },
    fail: (error = 'ZoomVideoSDKError_Internal_Error') => tell('error', [], error),
    state: () => ({
      isConnected: Boolean(me),
      isMicrophoneInUse: microphone?.readyState === 'live',
      isCameraInUse: camera?.readyState === 'live',
      camera: camera?.label ?? '',
      heard: sound.heard(),
      people: me ? [me, ...others] : [],
    }),
  };

  const line = {
    controls,
    subscribe: events.subscribe,
    me: () => me,
    others: () => others,
    find: (id: string | undefined) => [me, ...others].find(one => one?.id === id),
    cameraTrack: () => camera,
    heard: sound.heard,

    /** Fails when the user is on the line already. */
    connect(name: string) {
      // The timer counts too, so a second `connect` during the delay fails as it does during a
      // call.
      if (connecting || me) throw new Error('The user is on the line already');
      connecting = setTimeout(() => {
        connecting = undefined;
        me = person(name);
        // Set before the event is told, because listeners read the agent from `others` when they
        // hear `connected`.
        others = [{...person(AGENT_IDS[0]), isMuted: false, isVideoOn: true}];
        sound.speak(true);
        tell('connected', [me]);
      }, CONNECTING);
    },
    end,

    async setMuted(isMuted: boolean) {
      if (!me) throw new Error('There is nobody to hear');
      // Comes after the check for a connection, so a call that fails there uses up no refusal.
      refuseOrGoOn();
      if (isMuted) {
        microphone?.stop();
        microphone = undefined;
      } else {
        const stream = await navigator.mediaDevices.getUserMedia({audio: true});
        [microphone] = stream.getAudioTracks();
        // The call may have ended while the browser asked for permission. `end` could not stop a
        // track that had not come yet, so it is stopped here.
        if (!me) stopDevices();
      }
      // Passes undefined after muting, or after a call that ended meanwhile, which disconnects the
      // meter.
      sound.listenTo(microphone);
      if (!me) return;
      me.isMuted = isMuted;
      tell('sound', [me]);
    },

    async setVideoOn(isVideoOn: boolean, deviceId?: string) {
      if (!me) throw new Error('There is nobody to see');
      refuseOrGoOn();
      camera?.stop();
      camera = undefined;
      if (isVideoOn) {
        const video = deviceId ? {deviceId: {exact: deviceId}} : true;
        const stream = await navigator.mediaDevices.getUserMedia({video});
        [camera] = stream.getVideoTracks();
        // As with the microphone: a camera that arrives after the end of the call is switched off
        // at once.
        if (!me) stopDevices();
      }
      if (!me) return;
      me.isVideoOn = isVideoOn;
      tell('picture', [me]);
    },

    /** To the next one that the browser knows. */
    async switchCamera() {
      const devices = await navigator.mediaDevices.enumerateDevices();
      const cameras = devices.filter(({kind}) => kind === 'videoinput');
      // Gives -1 while the camera is off, so the first camera is chosen.
      const used = cameras.findIndex(({deviceId}) => deviceId === camera?.getSettings().deviceId);
      // With three cameras and the last in use, (2 + 1) % 3 = 0 goes back to the first. Without
      // cameras the id is undefined, and the browser is asked for whichever it has. A camera that
      // was off is on afterwards.
      await line.setVideoOn(true, cameras[(used + 1) % cameras.length]?.deviceId);
    },

    setSpeaker: sound.setSpeaker,
    isSpeakerOn: sound.isSpeakerOn,
  };
  return line;
}

/**
 * One line for the whole page: pictures, packages and controls have to share it to see the same
 * call.
 */
export const line = createLine();
