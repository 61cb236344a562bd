/*
 * Plays video calls through from the first press to the hang-up, with the messenger in the page,
 * the host behind `window.host` and the server steered by `dev`. Before most tests a user is
 * signed in and a conversation opened, and the test then starts a call itself or lets one ring.
 * Results are read from the screen, from the state of the line, from the host's call events and
 * from the `/leave/` requests that release the agent. Delays and failures have to be set before
 * the press that sends the request they are meant for.
 */
import type {Page} from '@playwright/test';
import {findChromium} from '../../dev/chromium.mjs';
import {
  beginConversation,
  button,
  type Dev,
  expect,
  holdBack,
  pressBanner,
  restingPlace,
  type SentRequest,
  signIn,
  test,
  write,
} from './test';

// Chromium plays two made-up cameras and grants access without asking. With a single device,
// switching the camera would have nothing to switch to.
test.use({
  permissions: ['camera', 'microphone'],
  launchOptions: {
    executablePath: findChromium(),
    args: ['--use-fake-device-for-media-stream=device-count=2', '--use-fake-ui-for-media-stream'],
  },
});

/**
 * Gives undefined while the page has no host, which is why callers use `?.` or poll until the
 * state fits.
 */
const line = (page: Page) => page.evaluate(() => window.host?.line.state());

/** The host hears of each step of a call once, and in order. */
const expectCallEvents = (page: Page, ...types: string[]) =>
  expect
    .poll(() =>
      page.evaluate(() =>
        window.host?.events.filter(({group}) => group === 'VIDEO_CALL').map(({type}) => type),
      ),
    )
    .toEqual(types.map(type => `VIDEO_CALL_${type}`));

/**
 * Needs an open conversation and returns right after the press, so that a test can still act while
 * the call connects.
 */
async function pressVideoCall(page: Page): Promise<void> {
  await page.getByRole('button', {name: 'Chat actions menu'}).click();
  await page.getByRole('button', {name: 'Video call'}).click();
}

/**
 * The end button is there while the call still connects, so it proves little alone. It is awaited
 * first because a count of zero would also pass before the call screen has appeared.
 */
async function expectConnected(page: Page): Promise<void> {
  await expect(button(page, 'End Video Call')).toBeVisible();
  await expect(page.getByText('Connecting...')).toHaveCount(0);
}

/** What one of the host's operations was given, call by call. */
const handedTo = (page: Page, operation: string) =>
  page.evaluate(
    name => window.host?.calls.filter(({method}) => method === name).map(({args}) => args),
    operation,
  );

/**
 * Takes the first match, since a click on a locator that fits several elements is an error.
 */
const openConversation = (page: Page) =>
  page.getByRole('button', {name: 'Conversation with Nora Lindqvist'}).first().click();

/**
 * For tests that open the messenger again with other options and so have left the conversation
 * opened beforehand.
 */
async function callFromConversation(page: Page): Promise<void> {
  await openConversation(page);
  await pressVideoCall(page);
  await expectConnected(page);
}

// The title decides about the preparation: with “closed” or “visitor” in it a test has to open the
// messenger itself. “closes” does not match, so “the host closes the messenger” is prepared like
// the rest. Mind this when renaming a test.
test.beforeEach(async ({page, openMessenger}, {title}) => {
  if (/closed|visitor/.test(title)) return;
  await openMessenger({user: 'ida'});
  await openConversation(page);
  await expect(page.getByPlaceholder('Write a message')).toBeVisible();
});

