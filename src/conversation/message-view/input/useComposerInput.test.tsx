// @vitest-environment jsdom
import {renderHook} from '@testing-library/react';
import type {ReactNode} from 'react';
import {beforeAll, expect, test} from 'vitest';
import {IntlContext} from '../../../ui-foundation/intl/IntlProvider';
import {getIntlContextValue} from '../../../ui-foundation/intl/locale';
import {buildGlobalStyles} from '../../../ui-foundation/theme/buildGlobalStyles';
import {useComposerInput} from './useComposerInput';

// The hook reads `composerInputVariables` while it renders, so the styles are built first.
beforeAll(() => buildGlobalStyles());

// Each row pairs a locale with the whole placeholder expected for it.
test.each([
  ['en', 'Send your message here'],
  ['pl', 'Wyślij wiadomość'],
])(
  'an empty input invites to write in the language %s, also one without words of its own for it',
  (locale, text) => {
    const wrapper = ({children}: {children: ReactNode}) => (
      <IntlContext value={getIntlContextValue({locale})}>{children}</IntlContext>
    );
    // With `disableInput` set, the hook would return the placeholder for a disabled input instead
    // of the invitation tested here.
    const options = {disableInput: false, isConversationClosed: false};
    expect(renderHook(() => useComposerInput(options), {wrapper}).result.current.placeholder).toBe(text);
  },
);
