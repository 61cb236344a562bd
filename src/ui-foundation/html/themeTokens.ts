import {ApplicationConfig} from '../../core/config/applicationConfig';
import {CustomizationConfig} from '../../core/customisation/customizationConfig';
import {settingsInUse} from '../../core/settingsInUse';
import {getThemedTokens} from '../theme/buildGlobalStyles';

const REFERENCE = /var\(--qlr-lc-([^,)\n\r]{0,99})(?:,\s?([^)\n\r]{0,99}))?\)/g;

/** Puts the brand's design tokens in the place of the references to them, else what the reference falls back to. */
export function applyThemeTokensToHtml(html = '', themeMode = 'DEFAULT'): string {
  const config = ApplicationConfig.getCustomizationConfig(settingsInUse.getApplicationConfig());
  const tokens = getThemedTokens(CustomizationConfig.getTheme(config)?.tokens, themeMode);
  return html.replace(REFERENCE, (_, name: string, fallback = '') => {
    const key = `--${name}`;
    return Object.hasOwn(tokens, key) && tokens[key] != null ? String(tokens[key]) : fallback;
  });
}
