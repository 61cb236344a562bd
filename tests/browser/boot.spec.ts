/*
 * Starts the messenger in a real browser and checks what the host is told and what the server was
 * asked. Actions go through the page or `window.host`, while `dev` sets the server's behaviour and
 * hands back the requests it has recorded. The session tests read the handshakes in order, since
 * their tokens and users show which session was carried on.
 */
import {expect, type SentRequest, test} from './test';

const HANDSHAKE = '/livechat/handshake/appHandshake';

test('pressing “Open chat” starts a session that outlives a reload', async ({page, dev, expectEvent}) => {
  const openChat = async () => {
    await page.getByRole('button', {name: 'Open chat'}).click();
    await expectEvent('BOOT_COMPLETE');
    await expectEvent('MQTT_CLIENT_CONNECTED');
  };
  await page.goto('/');
  await openChat();
  await page.reload();
  await openChat();

  const requests = await dev<SentRequest[]>('requests');
  const tokens = requests.filter(({path}) => path === HANDSHAKE).map(({body}) => body.chatSessionToken);
  // The first start has no token to send and the one after the reload sends the one it kept.
  // Comparing the whole list also rules out a third handshake.
  expect(tokens).toEqual([null, expect.any(String)]);
});

test.describe('a start that fails says so', () => {
  const refusal = {
    filter: {
      filters: [{filterType: 'AND', filters: [{field: 'AVAILABLE_AGENTS', filterType: 'LT', values: [100]}]}],
    },
  };

  test('with the reason', async ({page, dev, expectEvent}) => {
    // Loads the page anew for each case, so no earlier start is left over, and lays `change` over
    // the host's settings. A key given as undefined still overrides, which is how `environmentUrl`
    // is taken out.
    const boot = async (change: object, error: object) => {
      await page.goto('/?user=42');
      await page.waitForFunction(() => window.host);
      await page.evaluate(more => window.host?.command('boot', {...window.host.settings, ...more}), change);
      await expectEvent('BOOT_FAILED', error);
    };
    await boot({user: {id: '42', hash: 'forged'}}, {error: 'NETWORK_ERROR'});
    await boot(
      {environment: 'nowhere', environmentUrl: undefined},
      {error: 'Error in takeOff: Environment is not equal to the value provided by quillmar'},
    );
    // Comes last because it changes the server's configuration, which the two starts above must
    // not meet.
    await dev('config', {application: {visibilityConfig: refusal}});
    await boot({}, {error: 'LIVE_CHAT_UNAVAILABLE', payload: ['AVAILABLE_AGENTS']});
  });

  for (const [state, status] of [
    ['is down', 0],
    ['answers 500', 500],
  ] as const) {
    test(`when the server ${state}, and “Try again” works once it is back`, async ({
      page,
      dev,
      expectEvent,
    }) => {
      // A browser may ask again by itself after a cut connection, so there is no telling how often.
      await dev('respond', {path: '/livechat/handshake', status, times: 1000});
      // On a screen this small the button could slip below the edge; ratio 1 further down demands
      // that the whole of it is in view.
      await page.setViewportSize({width: 320, height: 568});
      await page.goto('/?autoboot=1');
      await expectEvent('BOOT_FAILED', {error: 'NETWORK_ERROR'});
      // Zero times lifts the failing answers set above, so the next attempt gets through.
      await dev('respond', {path: '/livechat/handshake', times: 0});
      await expect(page.getByRole('button', {name: /try again/i})).toBeInViewport({ratio: 1});
      await page.getByText(/try again/i).click();
      await expectEvent('BOOT_COMPLETE');
    });
  }
});

test('a logout and a new sign-in leave nothing of the user before', async ({
  page,
  openMessenger,
  dev,
  expectEvent,
}) => {
  await openMessenger({user: 'ann'});
  await page.evaluate(() => window.host?.command('logout'));
  await expectEvent('ANONYMOUS_SESSION_CREATION_SUCCESS');
  const bea = {id: 'bea', hash: await dev<string>('signature?userId=bea')};
  await page.evaluate(user => window.host?.command('updateUser', user), bea);
  await expectEvent('UPDATE_USER_SUCCESS');

  await expectEvent('MQTT_CLIENT_CONNECTED');

  const requests = await dev<SentRequest[]>('requests');
  const handshakes = requests.filter(({path}) => path === HANDSHAKE);
  // The logout starts a session without token or user. Bea's handshake then carries the visitor's
  // token, as she signs in from that session and not from Ann's.
  expect(handshakes.map(({body}) => [Boolean(body.chatSessionToken), body.chatUser?.userId])).toEqual([
    [false, 'ann'],
    [false, undefined],
    [true, 'bea'],
  ]);
  // The visitor's pushes are withdrawn in the visitor's name, however late.
  const later = requests
    .slice(requests.lastIndexOf(handshakes[2]))
    .filter(({path}) => /^\/livechat\/(?!handshake|event\/push\/unregister-device)/.test(path));
  expect(new Set(later.map(({headers}) => headers['x-user-id']))).toEqual(new Set(['C_bea']));
  // A single token after the last handshake means that no request still uses that of an earlier
  // session.
  expect(new Set(later.map(({headers}) => headers['x-chat-token'])).size).toBe(1);
});
