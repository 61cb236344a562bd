/*
 * Covers the rules of getVisibleEntities, for counts and for icons, and the address that getGWUrl
 * builds. The first two tests work on plain attachments; the last one replaces the session token
 * and the base URL with spies, so that it needs no session.
 */
import {expect, test, vi} from 'vitest';
import * as sessionToken from '../../core/storage/sessionToken';
import {currentClient} from '../../sync/currentClient';
import {getVisibleEntities} from './EntitiesAttachment';
import type {EntitiesAttachment} from './entityTypes';
import {getGWUrl} from './guidedWorkflow';

/**
 * Eight, which is more than the standard five, so that cutting the list shows in the result.
 */
const results = Array.from({length: 8}, (_, index) => ({id: String(index), title: `Article ${index}`}));

test.each<[string, EntitiesAttachment, [shown: number, isMoreOffered: boolean]]>([
  ['eight, all counted', {response: {results, totalCount: 8}}, [5, true]],
  ['five, and no more', {response: {results, totalCount: 5, hasMore: false}}, [5, false]],
  [
    'fewer than there is room for',
    {otherConfigs: {maxVisibleCount: 3}, response: {results, totalCount: 2}},
    [2, false],
  ],
  ['eight that nobody has counted', {response: {results}}, [5, true]],
  ['others, but no way to them', {response: {results, hasMore: true}, disableShowMore: true}, [5, false]],
  ['nothing', {}, [0, false]],
])('a card of entities shows %s', (_, attachment, expected) => {
  const {entities, isMoreOffered} = getVisibleEntities(attachment);
  expect([entities.length, isMoreOffered]).toEqual(expected);
});

test('the icon of an entity follows its own type, else what the message is about', () => {
  // The first entity has no type and falls back to that of the message, the second keeps its own,
  // and the third has a picture and therefore no icon.
  const response = {results: [{id: '1'}, {id: '2', type: 'RUN_KB'}, {id: '3', imageUrl: 'https://a/b.png'}]};
  const {entities} = getVisibleEntities({entityType: 'GUIDED_WORKFLOW_CONTENT', response});
  expect(entities.map(({iconName}) => iconName)).toEqual(['solidrule', 'knowledge-base', undefined]);
});

test('the address of a workflow leads to its page through the sign-in, with every value encoded', async () => {
  // The ampersand is there on purpose: unencoded it would end the parameter, and chatToken would
  // read back as "t".
  const token = vi.spyOn(sessionToken, 'getChatSessionToken').mockResolvedValue('t&1');
  vi.spyOn(currentClient, 'getBaseUrl').mockReturnValue('https://chat.example');
  const addresses = await Promise.all(
    ['https://gw.example', 'https://gw.example/'].map(hostName =>
      getGWUrl('lost & found', {appId: 'care/1', hostName}, 42),
    ),
  );
  // A slash at the end of the host makes no difference to the address.
  expect(addresses[0]).toBe(addresses[1]);
  const address = new URL(addresses[0]);
  expect(address.origin + address.pathname).toBe('https://chat.example/api/livechat/authenticate/run-gw');
  expect(address.searchParams.get('chatToken')).toBe('t&1');
  // Reading the parameter takes off one layer of encoding. What is still encoded, such as
  // care%2F1, belongs to the page's own address.
  expect(address.searchParams.get('r')).toBe(
    'https://gw.example/guided-workflows/care%2F1?gwId=lost%20%26%20found&mode=OVERLAY&restartOnCompletion=0' +
      '&livechat=true&closeButtonVariant=NO_BUTTON&caseNumber=42',
  );

  // The same spy now gives no token, and the promise has to reject instead of yielding an address
  // without one.
  token.mockResolvedValue(null);
  await expect(getGWUrl('a', {appId: 'b', hostName: 'https://gw.example'})).rejects.toThrow();
});
