/*
 * Catches the filter that withdraw() hands to pushNotifications and runs it on three samples, to
 * pin down which notifications it picks.
 */
import {expect, test, vi} from 'vitest';
import {pushNotifications} from '../../platform/notifications/pushNotifications';
import {LocalNotificationHandler} from './LocalNotificationHandler';

test('whoever leaves takes along what the phone shows of the messenger, and nothing of the rest of the app', () => {
  const withdraw = vi.spyOn(pushNotifications, 'withdraw');
  LocalNotificationHandler.withdraw();
  const [[isMeant]] = withdraw.mock.calls;
  // The first matches by its channel alone, the second by data.et alone, and the third by neither.
  const shown = [
    {channelId: 'default-livechat-channel'},
    {data: {et: 'LIVE_CHAT_MOBILE_NOTIFICATION'}},
    {channelId: 'orders', data: {order: '7'}},
  ];
  expect(shown.map(isMeant)).toEqual([true, true, false]);
});
