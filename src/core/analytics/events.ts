import type {AnalyticsAction} from './actions';

export const EVENT_TYPES = {SCREEN: 'SCREEN', EVENT: 'EVENT'} as const;

/** A screen that was shown, or an action with its details. */
export interface AnalyticsEvent {
  _eventType?: string;
  screen?: string;
  action?: AnalyticsAction;
  /** The caller's own tag, such as the title of a button. */
  label?: string;
  conversationId?: string;
  /** The area of the messenger. */
  sourceSubType?: string;
  additional?: Record<string, unknown>;
  page?: string;
  /** The key of the scene on top. */
  currentScene?: string;
}

/** An event on its way to the trackers. */
export interface DeliveredEvent extends AnalyticsEvent {
  category?: string;
  device?: string;
  timeZone?: string;
}

export interface Tracker {
  trackEvent?(event: DeliveredEvent): void;
  trackScreen?(event: DeliveredEvent): void;
}
