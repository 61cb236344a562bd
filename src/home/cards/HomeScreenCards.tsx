import {type ComponentType, memo} from 'react';
import {ownValue} from '../../state/ownValue';
import {useThemedMediaUrl} from '../../ui-foundation/theme/themedMedia';
import type {HomeCard} from './cardTypes';
import {useGetHomeScreenCards} from './homeCards';
import {InfoCard} from './InfoCard';
import {KnowledgeBaseCard} from './KnowledgeBaseCard';
import {StatusCard} from './StatusCard';

const TYPE_TO_COMPONENT: Readonly<Record<string, ComponentType<HomeCard>>> = {
  INFO_CARD: InfoCard,
  STATUS_CARD: StatusCard,
  KNOWLEDGE_BASE: KnowledgeBaseCard,
};

/** The brand's cards, below the conversations. */
export const HomeScreenCards = memo(function HomeScreenCards() {
  const {homeScreenCards} = useGetHomeScreenCards();
  const getMediaUrl = useThemedMediaUrl();
  return homeScreenCards.map(card => {
    const Card = ownValue(TYPE_TO_COMPONENT, card.type);
    return Card && <Card key={card.id} {...card} imageUrl={getMediaUrl(card, 'imageUrl')} />;
  });
});
