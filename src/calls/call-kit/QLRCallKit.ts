/*
 * Passes calls on to the host's QLRCallKit module and evens out what differs between iOS and
 * Android: argument lists, operations meant for one system, and the phone account that an Android
 * user has to allow. Most operations go through native(), where a missing module or the wrong
 * system yields undefined instead of an error; a few reject on Android instead. Event
 * subscriptions sit in one map for the whole module, so all users of QLRCallKit share them.
 */
import type {LooseRecord} from '../../core/records';
import {hostEvents} from '../../platform/host/hostEvents';
import {hostModules} from '../../platform/host/hostModules';
import type {CallKitModule} from '../../platform/host/hostModuleTypes';
import type {Unsubscribe} from '../../platform/listeners';
import {platform} from '../../platform/platform';
import {ALERT_ACTION_TYPES, showAlert} from '../../ui-foundation/kit/overlays/AlertBox';

type Operation = keyof CallKitModule;
type Os = typeof platform.os;

export interface SetupOptions {
  ios?: LooseRecord & {appName?: string};
  android?: LooseRecord & PhoneAccountTexts & {additionalPermissions?: string[]};
}

export interface PhoneAccountTexts {
  alertTitle?: string;
  alertDescription?: string;
  cancelButton?: string;
  okButton?: string;
}

const bothSystems: readonly Os[] = ['ios', 'android'];

/** The host's operation of that name. It answers nothing without the module, and on a system that it is not for. */
const native =
  <Name extends Operation>(name: Name, systems = bothSystems) =>
  (...args: Parameters<CallKitModule[Name]>): ReturnType<CallKitModule[Name]> | undefined => {
    // Looked up at each call, so a module registered after this object was built is still found.
    // The function then runs detached, without the module as its `this`.
    const run = hostModules.QLRCallKit?.[name] as ((...given: unknown[]) => never) | undefined;
    return systems.includes(platform.os) ? run?.(...args) : undefined;
  };

const onIOS = <Name extends Operation>(name: Name) => native(name, ['ios']);
const onAndroid = <Name extends Operation>(name: Name) => native(name, ['android']);

/**
 * Being async, it turns the throw into a rejected promise, which callers can catch like any other
 * failure.
 */
const unsupported = async (name: string): Promise<never> => {
  throw new Error(`QLRCallKit.${name} was called from unsupported OS`);
};

/** Android shows calls only for an account that the user has allowed. */
const askForAccount = (texts: PhoneAccountTexts, open: () => void): Promise<true> =>
  new Promise((resolve, reject) => {
    // The promise settles only through one of the two buttons. Texts left out show as empty
    // strings.
    showAlert(texts.alertTitle ?? '', texts.alertDescription ?? '', [
      {
        title: texts.cancelButton ?? '',
        type: ALERT_ACTION_TYPES.CANCEL,
        onPress: () => reject(new Error('The user has refused')),
      },
      {
        title: texts.okButton ?? '',
        // True means that the user agreed and the opening was requested, not that the account is
        // allowed by now.
        onPress() {
          open();
          resolve(true);
        },
      },
    ]);
  });

const subscriptions = new Map<string, Unsubscribe>();

