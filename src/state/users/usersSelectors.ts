import type {ChatUser, UserId} from '../../core/records';
import {ownValue} from '../ownValue';
import {isBrandUser, USER_TYPES, type UserType} from './chatUser';
import type {UsersState} from './usersReducer';

export const getChatUserId = (state: UsersState) => state.chatUserId;

/** The one who is signed in here. */
export const getChatUser = (state: UsersState) => getUser(state, state.chatUserId);

export const getUser = (state: UsersState | undefined, userId: UserId | undefined): ChatUser | undefined =>
  ownValue(state?.allUsers, userId);

/** Those of the ids that are known. */
export const getUsers = (state: UsersState, userIds: readonly UserId[]): Record<UserId, ChatUser> =>
  Object.fromEntries(
    userIds.flatMap(userId => {
      const user = getUser(state, userId);
      return user ? [[userId, user]] : [];
    }),
  );

export const getBotUserIds = (state: UsersState) => state.botUserIds;

export function getChatUserType(state: UsersState, userId: UserId | undefined): UserType {
  if (!userId || !isBrandUser(userId)) return USER_TYPES.USER;
  return state.botUserIds.includes(userId) ? USER_TYPES.BOT : USER_TYPES.AGENT;
}

/** These two take the id first; those of `chatUser` take a user type. */
export const isAgent = (userId: UserId | undefined, state: UsersState) =>
  getChatUserType(state, userId) === USER_TYPES.AGENT;
export const isBot = (userId: UserId | undefined, state: UsersState) =>
  getChatUserType(state, userId) === USER_TYPES.BOT;
