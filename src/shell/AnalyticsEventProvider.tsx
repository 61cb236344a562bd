import {type ReactNode, useCallback, useEffect, useMemo, useRef, useState} from 'react';
import {useSelector, useStore} from 'react-redux';
import {browseEventTracker} from '../core/analytics/browseEventTracker';
import {type AnalyticsEvent, EVENT_TYPES, type Tracker} from '../core/analytics/events';
import {CustomizationConfig} from '../core/customisation/customizationConfig';
import {InternalEventEmitter} from '../core/events/internalEvents';
import {LOG_GROUPS, Logger} from '../core/logger/logger';
import type {StoreAction} from '../core/records';
import {namesOf} from '../core/utils/names';
import {hasNoItems} from '../core/utils/objects';
import {whenIdle} from '../platform/device/idle';
import type {ActionPayloads} from '../state/actions/payloads';
import {getAnalyticsEvents} from '../state/chat/chatReducer';
import type {RootState} from '../state/rootState';
import {useStoreDispatch} from '../state/useStoreDispatch';
import {currentClient} from '../sync/currentClient';
import {shouldDisableAnalytics} from '../sync/landing';
import {useDeviceInfo} from '../ui-foundation/contexts/AppContext';
import {useOtherConfigs} from '../ui-foundation/contexts/ApplicationConfigContext';
import {useLatest} from '../ui-foundation/contexts/hooks';
import {GlobalAnalyticsEventContext} from './contexts/globalAnalytics';

export const TRACKER_TYPES = namesOf('QUILLMAR', 'EXTERNAL');

type QueueAction = Extract<keyof ActionPayloads, `@analyticsEvents/${string}`>;

const queueAction = (type: QueueAction, payload: AnalyticsEvent): StoreAction => ({type, payload});

interface Props {
  /** The key of the scene on top. */
  getCurrentScene?(): string | undefined;
  children?: ReactNode;
}

/**
 * Queues in the store what the views report, and hands it to the trackers one event at a time. What was queued
 * while this view was not mounted is delivered once it is.
 */
export function AnalyticsEventProvider({getCurrentScene, children}: Props): ReactNode {
  const dispatch = useStoreDispatch();
  const {device, timeZone} = useDeviceInfo();
  const queue: readonly AnalyticsEvent[] = useSelector((state: RootState) => getAnalyticsEvents(state.chat));
  const trackers = useTrackers();
  const store = useStore<RootState>();

  /** Answers whether there was an event. */
  const deliverFirst = useCallback((): boolean => {
    const [event]: readonly AnalyticsEvent[] = getAnalyticsEvents(store.getState().chat);
    if (!trackers || !event) return false;
    const delivered = {...event, category: 'Quillmar Native', device, timeZone};
    for (const type of [TRACKER_TYPES.QUILLMAR, TRACKER_TYPES.EXTERNAL]) {
      try {
        if (event._eventType === EVENT_TYPES.SCREEN) trackers[type]?.trackScreen?.(delivered);
        if (event._eventType === EVENT_TYPES.EVENT) trackers[type]?.trackEvent?.(delivered);
      } catch (error) {
        Logger.error(LOG_GROUPS.MESSENGER_EVENTS, `The ${type} tracker failed`, error);
      }
    }
    dispatch(queueAction('@analyticsEvents/DEQUEUE_ANALYTICS_EVENT', {}));
    return true;
  }, [trackers, store, dispatch, device, timeZone]);

  // React gives up on a view that draws itself anew for each of many events.
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change of the queue can bring events
  useEffect(() => {
    while (deliverFirst());
  }, [queue, deliverFirst]);

  // That the messenger was closed is reported at the moment of closing it.
  const latestDelivery = useLatest(deliverFirst);
  useEffect(
    () => () => {
      while (latestDelivery.current());
    },
    [latestDelivery],
  );

  const value = useMemo(
    () => ({
      trackEvent(reported: AnalyticsEvent = {}) {
        const tracked = {_eventType: EVENT_TYPES.EVENT, ...reported};
        dispatch(queueAction('@analyticsEvents/ENQUEUE_ANALYTICS_EVENT', tracked));
      },
      trackScreen(screen: string) {
        const tracked = {_eventType: EVENT_TYPES.SCREEN, screen};
        dispatch(queueAction('@analyticsEvents/ENQUEUE_ANALYTICS_EVENT', tracked));
      },
      getCurrentScene,
    }),
    [dispatch, getCurrentScene],
  );
  return <GlobalAnalyticsEventContext value={value}>{children}</GlobalAnalyticsEventContext>;
}

type Trackers = Partial<Record<keyof typeof TRACKER_TYPES, Tracker>>;

/** Nothing until they have been set up, and nothing ever when the host has switched analytics off. */
function useTrackers(): Trackers | undefined {
  const [isReady, setReady] = useState(false);
  const otherConfigs = useOtherConfigs();
  const trackers = useRef<Trackers>({});

  // The configuration is that of the boot: it does not change while this view is mounted.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the trackers are set up once
  useEffect(() => {
    const setExternalTracker = (tracker: unknown) => {
      trackers.current.EXTERNAL = hasNoItems(tracker) ? undefined : (tracker as Tracker);
    };
    const bus = InternalEventEmitter.getInstance();
    bus.on('ON_CHANGE_EXTERNAL_ANALYTICS_TRACKER', setExternalTracker);

    let isShown = true;
    const setUp = () => {
      if (!isShown || shouldDisableAnalytics()) return;
      if (CustomizationConfig.isQuillmarAnalyticsEnabled(otherConfigs)) {
        trackers.current.QUILLMAR = browseEventTracker.getTracker();
      }
      setExternalTracker(currentClient.getExternalEventsTracker());
      setReady(true);
    };
    // The first screen comes before the report of it.
    void whenIdle().then(setUp);
    return () => {
      isShown = false;
      bus.off('ON_CHANGE_EXTERNAL_ANALYTICS_TRACKER', setExternalTracker);
    };
  }, []);

  return isReady ? trackers.current : undefined;
}
