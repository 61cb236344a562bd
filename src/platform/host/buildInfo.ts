import {hostModules} from './hostModules';

/** The host app was built for end-to-end tests, which find only what a screen reader can reach. */
export const __E2E__ = (): boolean => hostModules.QLRBuildInfo?.appMode === 'E2E';
