/*
 * Checks how a brand's configuration is read when parts of it are malformed: what is kept or
 * converted, which paths are reported as left out, and what is logged about a theme. The first two
 * tests share one broken sample, while a sound configuration from the development server must
 * cause no report.
 */
import {afterEach, beforeEach, describe, expect, test} from 'vitest';
import {applicationConfig} from '../../../dev/server/brand/application';
import {Appearance, type ThemeMode} from '../../core/appearance';
import {findLeftOut} from '../../core/config/leftOut';
import {Logger} from '../../core/logger/logger';
import {buildStyles} from '../../ui-foundation/theme/buildStyles';
import {readApplication} from './readApplication';

const given = {
  id: 7,
  chatUrl: 'chat.example.com',
  maximumContentLength: '',
  maskingConfigs: {card: {regex: '\\d+'}},
  persistentMenuConfig: {buttons: 'x'},
  cardConfigs: [
    {cards: [{title: 'Sale', imageUrl: ['a.png'], type: 'SALE', adaptedButtons: [{}, {id: 'b'}]}]},
    {cards: [{}, 'x']},
  ],
  otherConfigs: {
    settings: {hour12: 'false', analyticsEnabled: 'true'},
    homeScreen: {actions: {type: 'CLEAR_SESSION'}, upfrontActions: []},
    allScreens: {actions: {ANY: [{type: 'SAVE'}, {type: 'LEAVE'}]}},
    conversationScreen: {
      actions: {WEB: [{type: 'PRINT'}]},
      defaultMessages: ['Hi', {messagePayload: {attachment: {title: {en: 'Hi'}}}}],
    },
    logoutScreen: 'none',
    own: {free: [1]},
  },
};

test('of a brand’s configuration what can’t be read is left out', () => {
  // `toMatchObject` ignores further keys but wants arrays of equal length, so this also proves
  // that the card `'x'` is gone. A card or button without an id gets one from its position, such
  // as `#0`.
  expect(readApplication(given)).toMatchObject({
    id: '7',
    maskingConfigs: [{regex: '\\d+'}],
    cardConfigs: [{cards: [{id: '#0', adaptedButtons: [{id: '#0'}, {id: 'b'}]}]}, {cards: [{id: '#0'}]}],
    otherConfigs: {settings: {hour12: false, analyticsEnabled: true}, own: {free: [1]}},
  });
});

test('a developer is told where it can’t be read, and of nothing else', () => {
  // The card `'x'` is reported under its list, `cardConfigs.1.cards`, while a bad value inside an
  // item carries the item's index. Converted values, such as the id 7 read as `'7'`, are not
  // reported.
  expect(findLeftOut(given, readApplication(given))).toEqual([
    'chatUrl',
    'persistentMenuConfig.buttons',
    'cardConfigs.0.cards.0.imageUrl',
    'cardConfigs.0.cards.0.type',
    'cardConfigs.1.cards',
    'otherConfigs.homeScreen.actions',
    'otherConfigs.allScreens.actions.ANY.1.type',
    'otherConfigs.conversationScreen.defaultMessages.1.messagePayload.attachment.title',
    'otherConfigs.logoutScreen',
  ]);
  const sound = applicationConfig('https://chat.example.com');
  expect(findLeftOut(sound, readApplication(sound))).toEqual([]);
});

describe('of a theme', () => {
  let lines: unknown[];
  beforeEach(() => {
    lines = [];
    const write = (_level: number, _title: unknown, detail: unknown) => lines.push(detail);
    // Keeps just the third argument, the detail, which holds the paths.
    Logger.updateConfig({enableLogs: true, transports: [{write: write as never}]});
  });
  afterEach(() => {
    Logger.cleanup();
    Appearance.initialize();
    buildStyles({});
  });

  test('each value that can’t be read is told once', () => {
    const theme = {
      tokens: {'--text': {fontSize: 0, color: 'red'}, dark: {'--night': '#222222'}},
      colors: {primary: 'no colour', anchor: '--night', link: '--none'},
      styles: {
        card: {borderRadius: 'x', backgroundColor: '--night'},
        header: {title: {font: '--text', fontWeight: 600}, gradients: ['red']},
      },
    };
    const applicationConfig = {otherConfigs: {theme}};
    buildStyles({applicationConfig});
    // The second build with the same theme must add no line. Paths are joined into one line for
    // the colours and one for the styles; the bad `fontSize` of `--text` is told where the token
    // is used.
    buildStyles({applicationConfig});
    expect(lines).toEqual([
      'otherConfigs.theme.colors.primary, otherConfigs.theme.colors.link',
      'otherConfigs.theme.styles.card.borderRadius, otherConfigs.theme.styles.header.title.fontSize',
    ]);
  });

  test.each(['DEFAULT', 'DARK'])('of a sound one nothing is told in the mode %s', themeMode => {
    Appearance.initialize().setThemeMode(themeMode as ThemeMode);
    buildStyles({applicationConfig: applicationConfig('https://chat.example.com')});
    expect(lines).toEqual([]);
  });
});
