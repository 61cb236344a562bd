import {createContext, useContext} from 'react';
import type {LooseRecord} from '../../core/records';
import {injectValue} from './injectValue';

/** What the running app is; it goes out with new conversations and with template actions. */
export interface AppContextRecord extends LooseRecord {
  browser?: string;
  device?: string;
  timeZone?: string;
  locale?: string;
}

export type GetAppContext = () => AppContextRecord;

export const AppContext = createContext<GetAppContext>(() => ({}));

export const useGetAppContext = (): GetAppContext => useContext(AppContext);

export const connectAppContext = injectValue('getAppContext', useGetAppContext);

export const useDeviceInfo = (): AppContextRecord => useGetAppContext()();