test('the user talks with an agent, shows something, and goes on writing beside the small call', async ({
  page,
  dev,
}) => {
  // Triples the time limit, as the delayed answer alone takes six seconds of it.
  test.slow();
  // The agent is quicker than the server's answer, and knows who calls all the same.
  await dev('respond', {path: '/video-chat/conversation/initiate', delay: 6000});
  await pressVideoCall(page);
  await expect(page.getByText('Connecting...')).toBeVisible();
  await expectConnected(page);
  expect((await line(page))?.people[0].name).toBe('C_ida');

  // The labels name the present state and not what a press will do: pressing “Mic Off” turns the
  // microphone on, and the button then reads “Mic On”.
  await button(page, 'Mic Off').click();
  await button(page, 'Camera Off').click();
  await expect(button(page, 'Mic On')).toBeVisible();
  await expect(button(page, 'Camera On')).toBeVisible();
  expect(await line(page)).toMatchObject({isMicrophoneInUse: true, isCameraInUse: true});
  await expect.poll(async () => (await line(page))?.heard).toBeGreaterThan(0);
  // Noted before the switch, because the test does not care which camera comes next, just that it
  // is another one.
  const camera = (await line(page))?.camera;
  await button(page, 'Switch Camera').click();
  await expect.poll(async () => (await line(page))?.camera).not.toBe(camera);

  // Muting from the meeting's side must reach the button too. After `refuse` a press changes
  // nothing, and the button has to go on saying “Mic Off” instead of showing what the user wished
  // for.
  await page.evaluate(() => window.host?.line.muteUser());
  await expect(button(page, 'Mic Off')).toBeVisible();
  await page.evaluate(() => window.host?.line.refuse());
  await button(page, 'Mic Off').click();
  await expect(button(page, 'Mic Off')).toBeVisible();
  expect(await line(page)).toMatchObject({isMicrophoneInUse: false});

  // As when the network is weak for a moment.
  await page.evaluate(() => window.host?.line.fail('ZoomVideoSDKError_Session_Reconnecting'));

  // The package takes a second attempt to join as an error.
  await page.evaluate(() => window.host?.command('updateLanguage', {locale: 'fr'}));
  // Back to English, since the buttons further down are found by their English names.
  await page.evaluate(() => window.host?.command('updateLanguage', {locale: 'en'}));

  await page.evaluate(() => window.host?.command('goBack'));
  const smallCall = page.getByRole('button', {name: 'video call minimized view'});
  await write(page, 'It is this one');
  await expect(page.getByTestId('It is this one')).toBeVisible();
  // The position is read once the small view has come to rest; otherwise the pointer could go down
  // beside it.
  const {x, y} = await restingPlace(smallCall);
  await page.mouse.move(x + 50, y + 90);
  await page.mouse.down();
  // Drags in three steps of 5, 50 and 100 percent, which is 12.5, 125 and 250 pixels to the right
  // and twice as many down. Waiting for a frame after each lets the page handle one move before
  // the next.
  for (const way of [0.05, 0.5, 1]) {
    await page.mouse.move(x + 50 + way * 250, y + 90 + way * 500);
    await page.evaluate(() => new Promise(requestAnimationFrame));
  }
  await page.mouse.up();
  await expect.poll(async () => (await smallCall.boundingBox())?.x).toBeGreaterThan(250);
  // After the drag a plain click must still enlarge the call, as the end button pressed next
  // belongs to the large view.
  await smallCall.click();

  await button(page, 'End Video Call').click();
  await expect(page.getByPlaceholder('Write a message')).toBeVisible();
  expect(await line(page)).toMatchObject({
    isConnected: false,
    isMicrophoneInUse: false,
    isCameraInUse: false,
  });
  // Neither the weak network nor the two changes of language nor the small view may add an event
  // or start a second round.
  await expectCallEvents(page, 'INITIATED', 'STARTED', 'ENDED');
});

test('the brand’s own analytics hear how microphone and camera were switched', async ({page}) => {
  await pressVideoCall(page);
  await expectConnected(page);
  await button(page, 'Mic Off').click();
  // The meeting decides what a press does.
  await expect.poll(() => line(page)).toMatchObject({isMicrophoneInUse: true});
  for (const name of ['Mic On', 'Camera Off', 'Camera On']) await button(page, name).click();
  // The host is given the event as JSON text, so it is parsed before comparing. The filter leaves
  // the other tracked events out of the list.
  const tracked = async () =>
    (await handedTo(page, 'trackEvent'))
      ?.filter(([type]) => /_(MUTE_STATE|CAMERA_STATUS)$/.test(String(type)))
      .map(([type, event]) => [type, JSON.parse(String(event)).additional]);
  // The values describe the state after a press: “Mic Off” leads to `isMuted: false`, and “Camera
  // Off” to `isCameraOn: true`.
  await expect.poll(tracked).toEqual([
    ['VIDEO_CALL_MUTE_STATE', {isMuted: false, fromCallKit: false}],
    ['VIDEO_CALL_MUTE_STATE', {isMuted: true, fromCallKit: false}],
    ['VIDEO_CALL_CAMERA_STATUS', {isCameraOn: true}],
    ['VIDEO_CALL_CAMERA_STATUS', {isCameraOn: false}],
  ]);
});

