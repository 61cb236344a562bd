/*
 * Takes a simulated user through random walks of trouble and checks that the device ends up with
 * what the server holds. A walk starts a fake server, a broker and a reader, performs random steps
 * with waits between them, then repairs everything and compares messages, unread counts and the
 * number of requests. Its seed decides all the choices, so a failing walk can be repeated. For a
 * failure, the walk runs again with steps left out, and the shortest story with the same fault is
 * reported.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {type Conversation, updateMessage} from '../../dev/server/world/conversations';
import {startChatWorld} from '../../tests/node/chatWorld';
import {startDice} from '../../tests/node/dice';
import {startFakeBroker} from '../../tests/node/fakeBroker';
import {startFakeChatServer} from '../../tests/node/fakeChatServer';
import {startReader} from '../../tests/node/reader';
import type {ChatMessage} from '../core/records';
import {appState} from '../platform/device/appState';
import {createListeners} from '../platform/listeners';
import {reachability} from '../platform/network/reachability';
import type {AppStateName} from '../platform/services';
import {isIncomingMessage, isSentMessage} from '../state/messages/predicates';

let broker: ReturnType<typeof startFakeBroker>;
// Looks `broker` up at each connect, because every walk puts a new one there.
vi.mock('mqtt', () => ({
  connect: (...args: Parameters<typeof broker.connect>) => broker.connect(...args),
}));

const appStates = createListeners<AppStateName>();
const networks = createListeners<boolean | undefined>();

beforeEach(() => {
  // Only timers and the date are faked; microtasks and the rest of the clock functions stay real.
  vi.useFakeTimers({
    toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'],
  });
  vi.spyOn(appState, 'subscribe').mockImplementation(appStates.subscribe);
  vi.spyOn(reachability, 'subscribe').mockImplementation(networks.subscribe);
  for (const level of ['log', 'info', 'warn', 'error'] as const)
    vi.spyOn(console, level).mockImplementation(() => {});
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const MINUTE = 60_000;
const CONVERSATIONS = '/livechat/conversation';
const DISTURBED = [
  CONVERSATIONS,
  `${CONVERSATIONS}/fetchMessages`,
  `${CONVERSATIONS}/fetchMessage`,
  `${CONVERSATIONS}/send`,
  `${CONVERSATIONS}/chatUsers`,
  '/livechat/event/fetch-notifications',
  '/livechat/event/publish',
];
/**
 * What a captive network answers: status 200, but a page instead of data.
 */
const SIGN_IN_PAGE = {status: 200, data: '<!doctype html><title>Welcome to our hotel</title>'};
/** Makes a message too long for its event: it is announced, and fetched. */
const AND_SO_ON = ' and so on'.repeat(200);

const textOf = ({messagePayload}: ChatMessage) => messagePayload?.text?.replace(AND_SO_ON, '…');
/**
 * Counts the surplus copies: for a, a, b it gives 3 - 2 = 1.
 */
const countTwice = (texts: unknown[]) => texts.length - new Set(texts).size;

let endWalk = (): void => {};

