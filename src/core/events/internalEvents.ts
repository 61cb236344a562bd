/*
 * Passes named events between parts of the program over one shared bus. Handlers are kept in a set
 * for each name, and an event runs them synchronously in the order they were added. Nothing is
 * stored, so a handler that is added after an event doesn't get it.
 */
import {LOG_GROUPS, Logger} from '../logger/logger';
import type {MessengerEventName, MessengerEventPayloads} from './internalEventTypes';

type Handler<Name extends MessengerEventName> = (payload: MessengerEventPayloads[Name]) => void;
/**
 * Lets emit('BOOT_COMPLETE') stand alone, while 'SESSION_ENDED' must come with its payload.
 */
type Payload<Name extends MessengerEventName> = undefined extends MessengerEventPayloads[Name]
  ? []
  : [payload: MessengerEventPayloads[Name]];

/** The bus on which the client and the screens exchange what is not a store action. */
export class InternalEventEmitter {
  private static instance: InternalEventEmitter | undefined;
  private readonly handlers = new Map<string, Set<(payload: never) => void>>();

  static getInstance(): InternalEventEmitter {
    InternalEventEmitter.instance ??= new InternalEventEmitter();
    return InternalEventEmitter.instance;
  }

  on<Name extends MessengerEventName>(name: Name, handler: Handler<Name>): void {
    // Being a set, it calls a handler that was added twice only once, and one off removes it.
    const handlers = this.handlers.get(name) ?? new Set();
    this.handlers.set(name, handlers.add(handler));
  }

  off<Name extends MessengerEventName>(name: Name, handler: Handler<Name>): void {
    this.handlers.get(name)?.delete(handler);
  }

  /** A handler that fails is logged and keeps the event from nobody else. */
  emit<Name extends MessengerEventName>(name: Name, ...[payload]: Payload<Name>): void {
    const handlers = this.handlers.get(name) ?? new Set();
    // The copy makes a handler added during the delivery wait for the next event; the check below
    // skips one removed meanwhile.
    for (const handler of [...handlers]) {
      if (!handlers.has(handler)) continue;
      try {
        (handler as Handler<Name>)(payload as MessengerEventPayloads[Name]);
      } catch (error) {
        Logger.error(LOG_GROUPS.MESSENGER_EVENTS, `Error while handling ${name}`, error);
      }
    }
  }
}
