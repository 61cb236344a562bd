/*
 * Fetches the time slots of an appointment template or reserves one, and keeps the template's
 * message in the store in step. `settled` turns `fetchSlots` and `reserveSlot` into handlers that
 * report their result or error through the action's promise. Both build their request with
 * `makeRequest` and change the message through `showSlots`.
 */
import {call, put, select} from 'redux-saga/effects';
import {logError} from '../../core/crash/crashReporting';
import type {ChatMessage, LooseRecord} from '../../core/records';
import {CONVERSATION_ACTION_TYPES} from '../../state/actions/types';
import {
  type AppointmentRequest,
  type AppointmentReservation,
  conversationService,
} from '../conversations/conversationService';
import {findMessage} from '../sending/findMessage';
import type {TemplateAction} from './templateAction';

interface AppointmentValues extends LooseRecord {
  selectedDate?: Date | string | number;
  selectedSlot?: unknown;
  visibleSlots?: unknown;
}

/**
 * A press may come without values; the empty record then makes each field undefined instead of
 * failing.
 */
const getValues = ({actionParams}: TemplateAction) => (actionParams.values ?? {}) as AppointmentValues;

function makeRequest(action: TemplateAction): AppointmentRequest {
  const {attachment, messageId} = action.actionParams;
  return {
    selectedDate: getValues(action).selectedDate,
    slotDefinitionId: attachment?.slotDefinitionConfigId as string | undefined,
    timeZone: action.appContext?.timeZone as string | undefined,
    appointmentAssetParams: attachment?.params,
    messageId,
  };
}

/** Without slots the template shows that they are on their way. */
function* showSlots({conversationId, actionParams}: TemplateAction, slots?: unknown[]) {
  const message: ChatMessage | undefined = yield select(findMessage, conversationId, actionParams.messageId);
  // Without the message there is nothing to show, but the request of the caller goes on.
  if (!message) return;
  // The old slots are taken out first, so they vanish even when no new ones are given.
  const {slots: _, ...attachment} = message.messagePayload?.attachment ?? {};
  // An empty list is truthy and is stored, so a day without free slots has `slots: []`, while a
  // day still loading has no `slots` at all.
  const chatMessage: ChatMessage = {
    ...message,
    messagePayload: {...message.messagePayload, attachment: {...attachment, ...(slots && {slots})}},
  };
  yield put({type: CONVERSATION_ACTION_TYPES.MESSAGE_UPDATED, payload: {chatMessage, conversationId}});
}

function* fetchSlots(action: TemplateAction) {
  // Clears the list before the request, so that a slot of the former day can't be picked while
  // waiting.
  yield* showSlots(action);
  const slots: unknown[] = yield call(conversationService.fetchAppointmentTimeSlots, makeRequest(action));
  // Looks the message up again, which keeps changes made to it during the request.
  yield* showSlots(action, slots);
  return undefined;
}

function* reserveSlot(action: TemplateAction) {
  const {selectedSlot} = getValues(action);
  const request = {...makeRequest(action), selectedSlot};
  const reply: AppointmentReservation = yield call(conversationService.reserveAppointmentTimeSlot, request);
  // New slots in the reply replace those shown. The step still resolves, with whatever
  // `reservationId` came along.
  if (reply.slots) yield* showSlots(action, reply.slots);
  return reply.reservationId;
}

const settled = (carryOut: (action: TemplateAction) => Generator<unknown, string | undefined, never>) =>
  function* (action: TemplateAction) {
    const {actionType} = action.actionParams;
    try {
      const reservationId: string | undefined = yield call(carryOut, action);
      // The choices come from the press and not from the reply, so the view gets back what it
      // sent.
      const {selectedSlot, selectedDate, visibleSlots} = getValues(action);
      action.promise.resolve({
        actionType,
        response: {reservationId, selectedSlot, selectedDate, visibleSlots},
      });
    } catch (error) {
      logError(error);
      // The error goes into the promise and is not thrown on, so later steps of the same press
      // still run.
      action.promise.reject({actionType, response: {error}});
    }
  };

export const fetchAppointmentSlots = settled(fetchSlots);
export const reserveAppointmentSlot = settled(reserveSlot);
