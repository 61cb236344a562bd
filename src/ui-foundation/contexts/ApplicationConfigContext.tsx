import {createContext, useContext} from 'react';
import type {OtherConfigs} from '../../core/customisation/schema';
import type {ApplicationConfigRecord} from '../../core/types';
import {injectValue} from './injectValue';

/** The server's description of the application; nothing before it has been provided. */
export const ApplicationConfigContext = createContext<ApplicationConfigRecord | undefined>(undefined);

export const useApplicationConfig = (): ApplicationConfigRecord | undefined =>
  useContext(ApplicationConfigContext);

/** What the brand has configured, for the getters of `CustomizationConfig`. */
export const useOtherConfigs = (): OtherConfigs | undefined => useApplicationConfig()?.otherConfigs;

export const connectApplicationContext = injectValue('applicationConfig', useApplicationConfig);
export const connectCustomizations = injectValue('customization', useOtherConfigs);
