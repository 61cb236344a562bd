import {Appearance} from '../../core/appearance';
import {ApplicationConfig} from '../../core/config/applicationConfig';
import {CustomizationConfig} from '../../core/customisation/customizationConfig';
import type {ApplicationConfigRecord, ChatSettings} from '../../core/types';
import {buildGlobalStyles} from './buildGlobalStyles';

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