test('where the sound goes can be chosen while a call connects, and holds once it has', async ({page}) => {
  const connectHeadset = (isThere: boolean) =>
    page.evaluate(is => window.host?.line.connectHeadset(is), isThere);
  // Waits until the list is gone, so that the next choice opens it afresh and does not press into
  // one that is closing.
  const choose = async (name: string) => {
    await button(page, 'Select audio device').click();
    await button(page, name).click();
    await expect(page.getByText('Audio Options')).toBeHidden();
  };
  // The request stays held until `letGo` is called, which keeps the call connecting for as long as
  // the choices below take.
  const letGo = await holdBack(page, '**/video-chat/conversation/initiate/**');
  await pressVideoCall(page);
  await connectHeadset(true);
  await choose('Fern Buds');
  await choose('Headset');
  await connectHeadset(false);
  expect(await handedTo(page, 'setupAudioDevice'), 'there is no sound yet').toEqual([]);

  letGo();
  await expectConnected(page);
  // Two choices were made, but one call to the host is expected, with the last of them: the entry
  // “Headset” arrives as 'Phone (EARPIECE)', and “Fern Buds” does not arrive at all.
  await expect.poll(() => handedTo(page, 'setupAudioDevice')).toEqual([['Phone (EARPIECE)']]);
  await button(page, 'Select audio device').click();
  await expect(button(page, 'Headset')).toHaveAttribute('aria-selected', 'true');
});

for (const os of ['android', 'ios']) {
  test(`a call that comes in while the messenger is closed is answered on the phone: ${os}`, async ({
    page,
    dev,
    openMessenger,
  }) => {
    // The two systems also cover the two ways of calling: iOS runs with 'chime' and Android with
    // 'zoom'.
    await openMessenger({user: 'ida', os, calls: os === 'ios' ? 'chime' : 'zoom'});
    await page.evaluate(() => window.host?.close());
    await dev('call', {do: 'ring'});
    await button(page, 'Answer').click();
    await expect(button(page, 'End Video Call')).toBeVisible();
    // The end button may show before the line stands, so the connection is awaited on its own
    // before the second call rings.
    await expect.poll(async () => (await line(page))?.isConnected).toBe(true);

    await dev('call', {do: 'ring audio'});
    await button(page, 'Decline').click();
    // The one `/leave/` belongs to the declined call. The running call must have sent none, and
    // its line is checked next.
    await expect
      .poll(async () => (await dev<SentRequest[]>('requests')).filter(({path}) => path.includes('/leave/')))
      .toHaveLength(1);
    expect(await line(page)).toMatchObject({isConnected: true});

    await button(page, 'Minimize screen').click();
    await expect(page.getByPlaceholder('Write a message')).toBeVisible();
  });
}

test('a call that is answered takes the place of the one on screen', async ({page, dev}) => {
  const answer = async () => {
    await dev('call', {do: 'ring'});
    await button(page, 'Answer').click();
  };
  // The first call fails on purpose, so that the answered one has a failure message to replace.
  // Later a small running call is replaced in the same way.
  await dev('respond', {path: '/video-chat/conversation/initiate', status: 500});
  await pressVideoCall(page);
  await expect(page.getByText('Call Failed')).toBeVisible();
  await answer();
  await expectConnected(page);
  await page.evaluate(() => window.host?.command('goBack'));
  await expect(page.getByRole('button', {name: 'video call minimized view'})).toBeVisible();
  await answer();
  await expect(button(page, 'Minimize screen')).toBeVisible();
  await expectConnected(page);
  const [failed, talked] = [
    ['INITIATED', 'FAILED', 'ENDED'],
    ['INITIATED', 'STARTED', 'ENDED'],
  ];
  // Three calls in a row: the first failed, the second ended when the third was answered, and the
  // third still runs and so has no ENDED.
  await expectCallEvents(page, ...failed, ...talked, 'INITIATED', 'STARTED');
});

