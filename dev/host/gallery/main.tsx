/*
 * Starts the gallery page: it loads the fonts, applies the choices from the address to the
 * settings and the theme, and then renders. The styles are built before the first render, so that
 * the sheets appear in the chosen theme and skin at once.
 */
import '@fontsource/roboto/300.css';
import '@fontsource/roboto/400.css';
import '@fontsource/roboto/400-italic.css';
import '@fontsource/roboto/500.css';
import '@fontsource/roboto/700.css';
import '@fontsource/roboto/700-italic.css';
import './gallery.css';
import {createRoot} from 'react-dom/client';
import {Appearance} from '../../../src/core/appearance';
import {webSettings} from '../../../src/platform/webSettings.web';
import {buildGlobalStyles} from '../../../src/ui-foundation/theme/buildGlobalStyles';
import {StylesManager} from '../../../src/ui-foundation/theme/StylesManager';
import {declarePhoneFonts} from '../phoneFonts';
import {Gallery} from './Gallery';
import {chosen} from './settings';

declarePhoneFonts();
// Imports run first, so the sheets' module-level `StyleSheet` calls have already been made by this
// point.
webSettings.set({width: 390, height: 844, isRTL: chosen('dir') === 'rtl'});

const mobileConfigs = {fontScalingEnabled: true};
const themeMode = chosen('theme');
StylesManager.getInstance().setApplicationConfig({mobileConfigs});
Appearance.initialize().setThemeMode(themeMode);
buildGlobalStyles({}, {themeMode, skin: chosen('skin'), ...mobileConfigs});

createRoot(document.getElementById('page') as HTMLElement).render(<Gallery />);
