/*
 * Works out what the home screen shows from the application's configuration and the widgets in the
 * store. The server's list is first cleaned, then narrowed to the drawable cards without repeats,
 * and the cleaned list also gives the conversation card and the place of the history. The pure
 * functions do the choosing, and the hook at the end ties them to context and store, memoising
 * each step so that its results change only with their inputs.
 */
import {useMemo} from 'react';
import {useSelector} from 'react-redux';
import type {ApplicationConfigRecord} from '../../core/types';
import {EMPTY_ARRAY, EMPTY_OBJECT, hasNoItems, isPlainRecord} from '../../core/utils/objects';
import {ownValue} from '../../state/ownValue';
import {getWidgetsState, type RootState} from '../../state/rootState';
import type {WidgetsState} from '../../state/widgets/widgetsReducer';
import {useApplicationConfig, useOtherConfigs} from '../../ui-foundation/contexts/ApplicationConfigContext';
import {injectValues} from '../../ui-foundation/contexts/injectValue';
import {
  CARD_TYPES,
  type ConversationCardConfig,
  type HomeCard,
  SUPPORTED_HOME_SCREEN_CARD_TYPES,
} from './cardTypes';

type Cards = readonly HomeCard[];
type Widgets = WidgetsState['byIds'];

/**
 * Widened to plain strings, because `includes` on the literal tuple would not accept a card's
 * `type`, which may be any string or undefined.
 */
const DRAWN_TYPES: readonly (string | undefined)[] = SUPPORTED_HOME_SCREEN_CARD_TYPES;

const widgetId = ({provider}: HomeCard) => provider?.details?.id;

/** The server's list, without what cannot be a card. */
export function getConfiguredCards(applicationConfig: ApplicationConfigRecord | undefined): Cards {
  // Only the first configuration's cards are read. They are held as `unknown` because the declared
  // type does not prove what the server sent.
  const cards: unknown = applicationConfig?.cardConfigs?.[0]?.cards;
  return Array.isArray(cards) ? cards.filter(isPlainRecord) : EMPTY_ARRAY;
}

/** The cards to draw, in the brand's order. A service's state shows only once the host has told it. */
export function chooseHomeCards(cards: Cards, widgets: Widgets): HomeCard[] {
  // Status cards without data go before repeats are looked for, so such a card cannot push out a
  // later one with the same key.
  const drawn = cards.filter(
    card =>
      DRAWN_TYPES.includes(card.type) &&
      (card.type !== CARD_TYPES.STATUS_CARD || !hasNoItems(ownValue(widgets, widgetId(card)))),
  );
  // A card is known by its widget's id, or by its own id if it has none. Two status cards for
  // 'parcels' leave the first, even with different ids, and so do an info card and a knowledge
  // base card that both have the id 'd'. Cards with neither id share the key `undefined`, so only
  // the first of them stays.
  const keyOf = (card: HomeCard) => widgetId(card) || card.id;
  return drawn.filter((card, index) => drawn.findIndex(other => keyOf(other) === keyOf(card)) === index);
}

const findFirst = (cards: Cards, wanted: string) => cards.findIndex(({type}) => type === wanted);

/** Whether earlier conversations stand below the invitation to a new one. */
export function isHistoryAtBottom(cards: Cards, card: ConversationCardConfig): boolean {
  if (!card.hideHistory) return Boolean(card.showHistoryAtBottom);
  const conversation = findFirst(cards, CARD_TYPES.CONVERSATION);
  // A missing card has the index -1. The first check is needed because a history card at 0 would
  // otherwise count as below a conversation card that is not there.
  return conversation >= 0 && findFirst(cards, CARD_TYPES.CONVERSATION_HISTORY) > conversation;
}

export interface HomeScreenCards {
  homeScreenCards: readonly HomeCard[];
  hasHomeScreenCards: boolean;
  conversationCard: ConversationCardConfig;
  showHistoryAtBottom: boolean;
}

/** What the brand has put on the home screen. */
export function useGetHomeScreenCards(): HomeScreenCards {
  const applicationConfig = useApplicationConfig();
  const cards = useMemo(() => getConfiguredCards(applicationConfig), [applicationConfig]);
  const fallback = useOtherConfigs()?.homeScreen?.conversationCard;
  const widgets = useSelector((state: RootState) => getWidgetsState(state).byIds);
  const homeScreenCards = useMemo(() => chooseHomeCards(cards, widgets), [cards, widgets]);

  return useMemo(() => {
    const configured = cards.find(({type}) => type === CARD_TYPES.CONVERSATION);
    // The first conversation card in the list is taken whole; its missing fields are not filled
    // from the fallback.
    const conversationCard = (configured ?? fallback ?? EMPTY_OBJECT) as ConversationCardConfig;
    return {
      homeScreenCards,
      hasHomeScreenCards: homeScreenCards.length > 0,
      conversationCard,
      showHistoryAtBottom: isHistoryAtBottom(cards, conversationCard),
    };
  }, [cards, fallback, homeScreenCards]);
}

/**
 * Offers the hook's values to components that do not call the hook themselves.
 */
export const withHomeScreenCards = injectValues(useGetHomeScreenCards);
