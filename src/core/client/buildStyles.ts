import {Appearance} from '../../ui-foundation/theme/appearance';
import {buildGlobalStyles} from '../../ui-foundation/theme/buildGlobalStyles';
import {ApplicationConfig} from '../config/applicationConfig';
import {CustomizationConfig} from '../customisation/customizationConfig';
import type {ApplicationConfigRecord, ChatSettings} from '../types';

interface StyleSources {
  applicationConfig?: ApplicationConfigRecord;
  chatSettings?: ChatSettings;
}

/** Builds the styles that every view reads, for the brand's theme and the mode and skin in use. */
export function buildStyles({applicationConfig, chatSettings}: StyleSources): void {
  const theme = CustomizationConfig.getTheme(ApplicationConfig.getCustomizationConfig(applicationConfig));
  const {fonts, fontScalingEnabled = false} = ApplicationConfig.getMobileConfig(applicationConfig) ?? {};

  buildGlobalStyles(theme, {
    themeMode: Appearance.getThemeMode(),
    fontScalingEnabled,
    skin: chatSettings?.skin,
    fonts,
  });
}
