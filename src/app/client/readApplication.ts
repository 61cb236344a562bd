/*
 * Turns the untyped configuration of a brand into a typed record, so that the code behind it need
 * not check shapes again. Small readers take one unknown value and give back a readable one or
 * undefined. They are combined into readers of records, lists and maps, ending in
 * `readApplication`, which hands cards to `readCards` and screens to `readCustomisation`. No state
 * is kept between calls. The combined readers are constants built while the module loads, so a
 * reader must stand above those that are built from it.
 */
import {COMPOSER_ACTIONS} from '../../conversation/composer/composerActions';
import {CONVERSATION_SCREEN_ACTION_TYPES} from '../../conversation/header/actions/conversationActionTable';
import type {OtherConfigs} from '../../core/customisation/schema';
import {
  asNumber,
  asRecord,
  asSwitch,
  each,
  listOf,
  oneOf,
  type Read,
  readButton,
  readMessage,
  recordOf,
} from '../../core/recordReaders';
import type {LooseRecord} from '../../core/records';
import type {ApplicationConfigRecord, MaskingRule} from '../../core/types';
import {asText, hasNoItems, isPlainRecord} from '../../core/utils/objects';
import {ACTION_TYPES as HOME_ACTION_TYPES} from '../../home/actions/homeActionTable';
import {BUTTON_TYPES, CARD_TYPES} from '../../home/cards/cardTypes';

/** A rule that cannot be read stays one: what it was meant to hide must not go out in the clear. */
const readMaskingRule: Read<MaskingRule> = value =>
  recordOf({id: asText, regex: asText, maskWith: asText})(value) ?? {};

