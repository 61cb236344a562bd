import {select} from 'redux-saga/effects';
import type {ChatMessage, ConversationId} from '../../core/records';
import {getKnownMessages} from '../../state/conversations/messageList';
import {getConversationMessagesById} from '../../state/conversations/selectors';
import {ownValue} from '../../state/ownValue';
import type {RootState} from '../../state/rootState';

/** The records of one kind that a state knows, by id. */
type KnownIn<Item> = (state: RootState) => Readonly<Record<string, Item>>;

export interface Request<Item> {
  number: number;
  knownIn: KnownIn<Item>;
  before: RootState;
}

let requests = 0;
/** Which request has brought a record. One that was made or changed on the device is not in here. */
const broughtBy = new WeakMap<object, number>();

/** For a record that is taken as it comes. Without a request it came with its event, and is as it was at first. */
export const noteSource = (item: object, request?: {number: number}): void =>
  void broughtBy.set(item, request?.number ?? 0);

/** To be called right before the server is asked for such records. */
export function* beginRequest<Item>(knownIn: KnownIn<Item>) {
  const before: RootState = yield select();
  requests += 1;
  return {number: requests, knownIn, before} satisfies Request<Item>;
}

/**
 * Requests overtake one another, and life goes on meanwhile: what has changed here since a request went out holds
 * against its answer, field by field, unless an earlier request has brought it.
 */
export function* keepNewer<Item extends object & {id?: string}>(
  {number, knownIn, before}: Request<Item>,
  answer: readonly Item[],
) {
  const state: RootState = yield select();
  const [known, knownBefore] = [knownIn(state), knownIn(before)];
  return answer.map((item): Item => {
    const [current, earlier] = [ownValue(known, item.id), ownValue(knownBefore, item.id)];
    const isNewer = current && (broughtBy.get(current) ?? number) >= number;
    const changed = Object.entries(isNewer ? current : {}).filter(
      ([field, value]) => value !== earlier?.[field as keyof Item],
    );
    if (changed.length > 0) return {...item, ...Object.fromEntries(changed)};
    broughtBy.set(item, number);
    return item;
  });
}

export const messagesOf =
  (conversationId: ConversationId | undefined): KnownIn<ChatMessage> =>
  ({chatConversations}) =>
    getKnownMessages(getConversationMessagesById(chatConversations, conversationId));
