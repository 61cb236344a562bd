import {useContext} from 'react';
import {injectValues} from '../../ui-foundation/contexts/injectValue';
import {AnalyticsEventContext, type SceneAnalytics} from './globalAnalytics';

/** Reports what the user does on a screen; the current scene is added. Nothing happens outside the messenger. */
export const useAnalyticsEventContext = (): SceneAnalytics => useContext(AnalyticsEventContext);

export const withEventAnalytics = injectValues(useAnalyticsEventContext);
