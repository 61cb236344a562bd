/*
 * Asks the hook for a getter and calls it at once.
 */
import {type AppContextRecord, useGetAppContext} from '../../ui-foundation/contexts/AppContext';

export const useDeviceInfo = (): AppContextRecord => useGetAppContext()();