/** Another server would be asked in its place, and none answers at an address without "https://". */
const asWebAddress: Read<string> = value => (/^https?:\/\//i.test(String(value)) ? String(value) : undefined);

/** The same reader for every field, whatever its name. */
const mapOf =
  (read: Read): Read<LooseRecord> =>
  value =>
    isPlainRecord(value) ? recordOf(each(read, ...Object.keys(value)))(value) : undefined;

/** Items are told apart by their ids, also those that a brand has given none. */
const identified =
  (read: Read<LooseRecord>): Read<LooseRecord[]> =>
  value =>
    listOf(read)(value)?.map((item, index) => ({...item, id: asText(item.id) ?? `#${index}`}));

/**
 * Cards are numbered after the list has been read, and the buttons and assets inside them
 * likewise. Two cards that come out without a readable id are called "#0" and "#1". Counting
 * starts again in each nested list, so the first button of both cards can be "#0" as well: such an
 * id tells items apart within their own list and must not be used as a key across cards. It also
 * changes when the brand puts its items in another order.
 */
const readCards = identified(
  recordOf({
    type: oneOf(CARD_TYPES),
    ...each(asText, 'title', 'description', 'heading', 'searchPlaceHolder', 'imageUrl'),
    adaptedButtons: identified(
      recordOf({
        type: oneOf(BUTTON_TYPES),
        ...each(asText, 'title', 'imageUrl', 'url', 'phoneNumber', 'gwId'),
      }),
    ),
    provider: recordOf({details: recordOf({id: asText})}),
    pinInfo: recordOf({assets: identified(asRecord)}),
    agents: recordOf({shouldShow: asSwitch}),
    ...each(asSwitch, 'hideWavingHandIcon', 'hideHistory', 'showHistoryAtBottom', 'similarContentEnabled'),
    additional: recordOf({
      homepageArticlesDisabled: asSwitch,
      image: recordOf({width: asNumber}),
      buttons: recordOf({columnCount: asNumber}),
    }),
    kbScreen: recordOf({hideTimestamp: asSwitch}),
  }),
);

/** The menu of a screen's header. Every app is the variant "ANY"; other kinds of client read their own. */
const menuOf = (types: Readonly<Record<string, string>>) => ({
  actions: recordOf<LooseRecord>(
    {ANY: listOf(recordOf({type: oneOf(types), label: asText}))},
    actions => hasNoItems(actions) || Object.values(actions).some(Array.isArray),
  ),
  upfrontActions: listOf(oneOf(types)),
});

/**
 * Shared by the home screen and the conversation screen: a field added here is read for both.
 */
const readHeader = recordOf(each(asText, 'logo', 'title', 'description'));

/**
 * Accepts one value or a list of them and keeps that form: a single greeting stays a single value,
 * while a list goes through `listOf` and stays a list. Whoever uses the result has to handle both
 * forms. The array is asked about first, so `read` gets an array only when one lies inside
 * another.
 */
const readOneOrMore =
  (read: Read): Read =>
  value =>
    Array.isArray(value) ? listOf(read)(value) : read(value);

/**
 * `menuOf` adds the fields `actions` and `upfrontActions` to three screens, with another table of
 * allowed types for each. The home screen accepts home actions, the conversation screen its own,
 * and `allScreens` the two tables merged, where the conversation's entry wins if both use the same
 * key. A new action type has to be in the right table before a brand can configure it.
 */
const readCustomisation = recordOf<OtherConfigs>({
  disableManualNewConversation: asSwitch,
  theme: recordOf(each(asRecord, 'tokens', 'colors', 'styles')),
  homeScreen: recordOf({header: readHeader, conversationCard: asRecord, ...menuOf(HOME_ACTION_TYPES)}),
  kbScreen: recordOf({hideLink: asSwitch}),
  logoutScreen: recordOf(each(asText, 'icon', 'title', 'description', 'buttonLabel')),
  settings: recordOf({
    ...each(asSwitch, 'hour12', 'delayInitializePoller', 'createCase', 'analyticsEnabled'),
    icons: asRecord,
    externalLocaleData: mapOf(asText),
  }),
  userPreferences: recordOf(each(asSwitch, 'replySneakPeek', 'shouldShowMinimize')),
  allScreens: recordOf({
    ...each(asSwitch, 'showAgentInitial', 'showSenderName', 'reverseHeaderIcons'),
    newConversationButton: recordOf({label: asText}),
    maximumOpenConversations: recordOf({
      limit: asNumber,
      replaceNewConversationButton: asSwitch,
      label: asText,
    }),
    ...menuOf({...HOME_ACTION_TYPES, ...CONVERSATION_SCREEN_ACTION_TYPES}),
  }),
  conversationScreen: recordOf({
    ...each(asSwitch, 'showAvatar', 'showSenderName', 'showCaseTags', 'showCaseNumber'),
    hideInputWhenManualResponseDisabled: asSwitch,
    header: readHeader,
    inputPlaceholderMessage: asText,
    composerMaxCharacters: asNumber,
    composerActions: listOf(recordOf({type: oneOf(COMPOSER_ACTIONS)})),
    waitTime: recordOf({
      ...each(asNumber, 'min', 'max'),
      ...each(asText, 'fieldType', 'noWaitMessage', 'waitMessage', 'unavailableMessage'),
    }),
    defaultMessages: readOneOrMore(message => asText(message) ?? readMessage(message)),
    contactDetailsMessage: readMessage,
    ...menuOf(CONVERSATION_SCREEN_ACTION_TYPES),
  }),
});

/** The one way in which a brand's configuration comes in. What cannot be read is left out, value by value. */
export const readApplication = recordOf<ApplicationConfigRecord>({
  ...each(asText, 'id', 'name', 'uploadPolicy', 'defaultLocale', 'speechProfileId'),
  chatUrl: asWebAddress,
  ...each(asNumber, 'maximumContentLength', 'maxAttachmentCount', 'autoExpireUserSessionTimeInMinutes'),
  ...each(recordOf({filter: asRecord}), 'visibilityConfig', 'noDisplayConfig', 'triggerAnimationConfig'),
  callConfiguration: recordOf({...each(asRecord, 'audioConfig', 'videoConfig'), accountId: asText}),
  ...each(asRecord, 'audioChatConfiguration', 'videoChatConfiguration'),
  gwConfig: recordOf(each(asText, 'hostName', 'appId')),
  persistentMenuConfig: recordOf({buttons: listOf(readButton)}),
  eventMessagesConfig: mapOf(recordOf({label: asText})),
  ...each(listOf(asText), 'supportedLocales', 'attachmentTypes'),
  coBrowsingConfigV2: recordOf({agentScreenShareConfig: recordOf({enabled: asSwitch})}),
  messageFeedbackConfig: recordOf({enabled: asSwitch, formId: asText}),
  mobileConfigs: recordOf({
    ...each(
      asSwitch,
      'fontScalingEnabled',
      'isInputBoxFloating',
      'submitOnReturn',
      'disableInAppNotifications',
    ),
    fonts: asRecord,
  }),
  cards: readCards,
  cardConfigs: listOf(recordOf({cards: readCards})),
  // Takes a list of rules as well as a record of them, since `Object.values` gives the entries of
  // either, and null or undefined gives an empty list. `listOf` is not used here because the count
  // must hold: three entries of which one is null come out as three rules, the unreadable one as
  // an empty rule, so that the masking code still learns of its existence.
  maskingConfigs: value => Object.values(value ?? {}).map(readMaskingRule),
  otherConfigs: readCustomisation,
});
