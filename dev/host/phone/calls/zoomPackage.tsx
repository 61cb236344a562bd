/*
 * Presents the shared line in the shape of the Zoom video package: a provider, a hook, a view, a
 * user class and a handle. Operations on the handle go to the line and answer with a result
 * string, while line events are translated by `describe` and passed to the listeners of the
 * matching name. People are handed out as plain records, and what may change about them is asked
 * of the line by id. The provider renders again at each line event.
 */
import {createContext, type ReactNode, useContext, useEffect, useReducer} from 'react';
import {View} from 'react-native';
import type {
  ZoomConfig,
  ZoomHandle,
  ZoomJoinSettings,
  ZoomSdk,
  ZoomUserRecord,
} from '../../../../src/calls/zoom/sdk';
import {meetingIdOf} from '../../../server/world/meetings';
import {LinePicture} from './LinePicture';
import {type LineEvent, type LinePerson, line} from './line';

const SUCCESS = 'ZoomVideoSDKError_Success';
/**
 * Stands for each failure alike, whether the line refused, nobody was connected or the browser
 * gave no device.
 */
const REFUSED = 'ZoomVideoSDKError_Permission_RECORD';

const EVENTS = [
  'onSessionJoin',
  'onSessionLeave',
  'onUserVideoStatusChanged',
  'onUserAudioStatusChanged',
  'onUserActiveAudioChanged',
  'onUserJoin',
  'onUserLeave',
  'onUserNameChanged',
  'onUserVideoNetworkStatusChanged',
  'onRequireSystemPermission',
  'onError',
];

const inItsOwnTurn = () => new Promise(resolve => setTimeout(resolve));

async function answerOf(operation: Promise<void>): Promise<string> {
  // Both outcomes are handled before the wait below, so a quick failure is not reported as an
  // unhandled rejection. The caller gets a string and no exception, and has to compare it.
  const answer = operation.then(
    () => SUCCESS,
    () => REFUSED,
  );
  await inItsOwnTurn();
  return answer;
}

const toRecord = ({id, name}: LinePerson): ZoomUserRecord => ({userId: id, userName: name, customUserId: ''});

/**
 * Kept from the last join that the line accepted, for `getSessionID`.
 */
let sessionName = '';

class ZoomVideoSdkUser implements ZoomUserRecord {
  readonly userId: string;
  readonly userName: string;
  readonly customUserId?: string;
  /**
   * Asked of the line at each call, so a user object that was fetched earlier still gives the
   * present state.
   */
  readonly audioStatus = {isMuted: async () => this.ask(({isMuted}) => isMuted)};
  readonly videoStatus = {isOn: async () => this.ask(({isVideoOn}) => isVideoOn)};

  constructor(record: ZoomUserRecord) {
    this.userId = record.userId;
    this.userName = record.userName;
    this.customUserId = record.customUserId;
  }

  private async ask(read: (person: LinePerson) => boolean): Promise<boolean> {
    await inItsOwnTurn();
    const person = line.find(this.userId);
    // Ids are new for each connection, so a user object from an earlier call, or of somebody who
    // has left, ends here.
    if (!person) throw new Error('There is no such user');
    return read(person);
  }
}

const describe = ({type, people, error}: LineEvent): [name: string, payload: object] => {
  const users = people.map(toRecord);
  // Read when the event is delivered, not when it was made: somebody who has left is already
  // missing, and somebody who has joined is included.
  const remoteUsers = line.others().map(toRecord);
  switch (type) {
    case 'connected':
      return ['onSessionJoin', {mySelf: users[0]}];
    case 'ended':
      return ['onSessionLeave', {}];
    case 'joined':
      return ['onUserJoin', {joinedUsers: users, remoteUsers}];
    case 'left':
      return ['onUserLeave', {leftUsers: users, remoteUsers}];
    case 'sound':
      return ['onUserAudioStatusChanged', {changedUsers: users}];
    case 'picture':
      return ['onUserVideoStatusChanged', {changedUsers: users}];
    default:
      // The line's error text becomes `errorType`.
      return ['onError', {errorType: error}];
  }
};

const handle = {
  session: {
    async getMySelf() {
      await inItsOwnTurn();
      const me = line.me();
      if (!me) throw new Error('There is no session');
      return new ZoomVideoSdkUser(toRecord(me));
    },
    async getRemoteUsers() {
      await inItsOwnTurn();
      return line.others().map(person => new ZoomVideoSdkUser(toRecord(person)));
    },
    async getSessionID() {
      await inItsOwnTurn();
      return meetingIdOf(sessionName);
    },
  },
  audioHelper: {
    muteAudio: () => answerOf(line.setMuted(true)),
    unmuteAudio: () => answerOf(line.setMuted(false)),
    // The line is set while the argument is evaluated, and only the answer comes later.
    setSpeaker: (isOn: boolean) => answerOf(Promise.resolve(line.setSpeaker(isOn))),
    getSpeakerStatus: async () => line.isSpeakerOn(),
    canSwitchSpeaker: async () => true,
  },
  videoHelper: {
    startVideo: () => answerOf(line.setVideoOn(true)),
    stopVideo: () => answerOf(line.setVideoOn(false)),
    switchCamera: () => answerOf(line.switchCamera()),
  },
  addListener(type: string, listener: (payload: never) => void) {
    // Each listener has a subscription of its own, hears all line events and lets through those of
    // its name. `remove` ends just that one.
    const remove = line.subscribe(event => {
      const [name, payload] = describe(event);
      if (name === type) listener(payload as never);
    });
    return {remove};
  },
  async joinSession(settings: ZoomJoinSettings) {
    await inItsOwnTurn();
    try {
      // Returns before anybody is connected. Success is told later by onSessionJoin.
      line.connect(settings.userName);
      // Stands after `connect`, so a join that fails leaves the name of the running session as it
      // was.
      sessionName = settings.sessionName;
    } catch {
      // `connect` throws when a call is there or on its way. The caller learns of it through
      // onError, as the promise itself does not reject.
      line.controls.fail('ZoomVideoSDKError_Session_Already_In_Progress');
    }
  },
  leaveSession: () => line.end(),
} satisfies ZoomHandle;

const HandleContext = createContext<ZoomHandle>({});

function ZoomVideoSdkProvider({children}: {config: ZoomConfig; children: ReactNode}) {
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  useEffect(() => line.subscribe(redraw), []);
  // The copy is a new object at each render, which makes React render all users of the context
  // again. With `handle` itself they would miss changes on the line.
  return <HandleContext value={{...handle}}>{children}</HandleContext>;
}

const ZoomView: ZoomSdk['ZoomView'] = ({userId, style}) => (
  <View style={style}>
    <LinePicture personId={userId} />
  </View>
);

/** The package of the provider ZOOM, as far as the messenger knows it, and as awkward. */
export const zoomPackage: ZoomSdk = {
  ZoomVideoSdkProvider,
  // Outside the provider this gives the empty handle, so its parts are undefined there.
  useZoom: () => useContext(HandleContext),
  ZoomView,
  ZoomVideoSdkUser,
  EventType: Object.fromEntries(EVENTS.map(name => [name, name])),
  VideoAspect: {Original: 'original', FullFilled: 'full', LetterBox: 'letter_box', PanAndScan: 'pan'},
};
