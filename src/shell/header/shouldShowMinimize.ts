import {ApplicationConfig} from '../../core/config/applicationConfig';
import {CustomizationConfig} from '../../core/customisation/customizationConfig';
import {currentClient} from '../../sync/currentClient';

/** Whether headers carry a button that closes the messenger from any screen. */
export function shouldShowMinimize(): boolean {
  const customization = ApplicationConfig.getCustomizationConfig(currentClient.getApplicationConfig());
  return Boolean(CustomizationConfig.getUserPreferences(customization)?.shouldShowMinimize);
}
