/*
 * Checks which addresses card data may go to. The transport's `send` is replaced, so no request
 * leaves and calls can be counted.
 */
import {expect, test, vi} from 'vitest';
import {initializeRestClient} from '../../core/rest/restClient';
import {httpTransport} from '../../platform/network/httpTransport';
import {conversationService} from './conversationService';

test.each([
  ['https://chat.test', 'http://vault.test/cards', false],
  ['https://chat.test', '//vault.test/cards', false],
  ['https://chat.test', 'HTTPS://vault.test/cards', true],
  ['http://localhost:8080', 'http://localhost:8080/vault', true],
])('with the chat at %s, card data goes to %s: %s', async (chatServer, url, isSent) => {
  // The spy stays from case to case, so earlier calls have to be cleared before counting.
  const send = vi.spyOn(httpTransport, 'send').mockReset();
  send.mockResolvedValue({status: 200, headers: {}, text: 'receipt'});
  initializeRestClient(chatServer);
  const sending = conversationService.sendSecureData(url, undefined, 'card');
  // A refusal rejects, and becomes undefined here to fit the same comparison.
  expect(await sending.catch(() => undefined)).toBe(isSent ? 'receipt' : undefined);
  expect(send).toHaveBeenCalledTimes(isSent ? 1 : 0);
});