test('who declines a call on one device does not hang up on the other', async ({
  page,
  dev,
  browser,
  baseURL,
}) => {
  // A context of its own shares no storage with `page`, so the tablet counts as a second device of
  // the same user.
  const context = await browser.newContext({baseURL});
  const tablet = await context.newPage();
  await tablet.goto('/?autoboot=1&user=ida');
  // The tablet must be connected before the call rings, or it might miss the ringing it is
  // supposed to decline.
  await tablet.waitForFunction(() => window.host?.events.some(({type}) => type === 'MQTT_CLIENT_CONNECTED'));
  await dev('call', {do: 'ring'});
  await expect(button(tablet, 'Decline')).toBeVisible();
  await button(page, 'Answer').click();
  await expectConnected(page);
  // Set up before the press, because a response that came in between would be missed and the wait
  // would run out.
  const asked = tablet.waitForResponse(/fetchMessages/);
  await button(tablet, 'Decline').click();
  await asked;
  // The message has to show up on the tablet first. That gives the decline time to take effect
  // before the line on the other device is checked.
  await dev('say', {text: 'Can you hear me?', as: 'agent'});
  await expect(tablet.getByTestId('notificationButton')).toBeVisible();
  expect(await line(page)).toMatchObject({isConnected: true});
  await context.close();
});

test('a call that is answered while the messenger loads is there once it has', async ({
  page,
  dev,
  expectEvent,
}) => {
  // The call reaches a loading page by push, so the registration has to be finished before the
  // reload.
  await expectEvent('PUSH_NOTIFICATION_REGISTRATION_SUCCESS');
  // Eight seconds without a handshake leave room to ring and answer while the messenger still
  // loads.
  await dev('respond', {path: '/livechat/handshake', delay: 8000});
  await page.reload();
  // The phone listens again.
  await page.waitForResponse(/dev\/pushes/);
  await dev('call', {do: 'ring'});
  await button(page, 'Answer').click();
  await expect(button(page, 'End Video Call')).toBeVisible();
});

test('who hangs up before the server knows the call leaves no agent ringing', async ({page, dev}) => {
  const letGo = await holdBack(page, '**/video-chat/conversation/initiate/**');
  await pressVideoCall(page);
  await button(page, 'End Video Call').click();
  const leaves = async () =>
    (await dev<SentRequest[]>('requests')).filter(({path}) => path.includes('/leave/')).length;
  // The first `/leave/` goes out at the press, while the beginning is still held back and the
  // server has no call to end. Once `letGo` lets it through, a second one must follow for the call
  // that begins only then.
  await expect.poll(leaves).toBe(1);
  letGo();
  await expect.poll(leaves).toBe(2);
});

test('who comes back into a call and hangs up at once keeps no agent waiting', async ({page, dev}) => {
  await pressVideoCall(page);
  await expectConnected(page);
  await dev('call', {do: 'drop'});
  await page.reload();
  await page.getByRole('button', {name: 'Conversation with You'}).first().click();
  // Holds the answer for 2.5 seconds, so that the hang-up comes while the user is still on the way
  // back into the call.
  await dev('respond', {path: '/video-chat/conversation/rejoin', delay: 2500, arrivesLate: true});
  await page.getByText('Join Back').click();
  await button(page, 'End Video Call').click();
  await expect(page.getByText('Video Call Ended')).toBeVisible();
});

