/*
 * Hands requests to open an address, to dial or to save a transcript to the device. The worker
 * listens for the keys of the table of tasks, so a new entry there needs no further wiring. A task
 * that throws rejects the promise of whoever dispatched the action.
 */
import {getPhoneNumberUrl} from '../../core/utils/links';
import {openUrl} from '../../platform/network/openUrl';
import {CONVERSATION_ACTION_TYPES as TYPES} from '../../state/actions/types';
import {answering, onEvery} from '../workers';
import {saveConversationTranscript} from './transcript';

/** What a button lacks must not become part of an address. */
function required(value: unknown): string {
  if (!value) throw new Error('The button says neither address nor number');
  return String(value);
}

/**
 * Turns a plain false from openUrl into an error, so a button that did nothing is reported.
 */
async function open(url: string): Promise<void> {
  if (!(await openUrl(url))) throw new Error('The device cannot open this address');
}

const tasks: Record<
  string,
  (payload: {url?: string; phoneNumber?: string; conversationId: string}) => Promise<void>
> = {
  [TYPES.OPEN_URL]: async ({url}) => open(required(url)),
  [TYPES.DIAL]: async ({phoneNumber}) => open(getPhoneNumberUrl(required(phoneNumber))),
  [TYPES.CONVERSATION_SAVE]: ({conversationId}) => saveConversationTranscript(conversationId),
};

/** What a message's buttons and the conversation's menu ask of the device. */
export function* deviceActionsWorker() {
  yield onEvery<Parameters<(typeof tasks)[string]>[0]>(
    Object.keys(tasks),
    answering(({type, payload}) => tasks[type](payload)),
  );
}