/** Fails with its story. Steps can be left out of it. */
async function walk(seed: number, leftOut: readonly number[]): Promise<void> {
  let dice = startDice(seed);
  // These wrappers read `dice` at each call. Taken directly from the first dice, they would not
  // notice when a step gets its own.
  const {roll, pick}: typeof dice = {roll: sides => dice.roll(sides), pick: items => dice.pick(items)};
  const story: string[] = [];
  // `what` has to be the first line of the message, since `kindOf` tells faults apart by it.
  const hold = (what: string, actual: unknown, expected: unknown) =>
    expect(actual, [what, `walk ${seed}`, ...story].join('\n')).toEqual(expected);

  // A fixed start keeps dates the same each time a seed is run.
  vi.setSystemTime('2026-03-01');
  broker = startFakeBroker();
  let isBrokerUnsound = false;
  let isLineCut = false;
  const {account, world, handshakeDetails, ...chats} = startChatWorld(event => {
    // An unsound broker may lose an event, deliver it twice, repeat it after 3 seconds, or hold it
    // back for up to 90. Otherwise it arrives once, after 40 ms.
    const delays = isBrokerUnsound ? pick([[], [], [40], [40, 3000], [40, 40], [roll(90_000)]]) : [40];
    for (const delay of delays) broker.publish(event, delay);
  });
  /** The server can't give these alone. */
  const brokenIds = new Set<string>();
  const server = startFakeChatServer({}, request =>
    brokenIds.has(request.query.messageId) ? {status: 500} : chats.answer(request),
  );
  const repair = () => {
    isLineCut = false;
    server.repair();
    broker.setReachable(true);
    networks.emit(true);
  };

  const conversations = [chats.begin(1 + roll(70)), chats.begin(1 + roll(70))];
  let [open, other] = conversations;
  let said = 0;
  // The running number makes each text unique, so that order, loss and repetition show in the
  // texts alone.
  const say = (conversation: Conversation, sender?: string, isLong = roll(3) === 0) => {
    said += 1;
    return chats.say(conversation, `${said}${isLong ? AND_SO_ON : ''}`, sender);
  };
  const reader = startReader(handshakeDetails);
  endWalk = () => {
    reader.stop();
    world.end();
    server.stop();
    vi.clearAllTimers();
  };
  await vi.advanceTimersByTimeAsync(1000);
  reader.open(open.id);
  await vi.advanceTimersByTimeAsync(roll(3) * 1000);

  // A function, because `open` changes when the user goes to the other conversation.
  const items = () => reader.messagesOf(open.id)?.items ?? [];
  const steps: Record<string, () => void> = {
    agentWrites() {
      for (let count = pick([1, 1, 3, 25, 60]); count; count -= 1) say(roll(4) ? open : other);
    },
    agentTypes: () => chats.announce(open, {type: `CHAT_USER_${pick(['START', 'STOP'])}_TYPING`}),
    messageChanges() {
      const message = pick(open.messages.filter(({deleted}) => !deleted));
      updateMessage(world, account, message, {payload: {text: `changed ${roll(1000)}`}});
    },
    messageIsWithdrawn() {
      // Spares the unread messages and the last one: with 10 messages and 2 unread, slice(0, -3)
      // leaves the first 7. The list is compared by its last message at the end, so that one must
      // not be withdrawn.
      const message = pick(open.messages.slice(0, -1 - open.unread));
      if (message) updateMessage(world, account, Object.assign(message, {deleted: true}), {});
    },
    messagesCannotBeFetched() {
      // Long messages are announced without their text, so the device must fetch them, and each of
      // these ids answers with 500.
      for (let count = roll(9); count; count -= 1) brokenIds.add(say(open, undefined, true).id);
    },
    agentBeginsAnother() {
      // The former `other` stays in `conversations`, so its unread count and last message are
      // still checked at the end.
      other = chats.begin(0);
      conversations.push(other);
      say(other);
    },
    otherDeviceWrites: () => say(roll(3) ? open : other, account.user.userId),
    userWrites() {
      said += 1;
      reader.write(`user ${said}`);
    },
    userScrollsUp: reader.scrollUp,
    userOpensTheOther() {
      [open, other] = [other, open];
      reader.open(open.id);
    },
    /** Phones freeze it. */
    appIsAway() {
      reader.lookAway();
      appStates.emit('background');
      broker.setReachable(false);
      // Moves the date without running the timers, as if the app had been frozen meanwhile.
      vi.setSystemTime(Date.now() + pick([5000, MINUTE, 20 * MINUTE]));
      steps.agentWrites();
      // Coming back to the app does not mend a line that an earlier step has cut.
      broker.setReachable(!isLineCut);
      appStates.emit('active');
      reader.look();
    },
    someAnswersGoWrong() {
      const failure = {status: pick([0, 500, 503, 401, 403, 404]), isUnheard: roll(2) > 0};
      const delay = {delay: pick([300, 3000, 30_000]), arrivesLate: roll(2) > 0};
      const rule = {
        path: pick(DISTURBED),
        times: pick([1, 2, 5, 20]),
        ...pick([failure, delay, SIGN_IN_PAGE]),
      };
      // The rule goes into the story because the step's name does not tell which answers go wrong.
      story.push(JSON.stringify(rule));
      server.respond(rule);
    },
    allAnswersGoWrong() {
      const failure = pick([
        ...[500, 401, 403, 404].map(status => ({status, isUnheard: true})),
        SIGN_IN_PAGE,
      ]);
      story.push(JSON.stringify(failure));
      server.repair();
      server.respond({path: '/livechat', ...failure});
    },
    lineGoes() {
      isLineCut = true;
      // The loss of the network is announced only sometimes; otherwise the client has to find out
      // by itself.
      if (roll(2)) networks.emit(false);
      broker.setReachable(false, roll(2) * 30_000);
      server.repair();
      server.respond({path: '/livechat', status: 0, isUnheard: roll(3) > 0});
    },
    allIsWell: repair,
    /** Whoever reads back does so at once. */
    allIsWellWhileUserScrolls() {
      repair();
      // Delays a page of older messages, so that it is still on its way while the client catches
      // up.
      server.respond({path: `${CONVERSATIONS}/fetchMessages`, times: 1, delay: pick([300, 3000])});
      reader.scrollUp();
    },
    brokerRestarts() {
      broker.forget();
      broker.setReachable(false);
      broker.setReachable(!isLineCut);
    },
    brokerGoes: () => broker.setReachable(false),
    brokerIsUnsound() {
      isBrokerUnsound = !isBrokerUnsound;
    },
  };

  for (let place = roll(MOST_STEPS); place >= 0; place -= 1) {
    // Skips the wait along with the step.
    if (leftOut.includes(place)) continue;
    // Each has dice of its own: without one the others stay as they are.
    dice = startDice(seed * 100 + place);
    const wait = pick([0, 0, 30, 200, 1000, 5000, 30_000, 2 * MINUTE, 7 * MINUTE]);
    await vi.advanceTimersByTimeAsync(wait);
    if (roll(3)) reader.read();
    // Typing indicators are left out, and so are items without a time, as `flatMap` drops the
    // empty arrays.
    const times = items().flatMap(item => (isIncomingMessage(item) ? [] : (item.creationTime ?? [])));
    // Two items with the same time fail this too, because the set makes the expected list shorter.
    // The default sort compares as text, which suits times with equally many digits.
    hold('in order, and none twice', times, [...new Set(times)].toSorted());
    const step = pick(Object.keys(steps));
    // Told before the step runs, so that the details a step adds come after its name.
    story.push(`after ${wait} ms ${step}`);
    steps[step]();
  }

  const countRequests = async (minutes: number) => {
    const {length} = server.requests;
    await vi.advanceTimersByTimeAsync(minutes * MINUTE);
    return server.requests.length - length;
  };
  // Back to the seed of the walk, so that the choice below does not depend on which steps were
  // left out.
  dice = startDice(seed);
  if (roll(2)) {
    await vi.advanceTimersByTimeAsync(5 * MINUTE);
    // More than 120 requests in 10 minutes, or 12 a minute, is too many.
    hold('too many requests while nothing helps', (await countRequests(10)) > 120, false);
  }

  isBrokerUnsound = false;
  repair();
  await vi.advanceTimersByTimeAsync(2 * MINUTE);
  // This message can't be fetched for its first second, while those broken earlier still can't be
  // had. It must show within 10 seconds all the same.
  const {id: lateId} = say(open, undefined, true);
  brokenIds.add(lateId);
  await vi.advanceTimersByTimeAsync(1000);
  brokenIds.delete(lateId);
  await vi.advanceTimersByTimeAsync(9000);
  const isLateThere = items().some(({id}) => id === lateId);
  hold('a message waits for others that cannot be had', isLateThere, true);

  // From here on every message can be fetched, and ten minutes are left for catching up.
  brokenIds.clear();
  for (let count = 0; count < 10; count += 1) {
    await vi.advanceTimersByTimeAsync(MINUTE);
    reader.read();
  }
  const shown = () => items().filter(isSentMessage).map(textOf);
  const there = open.messages.filter(({deleted}) => !deleted).map(textOf);
  // Compares as many of the newest messages as are shown: 3 shown against the last 3. With none
  // shown, -0 is falsy and slicing at the full length gives an empty list, where slice(-0) would
  // give everything.
  hold('the newest messages', shown(), there.slice(-shown().length || there.length));
  // The limit of 50 lets a `hasMore` that never turns false end in a failed comparison instead of
  // an endless loop.
  for (let pages = 0; pages < 50 && reader.messagesOf(open.id)?.hasMore; pages += 1) {
    reader.scrollUp();
    await vi.advanceTimersByTimeAsync(1000);
  }
  hold('all messages', shown(), there);
  hold('nobody types', items().filter(isIncomingMessage), []);
  const own = items().filter(({sender}) => sender === account.user.userId);
  hold('what the user wrote stands there once', countTwice(own.map(textOf)), 0);
  const unread = () => conversations.map(({id}) => reader.unreadIn(id) ?? 0);
  // What came after the user's answer to it is new to this device; the server counts it as read.
  const isMissed = conversations.some((conversation, index) => unread()[index] < conversation.unread);
  // Only a count below the server's is a fault here; a higher one may be right until the reload.
  hold('something new is not counted', isMissed, false);
  reader.reload();
  await vi.advanceTimersByTimeAsync(1000);
  const listed = conversations.map(({id}, index) => [reader.shownOf(id)?.id, unread()[index]]);
  const known = conversations.map(({messages, unread}) => [messages.at(-1)?.id, unread]);
  // After the reload the counts must match exactly, as does the id of the last message.
  hold('last messages and unread counts in the list', listed, known);
  // Four polls a minute.
  hold('requests without a need', await countRequests(5), 20);
}