test.describe('a call ends for both, whoever ends it', () => {
  const endings: Record<
    string,
    (page: Page, dev: (handle: string, body?: object) => Promise<unknown>) => unknown
  > = {
    'the agent hangs up': (_, dev) => dev('call', {do: 'hangUp'}),
    'the line breaks': page => page.evaluate(() => window.host?.line.breakLine()),
    'the host closes the messenger': page => page.evaluate(() => window.host?.command('closeMessenger')),
    'the user signs out': page => page.evaluate(() => window.host?.command('logout')),
  };
  // Every entry becomes a test with its key as the title, so the rule on titles in `beforeEach`
  // applies to the keys as well.
  for (const [name, end] of Object.entries(endings)) {
    test(name, async ({page, dev}) => {
      await pressVideoCall(page);
      await expectConnected(page);
      // Turned on first, because a camera that was never in use would pass the check for its
      // release without proving anything.
      await button(page, 'Camera Off').click();
      await expect(button(page, 'Camera On')).toBeVisible();
      await end(page, dev);
      await expect.poll(() => line(page)).toMatchObject({isConnected: false, isCameraInUse: false});
      await expectCallEvents(page, 'INITIATED', 'STARTED', 'ENDED');
      const whoLeft = async () =>
        (await dev<SentRequest[]>('requests'))
          .filter(({path}) => path.includes('/leave/'))
          .map(({headers}) => headers['x-user-id']);
      // Exactly one request, and in the user's name. This matters most for the sign-out, where the
      // call has to be left under the identity that is just being given up.
      await expect.poll(whoLeft).toEqual(['C_ida']);
    });
  }
});

test('a call that runs goes on when the answer to its beginning is lost', async ({page}) => {
  // The promise's callback runs at once, so `lose` already holds the real `resolve` when the route
  // needs it; the empty function merely gives the variable a value until then.
  let lose = () => {};
  const isLost = new Promise<void>(resolve => {
    lose = resolve;
  });
  await page.route('**/video-chat/conversation/initiate/**', async route => {
    // Passes the request on to the server, so the call does begin. The page is then given a broken
    // connection instead of the answer.
    await route.fetch();
    await isLost;
    await route.abort();
  });
  await pressVideoCall(page);
  await expectConnected(page);
  // Listening starts before `lose`, or the failure could pass unnoticed.
  const failure = page.waitForEvent('requestfailed');
  lose();
  await failure;
  // Switching the camera after the failure shows that the call still obeys and is not just left
  // standing on screen. The events at the end accordingly hold no FAILED.
  await button(page, 'Camera Off').click();
  await expect.poll(() => line(page)).toMatchObject({isConnected: true, isCameraInUse: true});
  await button(page, 'End Video Call').click();
  await expectCallEvents(page, 'INITIATED', 'STARTED', 'ENDED');
});

test('a call leaves room for an agent who watches, for what they show, and for a message', async ({
  page,
  dev,
}) => {
  await dev('say', {kind: 'co-browse invite without terms', as: 'agent'});
  await button(page, 'Yes, please').click();
  // Repeats the attempt until it no longer throws, as the agent may not be able to join right
  // after the user has agreed.
  const join = () => expect(() => page.evaluate(() => window.host?.agent.join())).toPass();
  await join();
  await button(page, 'Yes').click();
  await pressVideoCall(page);
  await expectConnected(page);
  // A click fails when something else covers the button, so this press also proves that the large
  // call leaves the co-browsing controls free.
  await button(page, 'End Session').click();
  await button(page, 'Minimize screen').click();
  const smallCall = page.getByRole('button', {name: 'video call minimized view'});
  await restingPlace(smallCall);

  await dev('say', {kind: 'agent screen', as: 'agent'});
  await page.getByRole('link', {name: 'Look at my screen'}).click();
  await button(page, 'Minimize screen').click();
  const smallScreen = button(page, 'Agent screen share minimized view');
  await expect(smallScreen).toBeVisible();
  await button(page, 'Go back').click();
  await smallCall.click();
  await expectConnected(page);
  await dev('say', {text: 'It is in the second row'});
  await pressBanner(page);
  await expect(page.getByPlaceholder('Write a message')).toBeVisible();
  // A trial click checks that the element can be reached but does not press it. Both passing means
  // that neither small view hides the other and the conversation covers neither.
  await smallScreen.click({trial: true});
  await smallCall.click({trial: true});
});

