import type {MessageId, StoreAction} from '../../core/records';
import {namesOf} from '../../core/utils/names';

export const SECURE_FORM_ACTION_TYPES = namesOf('SECURE_FORM_STATUS_CHANGED');

/** How far the data of a secure form has come on its way to the form's own server. Once it is there, the form is answered. */
export const SECURE_FORM_STATUS = namesOf('SENDING', 'FAILED');
export type SecureFormStatus = keyof typeof SECURE_FORM_STATUS;

interface StatusChange {
  messageId: MessageId;
  status: SecureFormStatus | undefined;
}

/** By message. */
export type SecureFormsState = Readonly<Record<MessageId, SecureFormStatus | undefined>>;

export const changeSecureFormStatus = (change: StatusChange) => ({
  type: SECURE_FORM_ACTION_TYPES.SECURE_FORM_STATUS_CHANGED,
  payload: change,
});

export function secureFormsReducer(
  state: SecureFormsState = {},
  {type, payload}: StoreAction,
): SecureFormsState {
  if (type !== SECURE_FORM_ACTION_TYPES.SECURE_FORM_STATUS_CHANGED) return state;
  const {messageId, status} = payload as StatusChange;
  return {...state, [messageId]: status};
}
