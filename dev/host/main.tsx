import '@fontsource/roboto/300.css';
import '@fontsource/roboto/400.css';
import '@fontsource/roboto/400-italic.css';
import '@fontsource/roboto/500.css';
import '@fontsource/roboto/700.css';
import '@fontsource/roboto/700-italic.css';
import './page.css';
import {declarePhoneFonts} from './phoneFonts';

declarePhoneFonts();

/** A window as narrow as a phone is the phone. In a wider one it stands on a desk, with everything to drive it. */
const NARROWEST_DESK = 900;

if (window.innerWidth < NARROWEST_DESK) void import('./phone/main');
else void import('./desk/main');