test('a new theme ends no call before the user agrees', async ({page}) => {
  await pressVideoCall(page);
  await expectConnected(page);
  // The change of theme leads to two questions here. “OK” goes along with the first, and “No” at
  // the second must leave the call connected.
  await page.evaluate(() => window.host?.command('updateThemeMode', {themeMode: 'DARK'}));
  await button(page, 'OK').click();
  await button(page, 'No').click();
  await expectConnected(page);
});

test('without a provider no call is offered', async ({page, openMessenger}) => {
  await openMessenger({user: 'ida', calls: 'none'});
  await openConversation(page);
  await page.getByRole('button', {name: 'Chat actions menu'}).click();
  // Waits for another entry of the menu first; in a menu that is not open yet, “Video call” would
  // be missing anyway.
  await expect(page.getByText('Download transcript')).toBeVisible();
  await expect(page.getByText('Video call')).toHaveCount(0);
});

test('a call that fails says so, once', async ({page, dev}) => {
  await dev('respond', {path: '/video-chat/conversation/initiate', status: 500});
  await pressVideoCall(page);
  await expect(page.getByText('Sorry, we could not connect the call.')).toBeVisible();
  // No agent waits while the user reads.
  await expect
    .poll(async () => (await dev<SentRequest[]>('requests')).filter(({path}) => path.includes('/leave/')))
    .toHaveLength(1);
  await page.keyboard.press('Escape');
  await expect(page.getByText('Call Failed')).toHaveCount(0);
  // Set again so that the second attempt fails too. The first message is closed with Escape and
  // this one with its button, and both ways must give the same events.
  await dev('respond', {path: '/video-chat/conversation/initiate', status: 500});
  await pressVideoCall(page);
  await page.getByText('Close', {exact: true}).click();
  // FAILED is followed by one ENDED in each round; closing the message must not report the end a
  // second time.
  await expectCallEvents(page, 'INITIATED', 'FAILED', 'ENDED', 'INITIATED', 'FAILED', 'ENDED');
});

/** Why the meeting can't be joined. */
const obstacles: Record<string, (page: Page, dev: Dev) => Promise<unknown>> = {
  // The line fails while the server's answer is still 1.5 seconds away, so the failure comes
  // before the page knows the call's details.
  async zoom(page, dev) {
    await dev('respond', {path: '/video-chat/conversation/initiate', delay: 1500, arrivesLate: true});
    await pressVideoCall(page);
    await expect(page.getByText('Connecting...')).toBeVisible();
    await page.evaluate(() => window.host?.line.fail());
  },
  // The server answers with success but with an empty participant, so there is nothing to join the
  // meeting with.
  async chime(page, dev) {
    const nothing = {conversation: {id: 'c'}, participant: {}};
    await dev('respond', {path: '/video-chat/conversation/fetch', status: 200, body: nothing});
    await pressVideoCall(page);
  },
};
for (const [calls, fail] of Object.entries(obstacles)) {
  test(`a call that can’t be joined says so until the user closes it, and no agent waits: ${calls}`, async ({
    page,
    dev,
    openMessenger,
  }) => {
    await openMessenger({user: 'ida', calls, os: 'ios'});
    await openConversation(page);
    await fail(page, dev);
    await expect(page.getByText('Call Failed')).toBeVisible();
    // The card below tells that it is over.
    const card = page.getByText(/Video Call (Declined|Ended)/);
    // While the message is open the card need only exist in the page; it has to be visible once
    // the message is closed. The check after this one makes sure that the news of the end has not
    // taken the message away.
    await expect(card).toBeAttached();
    await expect(page.getByText('Call Failed')).toBeVisible();
    await page.getByText('Close', {exact: true}).click();
    await expect(card).toBeVisible();
    await expectCallEvents(page, 'INITIATED', 'FAILED', 'ENDED');
  });
}

