/*
 * Draws the brand's cards in the order in which the hook gives them. Each card's type picks its
 * component, and each card has an error boundary of its own, so a failure is logged and the other
 * cards stay.
 */
import {type ComponentType, memo} from 'react';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import {ownValue} from '../../state/ownValue';
import {ErrorBoundary} from '../../ui-foundation/kit/ErrorBoundary';
import {useThemedMediaUrl} from '../../ui-foundation/theme/themedMedia';
import type {HomeCard, SUPPORTED_HOME_SCREEN_CARD_TYPES} from './cardTypes';
import {useGetHomeScreenCards} from './homeCards';
import {InfoCard} from './InfoCard';
import {KnowledgeBaseCard} from './KnowledgeBaseCard';
import {StatusCard} from './StatusCard';

type SupportedType = (typeof SUPPORTED_HOME_SCREEN_CARD_TYPES)[number];

/**
 * A new supported type does not compile until it has a component here.
 */
const TYPE_TO_COMPONENT: Readonly<Record<SupportedType, ComponentType<HomeCard>>> = {
  INFO_CARD: InfoCard,
  STATUS_CARD: StatusCard,
  KNOWLEDGE_BASE: KnowledgeBaseCard,
};

const report = (error: Error) => Logger.error(LOG_GROUPS.HOME_ACTION, 'A card could not be drawn', error);

/** The brand's cards, below the conversations. One that holds what cannot be drawn is left out alone. */
export const HomeScreenCards = memo(function HomeScreenCards() {
  const {homeScreenCards} = useGetHomeScreenCards();
  const getMediaUrl = useThemedMediaUrl();
  return homeScreenCards.map(card => {
    // A type without a component gives nothing to draw, and the card is skipped. The themed
    // picture is passed after the spread, so it replaces the card's own imageUrl.
    const Card = ownValue<ComponentType<HomeCard>>(TYPE_TO_COMPONENT, card.type);
    return (
      Card && (
        <ErrorBoundary key={card.id} onError={report}>
          <Card {...card} imageUrl={getMediaUrl(card, 'imageUrl')} />
        </ErrorBoundary>
      )
    );
  });
});
