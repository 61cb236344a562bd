import {currentClient} from '../../core/client/currentClient';
import {ApplicationConfig} from '../../core/config/applicationConfig';
import {CustomizationConfig} from '../../core/customisation/customizationConfig';

/** Whether headers carry a button that closes the messenger from any screen. */
export function shouldShowMinimize(): boolean {
  const customization = ApplicationConfig.getCustomizationConfig(currentClient.getApplicationConfig());
  return Boolean(CustomizationConfig.getUserPreferences(customization)?.shouldShowMinimize);
}
