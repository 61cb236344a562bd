import {useContext} from 'react';
import {AnalyticsEventContext, type SceneAnalytics} from './globalAnalytics';

/** Reports what the user does on a screen; the current scene is added. Nothing happens outside the messenger. */
export const useAnalyticsEventContext = (): SceneAnalytics => useContext(AnalyticsEventContext);
