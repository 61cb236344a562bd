import '@fontsource/roboto/400.css';
import '@fontsource/roboto/500.css';
import '@fontsource/roboto/700.css';
import './page.css';

/** A window as narrow as a phone is the phone. In a wider one it stands on a desk, with everything to drive it. */
const NARROWEST_DESK = 700;

if (window.innerWidth < NARROWEST_DESK) void import('./phone/main');
else void import('./desk/main');
