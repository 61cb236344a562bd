/*
 * Keeps users by id, and beside them the ids of the current user and the bots. The handshake fills
 * all three; later actions add or change users. `chatUserId` can point to someone not yet in
 * `allUsers`, since updating it adds no record.
 */
import type {ChatUser, StoreAction, UserId} from '../../core/records';
import type {ChatAction} from '../actions/payloads';
import {STORE_ACTION_TYPES, USER_ACTION_TYPES} from '../actions/types';
import {HandshakeDetails} from '../handshakeDetails';
import {ownValue} from '../ownValue';

export interface UsersState {
  chatUserId?: UserId;
  botUserIds: readonly UserId[];
  /** Everyone met so far. */
  allUsers: Readonly<Record<UserId, ChatUser>>;
}

const INITIAL_STATE: UsersState = {botUserIds: [], allUsers: {}};

/**
 * Users without an id are left out; of two with the same id the later wins.
 */
const byUserId = (users: readonly (ChatUser | undefined)[]): Record<UserId, ChatUser> =>
  Object.fromEntries(users.flatMap(user => (user?.userId ? [[user.userId, user]] : [])));

export function usersReducer(state: UsersState = INITIAL_STATE, action: StoreAction): UsersState {
  const {type, payload} = action as ChatAction;
  switch (type) {
    case STORE_ACTION_TYPES.INIT_STORE: {
      const {handshakeDetails} = payload;
      if (!handshakeDetails) return state;
      const chatUser = HandshakeDetails.getChatUser(handshakeDetails);
      const botUsers = HandshakeDetails.getBotUsers(handshakeDetails) ?? [];
      // The ids are replaced, even by undefined, but users met earlier stay.
      return {
        chatUserId: chatUser?.userId,
        botUserIds: botUsers.flatMap(({userId}) => userId ?? []),
        allUsers: {...state.allUsers, ...byUserId([chatUser, ...botUsers])},
      };
    }
    case USER_ACTION_TYPES.CHAT_USER_ID_UPDATED:
      return {...state, chatUserId: payload.userId};
    // A resolved record replaces the known one whole, unlike UPDATE_USER, which merges.
    case USER_ACTION_TYPES.USER_RESOLVED:
      return {...state, allUsers: {...state.allUsers, ...byUserId(payload.users)}};
    case USER_ACTION_TYPES.UPDATE_USER: {
      const {user} = payload;
      const known = ownValue(state.allUsers, user?.userId);
      if (!known || !user?.userId) return state;
      // Fields that the update lacks survive, but one that is explicitly undefined overwrites.
      return {...state, allUsers: {...state.allUsers, [user.userId]: {...known, ...user}}};
    }
    default:
      return state;
  }
}
