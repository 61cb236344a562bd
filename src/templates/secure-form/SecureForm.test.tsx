// @vitest-environment jsdom
import {cleanup, fireEvent, render, screen} from '@testing-library/react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {createVault} from '../../../dev/server/world/vault';
import {buildGlobalStyles} from '../../ui-foundation/theme/buildGlobalStyles';
import {SecureForm} from './SecureForm';

/**
 * A real key pair, since with a key that cannot be used the form would raise no action and there
 * would be nothing to compare.
 */
const vault = createVault();
const fields = [{fieldName: 'holder', name: 'Holder', type: 'TEXT'}];

beforeEach(() => buildGlobalStyles());
afterEach(cleanup);

test('a payment that may have arrived is repeated as it was, also after another one, but never in another form', () => {
  const onAction = vi.fn();
  const form = (submitResponseUrl: string) => (
    <SecureForm
      messageId="m"
      submitResponseUrl={submitResponseUrl}
      fields={fields}
      button={{id: 'pay', title: 'Pay'}}
      publicKeyForEncryption={vault.publicKey}
      onAction={onAction}
    />
  );
  const {rerender} = render(form('https://vault/1'));
  // Gives the encrypted data of the latest action raised, not of the first one.
  const pay = (holder: string) => {
    fireEvent.change(screen.getByRole('textbox'), {target: {value: holder}});
    fireEvent.click(screen.getByText('Pay'));
    return onAction.mock.lastCall?.[0].payload.values.secureData;
  };
  const first = pay('Ida');
  expect(pay('Ben')).not.toEqual(first);
  // Ben's request lies in between, so this holds only if the earlier ones are kept as a list and
  // not just the last.
  expect(pay('Ida')).toEqual(first);
  // The message stays "m" and only the address differs, so it must be the compared content that
  // rules the old request out.
  rerender(form('https://vault/2'));
  expect(pay('Ida')).not.toEqual(first);
});
