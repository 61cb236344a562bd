/*
 * Puts all the sheets on one page, inside the theme, language and accessibility contexts that the
 * components read. The choices of theme, direction and the like come from the page's address
 * through `chosen`, and the links in the header lead to addresses with one choice changed. There
 * is no state here: following such a link loads the page anew with the new choice.
 */
import {View} from 'react-native';
import type {ThemeMode} from '../../../src/core/appearance';
import {useRootDirection} from '../../../src/platform/screen/layoutDirection';
import {MessengerLayoutContext} from '../../../src/ui-foundation/contexts/messengerLayout';
import {IntlContext, useIntl} from '../../../src/ui-foundation/intl/IntlProvider';
import {getLocalisedStrings} from '../../../src/ui-foundation/intl/locale';
import {AccessibilityProvider} from '../../../src/ui-foundation/kit/accessible/AccessibilityContext';
import {AlertBoxHost} from '../../../src/ui-foundation/kit/overlays/AlertBoxHost';
import {ThemeContext} from '../../../src/ui-foundation/theme/ThemeContext';
import {Buttons} from './Buttons';
import {Chats} from './Chats';
import {Files} from './Files';
import {Forms} from './Forms';
import {Icons} from './Icons';
import {Layouts} from './Layouts';
import {Messages} from './Messages';
import {People} from './People';
import {RichTexts} from './RichTexts';
import {addressWith, CHOICES, type ChoiceName, chosen} from './settings';
import {TextTypes} from './TextTypes';
import {Waiting} from './Waiting';

/**
 * Read once when the module loads. Right to left brings Arabic and its strings with it, and
 * everything else is shown in English.
 */
const isRTL = chosen('dir') === 'rtl';
const language = isRTL ? 'ar' : 'en';
const {messages} = getLocalisedStrings({locale: language, language, defaultLocale: 'en'});
const intl = {
  locale: language,
  localeId: language,
  language,
  defaultLocale: 'en',
  direction: isRTL ? 'rtl' : 'ltr',
  messages,
} as const;

/**
 * A row of links for one choice. Since `addressWith` starts from the present query, a link changes
 * its own choice and keeps the others. `aria-current` marks the value that is in force, including
 * the default when the address names none.
 */
const Choice = ({name}: {name: ChoiceName}) => (
  <nav className="choice" aria-label={name}>
    {Object.entries(CHOICES[name]).map(([value, label]) => (
      <a key={value} href={addressWith(name, value)} aria-current={chosen(name) === value}>
        {label}
      </a>
    ))}
  </nav>
);

const PHONE = {width: 390, height: 844};

/**
 * Gives alerts a phone-sized place at a fixed spot over the page. The outer box has no height and
 * the inner one lets touches through with `box-none`, so the sheets beneath stay usable. `useIntl`
 * reads the context, so this must be rendered inside `IntlContext`.
 */
function Alerts() {
  return (
    <View {...useRootDirection()} style={{position: 'absolute', top: 0, left: 0}}>
      <div style={{position: 'fixed', zIndex: 6000, inset: '60px auto auto 20px', width: 390, height: 0}}>
        <View style={{...PHONE, pointerEvents: 'box-none'}}>
          <MessengerLayoutContext value={PHONE}>
            <AlertBoxHost intl={useIntl()} />
          </MessengerLayoutContext>
        </View>
      </div>
    </View>
  );
}

export function Gallery() {
  return (
    <ThemeContext value={chosen('theme') as ThemeMode}>
      <IntlContext value={intl}>
        <AccessibilityProvider>
          <header className="settings">
            <h1>Gallery</h1>
            {(Object.keys(CHOICES) as ChoiceName[]).map(name => (
              <Choice key={name} name={name} />
            ))}
          </header>
          <main className="sheets">
            <Buttons />
            <Messages />
            <Chats />
            <Files />
            <Forms />
            <People />
            <Waiting />
            <Layouts />
            <RichTexts />
            <TextTypes />
            <Icons />
          </main>
          <Alerts />
        </AccessibilityProvider>
      </IntlContext>
    </ThemeContext>
  );
}