test('a step back takes away the menu under which a call has failed, and then what tells of that', async ({
  page,
  dev,
}) => {
  // The six seconds keep the call connecting while it is made small and the menu is opened.
  await dev('respond', {path: '/video-chat/conversation/initiate', delay: 6000, arrivesLate: true});
  await pressVideoCall(page);
  await button(page, 'Minimize screen').click();
  await page.getByRole('button', {name: 'Chat actions menu'}).click();
  await expect(page.getByText('Download transcript')).toBeVisible();
  await page.evaluate(() => window.host?.line.fail());
  await expect(page.getByText('Call Failed')).toBeVisible();
  // The first step closes the menu although the failure came later, and the message stays. The
  // second step then closes the message.
  await page.keyboard.press('Escape');
  await expect(page.getByText('Download transcript')).toHaveCount(0);
  await expect(page.getByText('Call Failed')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.getByText('Call Failed')).toHaveCount(0);
});

test('a call that is answered lies over menus and photos, large and small', async ({page, dev}) => {
  await dev('say', {kind: 'image', as: 'agent'});
  // Opens the photo, so that the answered call has something to lie above. The round after it does
  // the same with the menu.
  await page.getByTestId('uploadedMedia').first().click();
  await dev('call', {do: 'ring'});
  await button(page, 'Answer').click();
  await expectConnected(page);
  await button(page, 'Minimize screen').click();
  await page.getByRole('button', {name: 'video call minimized view'}).click();
  await button(page, 'End Video Call').click();

  await page.getByRole('button', {name: 'Chat actions menu'}).click();
  // The menu must be open before the phone rings, or the call would have nothing to cover.
  await expect(button(page, 'Video call')).toBeVisible();
  await dev('call', {do: 'ring'});
  await button(page, 'Answer').click();
  await expectConnected(page);
  await expect(button(page, 'Minimize screen'), 'a screen reader hears that it is in the call').toBeFocused();
  await button(page, 'End Video Call').click();
  await expect(page.getByPlaceholder('Write a message')).toBeVisible();
});

test('a screen reader tells what has become of a call, in the words of its card', async ({
  page,
  openMessenger,
}) => {
  await openMessenger({user: 'ida', screenReader: '1'});
  await callFromConversation(page);
  await button(page, 'End Video Call').click();
  const told = () => page.evaluate(() => window.host?.announcements);
  await expect.poll(told).toContain('Video Call Ended');
  // The card is a message in the conversation, but it must not be read out as one the user has
  // sent.
  expect((await told())?.join()).not.toContain('You have sent');
});

test('a call through the app’s own module is heard and seen, and its card leads back into it', async ({
  page,
  openMessenger,
}) => {
  await openMessenger({user: 'ida', calls: 'chime'});
  await callFromConversation(page);
  await button(page, 'Mic Off').click();
  await button(page, 'Camera Off').click();
  await expect.poll(() => line(page)).toMatchObject({isMicrophoneInUse: true, isCameraInUse: true});

  // Reloads without hanging up, so the call goes on at the server and its card still offers the
  // way back.
  await page.reload();
  await page.getByRole('button', {name: 'Conversation with You'}).first().click();
  await page.getByText('Join Back').click();
  await expectConnected(page);
  await button(page, 'Minimize screen').click();
  await page.getByRole('button', {name: 'video call minimized view'}).click();
  await button(page, 'End Video Call').click();
  await expect.poll(() => line(page)).toMatchObject({isMicrophoneInUse: false, isCameraInUse: false});
  await expect(page.getByText('Video Call Ended')).toBeVisible();
  // One round is expected, although the call had also been joined before the reload.
  await expectCallEvents(page, 'INITIATED', 'STARTED', 'ENDED');
});

test('a call through the app’s own module ends with its line', async ({page, openMessenger}) => {
  await openMessenger({user: 'ida', calls: 'chime'});
  await callFromConversation(page);
  // Nobody hangs up here: the broken line alone has to end the call, update the card and report
  // ENDED once.
  await page.evaluate(() => window.host?.line.breakLine());
  await expect(page.getByText('Video Call Ended')).toBeVisible();
  await expectCallEvents(page, 'INITIATED', 'STARTED', 'ENDED');
});

