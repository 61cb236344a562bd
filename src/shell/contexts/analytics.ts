import {useContext} from 'react';
import {AnalyticsEventContext, type SceneAnalytics, useGlobalAnalytics} from '../../core/analytics/contexts';
import {injectValues} from '../../ui-foundation/contexts/injectValue';

/** Reports what the user does on a screen; the current scene is added. Nothing happens outside the messenger. */
export const useAnalyticsEventContext = (): SceneAnalytics => useContext(AnalyticsEventContext);

/** Both give a view `trackEvent` and `trackScreen`; the second without the current scene. */
export const withEventAnalytics = injectValues(useAnalyticsEventContext);
export const withGlobalEventAnalytics = injectValues(useGlobalAnalytics);
