import {type ReactNode, useMemo} from 'react';
import {currentClient} from '../sync/currentClient';
import {useActiveLocale, useTextLanguage} from '../ui-foundation/intl/activeLocale';
import {IntlContext} from '../ui-foundation/intl/IntlProvider';
import {getIntlContextValue} from '../ui-foundation/intl/locale';

/**
 * Texts for what is drawn before a boot has ended, or after the messenger has failed. Only a boot makes a language the
 * active one, so until then the one that the host asks for counts.
 */
export function EarlyIntlProvider({children}: {children?: ReactNode}) {
  const {locale: activeLocale, externalMessages} = useActiveLocale();
  const applicationConfig = currentClient.getApplicationConfig();
  const locale = applicationConfig ? activeLocale : currentClient.getAppSettings()?.locale;
  const value = useMemo(() => {
    const intl = getIntlContextValue({applicationConfig, locale});
    return {...intl, messages: {...intl.messages, ...externalMessages}};
  }, [applicationConfig, locale, externalMessages]);
  useTextLanguage(value.localeId);
  return <IntlContext value={value}>{children}</IntlContext>;
}
