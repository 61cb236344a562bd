import {ApplicationConfig} from '../../core/config/applicationConfig';
import {CustomizationConfig} from '../../core/customisation/customizationConfig';
import {currentClient} from '../../sync/currentClient';

const mobileConfig = () => ApplicationConfig.getMobileConfig(currentClient.getApplicationConfig());

const userPreferences = () =>
  CustomizationConfig.getUserPreferences(
    ApplicationConfig.getCustomizationConfig(currentClient.getApplicationConfig()),
  );

// Each reads the configuration anew, so a later one counts at once.

/** The box to type in stands clear of the screen's edges. */
export const isInputBoxFloating = (): boolean => Boolean(mobileConfig()?.isInputBoxFloating);
/** The return key sends the message. */
export const isSubmitOnReturnEnabled = (): boolean => Boolean(mobileConfig()?.submitOnReturn);
/** The agent sees what the user is typing. */
export const isSneakPeekEnabled = (): boolean => Boolean(userPreferences()?.replySneakPeek);
