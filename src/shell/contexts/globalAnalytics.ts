import {createContext, useCallback, useContext} from 'react';
import type {AnalyticsAction} from '../../core/analytics/actions';
import type {AnalyticsEvent} from '../../core/analytics/events';
import {injectValues} from '../../ui-foundation/contexts/injectValue';

export interface AnalyticsContextValue {
  trackEvent?(event?: AnalyticsEvent): void;
  trackScreen?(screen: string): void;
}

interface GlobalAnalytics extends AnalyticsContextValue {
  /** The key of the scene on top. */
  getCurrentScene?(): string | undefined;
}

/** Outside the messenger there is nothing to track with. */
export const GlobalAnalyticsEventContext = createContext<GlobalAnalytics>({});

/** What the screens of the navigator report with. The current scene is added, and so are the entries of `params`. */
export interface SceneAnalytics {
  trackEvent?(event?: AnalyticsEvent & {params?: AnalyticsEvent}): void;
  trackScreen?(screen: string): void;
}

export const AnalyticsEventContext = createContext<SceneAnalytics>({});

export const useGlobalAnalytics = (): AnalyticsContextValue => useContext(GlobalAnalyticsEventContext);

export const withGlobalEventAnalytics = injectValues(useGlobalAnalytics);

/** For views that lie outside the navigator, such as a call. */
export function useTrackAnalyticsEvent(): (event?: {
  action?: AnalyticsAction;
  params?: AnalyticsEvent;
}) => void {
  const {trackEvent, getCurrentScene} = useContext(GlobalAnalyticsEventContext);
  return useCallback(
    ({action, params} = {}) => trackEvent?.({action, ...params, currentScene: getCurrentScene?.()}),
    [trackEvent, getCurrentScene],
  );
}
