import {createContext, useContext} from 'react';
import type {ChatUser, UserId} from '../../core/records';
import {getId, USER_TYPES, type UserType} from '../../state/users/chatUser';
import {injectValue} from '../../ui-foundation/contexts/injectValue';

export type GetUserType = (userId: UserId | undefined) => UserType;

/** Tells the kind of a user. The messenger app provides the answer of the state. */
export const UserTypeContext = createContext<GetUserType>(() => USER_TYPES.USER);

export const useUserType = (user: ChatUser | undefined): UserType => useContext(UserTypeContext)(getId(user));

export const connectUserTypeContext = injectValue('getUserType', () => useContext(UserTypeContext));
