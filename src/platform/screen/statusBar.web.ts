/*
 * Offers no methods, so callers must treat each as optional.
 */
import type {StatusBarManager} from '../services';

export const statusBar: StatusBarManager = {};