/** The system's own call screen, behind one face for both systems. */
export const QLRCallKit = {
  CONSTANTS: {
    END_CALL_REASONS: {
      FAILED: 1,
      REMOTE_ENDED: 2,
      UNANSWERED: 3,
      ANSWERED_ELSEWHERE: 4,
      DECLINED_ELSEWHERE: platform.isIOS ? 5 : 2,
      MISSED: platform.isIOS ? 2 : 6,
    },
  },

  /** One handler for each event. */
  addEventListener<Data>(event: string, handler: (data: Data) => void): void {
    // The old subscription has to end first: once its map entry is overwritten, nothing here could
    // end it, and both handlers would run.
    subscriptions.get(event)?.();
    subscriptions.set(event, hostEvents.subscribe('QLRCallKit', event, handler));
  },
  removeEventListener(event: string): void {
    subscriptions.get(event)?.();
    subscriptions.delete(event);
  },

  // Resolves to false without the module, and on Android when there is nothing to ask. On iOS the
  // result is what the native setup answers. A missing appName or a user's refusal rejects.
  async setup({ios = {}, android = {}}: SetupOptions): Promise<unknown> {
    if (!hostModules.QLRCallKit) return false;
    if (platform.isIOS) {
      if (typeof ios.appName !== 'string' || !ios.appName)
        throw new Error('QLRCallKit.setup: the option "appName" must be a text');
      return native('setup')(ios);
    }
    await native('setup')(android);
    const mustAsk = await native('checkPhoneAccountPermission')(android.additionalPermissions ?? []);
    return mustAsk ? askForAccount(android, () => native('openPhoneAccounts')()) : false;
  },
  async hasDefaultPhoneAccount(texts: PhoneAccountTexts): Promise<unknown> {
    // Undefined on iOS, so no alert appears there. A falsy answer is returned as it is.
    const mustAsk = await onAndroid('checkDefaultPhoneAccount')();
    return mustAsk && askForAccount(texts, () => native('openPhoneAccountSettings')());
  },

  displayIncomingCall(
    callUUID: string,
    handle: string,
    callerName = '',
    handleType = 'number',
    hasVideo = false,
    {ios = {}}: {ios?: LooseRecord} = {},
  ): void {
    // Only an explicit false switches an option off: {supportsDTMF: false} gives [true, false,
    // true, true]. The four go to the module by position, so their order must stay.
    const may = ['supportsHolding', 'supportsDTMF', 'supportsGrouping', 'supportsUngrouping'].map(
      option => ios[option] !== false,
    );
    // The argument order differs: the caller's name comes fifth on iOS but third on Android, which
    // gets neither the handle type nor the video flag.
    if (platform.isIOS)
      native('displayIncomingCall')(callUUID, handle, handleType, hasVideo, callerName, ...may);
    else native('displayIncomingCall')(callUUID, handle, callerName);
  },
  startCall(
    callUUID: string,
    handle: string,
    contact: string,
    handleType = 'number',
    hasVideo = false,
  ): void {
    native('startCall')(callUUID, handle, contact, ...(platform.isIOS ? [handleType, hasVideo] : []));
  },
  // On iOS a refusal goes through the same operation as hanging up.
  rejectCall: (callUUID: string): void => native(platform.isIOS ? 'endCall' : 'rejectCall')(callUUID),
  updateDisplay(callUUID: string, name: string, handle: string, {ios = {}}: {ios?: LooseRecord} = {}): void {
    native('updateDisplay')(callUUID, name, handle, ...(platform.isIOS ? [{...ios}] : []));
  },
  async reportUpdatedCall(callUUID: string, callerName: string): Promise<unknown> {
    console.warn('QLRCallKit.reportUpdatedCall is deprecated, use QLRCallKit.updateDisplay instead');
    return platform.isIOS
      ? native('reportUpdatedCall')(callUUID, callerName)
      : unsupported('reportUpdatedCall');
  },

  endCall: native('endCall'),
  endAllCalls: native('endAllCalls'),
  answerIncomingCall: native('answerIncomingCall'),
  reportEndCallWithUUID: native('reportEndCallWithUUID'),
  isCallActive: native('isCallActive'),
  setMutedCall: native('setMutedCall'),
  setOnHold: native('setOnHold'),
  setReachable: native('setReachable'),
  sendDTMF: native('sendDTMF'),

  reportConnectingOutgoingCallWithUUID: onIOS('reportConnectingOutgoingCallWithUUID'),
  reportConnectedOutgoingCallWithUUID: onIOS('reportConnectedOutgoingCallWithUUID'),
  getCalls: onIOS('getCalls'),
  // On Android this rejects. On iOS without the module it returns plain undefined and no promise,
  // so await the result instead of chaining then().
  checkIfBusy: () => (platform.isIOS ? native('checkIfBusy')() : unsupported('checkIfBusy')),
  checkSpeaker: () => (platform.isIOS ? native('checkSpeaker')() : unsupported('checkSpeaker')),

  registerPhoneAccount: onAndroid('registerPhoneAccount'),
  registerAndroidEvents: onAndroid('registerEvents'),
  checkPhoneAccountEnabled: onAndroid('checkPhoneAccountEnabled'),
  setAvailable: onAndroid('setAvailable'),
  canMakeMultipleCalls: onAndroid('canMakeMultipleCalls'),
  setCurrentCallActive: onAndroid('setCurrentCallActive'),
  backToForeground: onAndroid('backToForeground'),
  setForegroundServiceSettings: (foregroundService: LooseRecord): void =>
    onAndroid('setForegroundServiceSettings')({foregroundService}),
  hasOutgoingCall: async () => (platform.isIOS ? null : native('hasOutgoingCall')()),
  // iOS counts as having an account without being asked. On Android without the module this
  // resolves to undefined, which reads as no.
  hasPhoneAccount: async () => platform.isIOS || native('hasPhoneAccount')(),
  isConnectionServiceAvailable: async () => platform.isIOS || native('isConnectionServiceAvailable')(),
  supportConnectionService: (): boolean => platform.isAndroid && platform.version >= 23,
};
