/*
 * Gathers the settings of the article screens into one object with no gaps: texts fall back to
 * translated labels, and flags that are not set become false. Most come from the knowledge base
 * card of the home screen, while hideLink comes from the application's other configs.
 */
import {useMemo} from 'react';
import {CARD_TYPES, type HomeCard} from '../../home/cards/cardTypes';
import {useGetHomeScreenCards} from '../../home/cards/homeCards';
import {useOtherConfigs} from '../../ui-foundation/contexts/ApplicationConfigContext';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useFormattedDynamicMessage, useIntl} from '../../ui-foundation/intl/IntlProvider';

const i18nLabels = defineMessages({
  browseCategories: 'Browse Categories',
  searchPlaceholderForKb: 'Search Articles',
});

interface KnowledgeBaseCard extends HomeCard {
  similarContentEnabled?: boolean;
  additional?: {homepageArticlesDisabled?: boolean};
  kbScreen?: {hideTimestamp?: boolean};
}

/** What the brand has set up for its articles: most of it on the home screen's card that leads to them. */
export function useKnowledgeBaseConfig() {
  const {formatMessage} = useIntl();
  const getText = useFormattedDynamicMessage();
  const {homeScreenCards} = useGetHomeScreenCards();
  // Read outside the memo, since a hook can't be called within its callback. As a plain boolean it
  // changes the result only when its value does.
  const hideLink = Boolean(useOtherConfigs()?.kbScreen?.hideLink);

  return useMemo(() => {
    // The first card of this type counts. Without one, each flag taken from it is false.
    const card = homeScreenCards.find(({type}) => type === CARD_TYPES.KNOWLEDGE_BASE) as
      | KnowledgeBaseCard
      | undefined;
    return {
      heading: getText(card, 'heading') || formatMessage(i18nLabels.browseCategories),
      searchPlaceholder:
        getText(card, 'searchPlaceHolder') || formatMessage(i18nLabels.searchPlaceholderForKb),
      similarContentEnabled: Boolean(card?.similarContentEnabled),
      homepageArticlesDisabled: Boolean(card?.additional?.homepageArticlesDisabled),
      hideTimestamp: Boolean(card?.kbScreen?.hideTimestamp),
      hideLink,
    };
  }, [homeScreenCards, hideLink, formatMessage, getText]);
}