test('through the app’s own module, too, a call that is declined or closed is over, and its card says how', async ({
  page,
  dev,
  openMessenger,
}) => {
  await openMessenger({user: 'ida', calls: 'chime'});
  await callFromConversation(page);
  // In use before the messenger closes, so that its release can be seen afterwards.
  await button(page, 'Camera Off').click();
  await expect.poll(() => line(page)).toMatchObject({isCameraInUse: true});
  await page.evaluate(() => window.host?.command('closeMessenger'));
  await expect.poll(() => line(page)).toMatchObject({isConnected: false, isCameraInUse: false});

  await page.evaluate(() => window.host?.open());
  await page.getByRole('button', {name: 'Conversation with You'}).first().click();
  await expect(page.getByText('Video Call Ended')).toBeVisible();
  // With the agent away the next call stays at “Connecting...”, which leaves time to decline it.
  await dev('call', {do: 'away'});
  await pressVideoCall(page);
  await expect(page.getByText('Connecting...')).toBeVisible();
  // The first of the two requests is from the call before. Waiting for the second makes sure that
  // the server knows the new call when it is declined.
  await expect
    .poll(
      async () =>
        (await dev<SentRequest[]>('requests')).filter(({path}) => path.includes('/initiate/')).length,
    )
    .toBe(2);
  await dev('call', {do: 'decline'});
  await expect(page.getByText('Video Call Declined')).toBeVisible();
  // The declined call was never connected, so it has no STARTED, and being declined is not a
  // failure, so it has no FAILED either.
  await expectCallEvents(page, 'INITIATED', 'STARTED', 'ENDED', 'INITIATED', 'ENDED');
});

test('a visitor who signs in during a call goes on with it', async ({
  page,
  dev,
  openMessenger,
  expectEvent,
}) => {
  await openMessenger();
  // A visitor has no conversation to open yet, and the call is started from the menu of one.
  await beginConversation(page, 'Can we talk?');
  await expect(page.getByTestId('Can we talk?')).toBeVisible();
  await pressVideoCall(page);
  await expectConnected(page);

  await signIn(page, dev, 'ida');
  await expectEvent('UPDATE_USER_SUCCESS');
  await expect.poll(() => line(page)).toMatchObject({isConnected: true});
  // No ENDED and no second INITIATED: the sign-in must not restart the call behind the scenes.
  await expectCallEvents(page, 'INITIATED', 'STARTED');
  await button(page, 'End Video Call').click();
  await expect(page.getByPlaceholder('Write a message')).toBeVisible();
  await expectCallEvents(page, 'INITIATED', 'STARTED', 'ENDED');
  // The call began under the visitor's identity but is left under that of the signed-in user.
  await expect
    .poll(async () => (await dev<SentRequest[]>('requests')).find(({path}) => path.includes('/leave/')))
    .toMatchObject({headers: {'x-user-id': 'C_ida'}});
});

for (const moment of ['before', 'after']) {
  test(`a call that is answered ${moment} a visitor signs in is there afterwards`, async ({
    page,
    dev,
    openMessenger,
    expectEvent,
  }) => {
    await openMessenger();
    await beginConversation(page, 'Can we talk?');
    await expect(page.getByTestId('Can we talk?')).toBeVisible();
    // Twice, because with 'before' both the reload and the sign-in may ask for a handshake, and
    // both have to be slow enough for the answer to fall in between.
    await dev('respond', {path: '/livechat/handshake', delay: 6000, times: 2});
    if (moment === 'before') {
      await page.reload();
      // The reloaded page has to listen for pushes again before the call rings.
      await page.waitForResponse(/dev\/pushes/);
    }
    await dev('call', {do: 'ring'});
    await expect(button(page, 'Answer')).toBeVisible();
    // With 'after' the sign-in is under way when the call is answered; with 'before' the answer
    // comes while the page loads and the sign-in follows. Both orders have to end in a connected
    // call.
    if (moment === 'after') await signIn(page, dev, 'ida');
    await button(page, 'Answer').click();
    if (moment === 'before') await signIn(page, dev, 'ida');
    await expectEvent('UPDATE_USER_SUCCESS');
    await expectConnected(page);
  });
}
