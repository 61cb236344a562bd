/*
 * Reads single fields from a user who may be undefined, and sorts users by type, by the prefix of
 * their id, or by hash and login method. These checks are independent of each other: one that
 * takes a type can't be given an id. Nothing here keeps state.
 */
import type {ChatUser, UserId} from '../../core/records';
import type {HostUser} from '../../core/types';
import {namesOf} from '../../core/utils/names';

export const USER_TYPES = namesOf('USER', 'AGENT', 'BOT');
export type UserType = keyof typeof USER_TYPES;

type User = ChatUser | undefined;

export const getId = (user: User) => user?.userId;
export const getFirstName = (user: User) => user?.firstName;
export const getLastName = (user: User) => user?.lastName;
export const getProfileImageUrl = (user: User) => user?.profileImageUrl;
export const getEmail = (user: User) => user?.email;
export const getPhoneNo = (user: User) => user?.phoneNo;
export const getAgentPersonaDetail = (user: User) => user?.agentPersonaDetail;

type NameField = 'fullName' | 'firstName' | 'lastName';

/** The full name, or first and last name; a last name alone keeps the blank before it. */
export function getUserName(
  user: User,
  read: (user: User, field: NameField) => string | undefined = (user, field) => user?.[field],
): string {
  // An empty full name is passed over like a missing one. `read` lets a caller fetch the three
  // fields in another way.
  const fullName = read(user, 'fullName');
  if (fullName) return fullName;
  // Without the fallback a missing first name would appear as the word "undefined" before the last
  // name.
  const firstName = read(user, 'firstName') ?? '';
  const lastName = read(user, 'lastName');
  return lastName ? `${firstName} ${lastName}` : firstName;
}

export const getName = (user: User) => getUserName(user);

export const isUser = (type: string | undefined) => type === USER_TYPES.USER;
export const isAgent = (type: string | undefined) => type === USER_TYPES.AGENT;
export const isBot = (type: string | undefined) => type === USER_TYPES.BOT;

export const isAuthenticatedUserId = (userId: UserId | undefined) => Boolean(userId?.startsWith('C_'));

/** Agents and bots. */
export const isBrandUser = (userId: UserId | undefined) =>
  Boolean(userId && (userId.startsWith('P_') || userId.startsWith('T_')));

/** The brand's server signs for the users whom it knows. */
export const isAnonymousUser = (user: HostUser | ChatUser | undefined) => !user?.hash;

/**
 * Host ids come without the prefix: 42 matches `C_42`. Without the first check, no host user would
 * be compared as `C_undefined`.
 */
export const isSameAuthenticatedChatUser = (hostUser: HostUser | undefined, chatUser: User) =>
  Boolean(hostUser) && `C_${hostUser?.id}` === chatUser?.userId;

/**
 * Both must hold, so a login method on an id without `C_` counts for nothing.
 */
const hasLoginMethod = (type: string) => (user: User) =>
  isAuthenticatedUserId(user?.userId) && user?.loginMethod?.type === type;

export const isPreAuthAuthenticatedUser = hasLoginMethod('PRE_AUTH');
export const isSSOAuthenticatedUser = hasLoginMethod('SSO');
