/*
 * Offers the same four one-hour slots for whichever day is asked for, and answers a reservation
 * with a new id. Reservations are not remembered here, so a reserved slot is offered again.
 */
import {badRequest, isRecord, type Routes, type SignedExchange} from '../http/exchange';
import {nextId} from '../world/ids';

/**
 * In milliseconds, like `startTime`: the slot at 10 begins 36,000,000 after it.
 */
const HOUR = 60 * 60 * 1000;

/** Hours of the given day at which somebody is free. */
const freeSlots = (startTime: number) =>
  [10, 11, 14, 16].map(hour => ({
    startTime: startTime + hour * HOUR,
    endTime: startTime + (hour + 1) * HOUR,
  }));

export const appointmentRoutes: Routes<SignedExchange> = {
  'POST /livechat/appointment/slots': ({body}) => freeSlots(requireStart(body.startTime)),

  'POST /livechat/appointment/reserve': ({body}) => {
    if (!isRecord(body.selectedSlot)) throw badRequest('No slot has been chosen');
    requireStart(body.startTime);
    return {reservationId: nextId()};
  },
};

/**
 * Only the type is checked, so a start of 0 passes.
 */
function requireStart(value: unknown): number {
  if (typeof value !== 'number') throw badRequest('The day is missing');
  return value;
}