const MOST_STEPS = 20;

/** Nothing when all is well. */
async function findFault(seed: number, leftOut: readonly number[] = []): Promise<Error | undefined> {
  // Hands the fault back instead of throwing, so that the search for a shorter story and the
  // remaining seeds can go on.
  try {
    await walk(seed, leftOut);
    return undefined;
  } catch (error) {
    return error as Error;
  } finally {
    // Runs after failed walks too, so that no reader or timer of one walk reaches into the next.
    endWalk();
  }
}

const kindOf = (fault: Error | undefined) => fault?.message.split('\n')[0];

/** The same fault with as few steps as will do. */
async function findShortest(seed: number, fault: Error): Promise<Error> {
  // Tries each place once and leaves it out for good if the same kind of fault remains. With 2 and
  // 5 already out, the next try leaves out 2, 5 and 6.
  let [shortest, leftOut]: [Error, number[]] = [fault, []];
  for (let place = 0; place < MOST_STEPS; place += 1) {
    const shorter = await findFault(seed, [...leftOut, place]);
    // A walk that now fails for another reason does not count, or the story would explain a
    // different fault.
    if (!shorter || kindOf(shorter) !== kindOf(fault)) continue;
    [shortest, leftOut] = [shorter, [...leftOut, place]];
  }
  return shortest;
}

/** More of them: `FIRST=1 WALKS=500 npx vitest run missesNothing`. */
const {FIRST = 1, WALKS = 30} = process.env;

test('whatever happens to line, server and broker, in the end the user has what the server has', async () => {
  const faults = [];
  // The environment gives text, and '1' + '30' would join to '130', hence the conversions. By
  // default the seeds are 1 to 30.
  for (let seed = Number(FIRST); seed < Number(FIRST) + Number(WALKS); seed += 1) {
    const fault = await findFault(seed);
    if (fault) faults.push((await findShortest(seed, fault)).message);
  }
  // Comparing with an empty text prints all the stories together when the test fails.
  expect(faults.join('\n\n')).toBe('');
}, 600_000);
