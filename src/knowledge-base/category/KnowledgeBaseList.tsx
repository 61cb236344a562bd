/*
 * Shows the sections of a category or of a search as one sectioned list, or another view when
 * there is a failure, a first load or nothing to show. The parent owns the sections and the
 * fetching; fetchMore is handed to useNextPageOnScroll, whose props are spread onto the list. Each
 * section gets a header with its title and count, and each entity becomes a KnowledgeBaseCell that
 * takes its type and search id from its section.
 */
import {View} from 'react-native';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import {SomethingWentWrongScreen} from '../../shell/errors/SomethingWentWrongScreen';
import {BetweenSides} from '../../shell/screens/BetweenSides';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {EmptyView} from '../../ui-foundation/kit/EmptyView';
import {ErrorBoundary} from '../../ui-foundation/kit/ErrorBoundary';
import {type ListSection, ListTypes, ListView} from '../../ui-foundation/kit/lists/ListView';
import {Loader} from '../../ui-foundation/kit/motion/Loader';
import {type Edges, SafeAreaView} from '../../ui-foundation/kit/SafeAreaView';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {SCROLLABLE, useNextPageOnScroll} from '../paginated-query/useNextPageOnScroll';
import {ENTITY_TYPE, type Entity, type EntityType} from '../service/entities';
import {type KnowledgeBaseSection, SCREEN_TYPE, type ScreenType} from '../service/sections';
import {KnowledgeBaseCell} from './KnowledgeBaseCell';
import {KnowledgeBaseSectionHeader} from './KnowledgeBaseSectionHeader';

const i18nLabels = defineMessages({
  categories: 'Categories',
  seeAll: 'See All',
  searchResults: 'Search Results',
  articles: 'Articles',
  noResultsHeading: 'No articles found',
  noResultsSubHeading:
    'Try another keyword or check for typos. If that doesn’t work, you can reach out to our team',
});

const SECTION_TITLES = {CATEGORIES: i18nLabels.categories, ARTICLES: i18nLabels.articles};
/**
 * Also sets the footer's height, 28 + 2 * 12 = 52, so the footer grows along with the loader.
 */
const LOADER_SIZE = 28;
const BOTTOM: Edges = ['bottom'];
const ALL_BUT_TOP: Edges = ['left', 'right', 'bottom'];

const styles = StyleSheet.generate(({metrics}) => ({
  area: {flex: 1},
  list: {flex: 1},
  content: {paddingHorizontal: metrics.standardPadding, paddingBottom: 8},
  loading: {flex: 1},
  gap: {height: 12},
  /** As high without the loader, or its coming and going would count as news of the list's end. */
  footer: {height: LOADER_SIZE + 2 * 12, justifyContent: 'center'},
}));

const report = (error: Error) => Logger.error(LOG_GROUPS.MESSENGER, 'A row could not be drawn', error);

/**
 * Kept outside the component so that its identity stays the same between renders; a function made
 * inside would be a new component type each time and remount the gaps.
 */
const RowGap = () => <View style={styles.gap} />;

interface KnowledgeBaseListProps {
  sections: readonly KnowledgeBaseSection[];
  isFailed?: boolean;
  isLoading?: boolean;
  isLoadingMore?: boolean;
  isFailedLoadingMore?: boolean;
  screenType: ScreenType;
  fetchMore: () => void;
  searchQuery?: string;
  categoryId: string;
  /** What "See All" does, by the type of the section. */
  headerActionHandlers?: Partial<Record<EntityType, () => void>>;
}

/**
 * Without a query the section header gets no title text; with one it reads "Search Results(0)".
 */
function NoResults({searchQuery}: Pick<KnowledgeBaseListProps, 'searchQuery'>) {
  const {formatMessage} = useIntl();
  return (
    <SafeAreaView edges={ALL_BUT_TOP} style={[styles.area, styles.content]}>
      <KnowledgeBaseSectionHeader title={searchQuery && `${formatMessage(i18nLabels.searchResults)}(0)`} />
      <EmptyView
        iconName="no-articles"
        title={formatMessage(i18nLabels.noResultsHeading)}
        description={formatMessage(i18nLabels.noResultsSubHeading)}
      />
    </SafeAreaView>
  );
}

/** What is in a category, or what a search has found. */
export function KnowledgeBaseList({
  sections,
  isFailed,
  isLoading,
  isLoadingMore,
  isFailedLoadingMore,
  screenType,
  fetchMore,
  searchQuery,
  categoryId,
  headerActionHandlers = {},
}: KnowledgeBaseListProps) {
  const {formatMessage} = useIntl();
  // Has to stay above the early returns, because hooks must run in the same order in each render.
  const pagingProps = useNextPageOnScroll({isFailedLoadingMore, fetchNext: fetchMore});

  // The order matters: a failure wins over loading, and an empty list counts as no results only
  // once loading is over.
  if (isFailed) return <SomethingWentWrongScreen />;
  if (isLoading) return <Loader size={LOADER_SIZE} backgroundStyle={styles.loading} />;
  if (sections.length === 0) return <NoResults searchQuery={searchQuery} />;

  const hasBoth = screenType === SCREEN_TYPE.CATEGORIES_AND_ARTICLES;
  const endsWithCategories = sections.at(-1)?.type === ENTITY_TYPE.CATEGORIES;
  // On a screen with both kinds, a list that still ends with categories shows no loader in its
  // footer. With CATEGORIES then ARTICLES the last section is ARTICLES, so the loader shows while
  // a further page is loading; with CATEGORIES alone it doesn't.
  const showsLoader = isLoadingMore && !(hasBoth && endsWithCategories);

  // A section with 12 as its metrics reads "Articles(12)", and one without them "Articles(0)". An
  // empty action label makes the header leave out its button, so "See All" needs both a mixed
  // screen and the section's own flag.
  const renderHeader = (section: KnowledgeBaseSection) => {
    const {type, metrics = 0, shouldShowSeeAll} = section;
    return (
      <KnowledgeBaseSectionHeader
        title={`${formatMessage(SECTION_TITLES[type])}(${metrics})`}
        actionLabel={hasBoth && shouldShowSeeAll ? formatMessage(i18nLabels.seeAll) : ''}
        onAction={headerActionHandlers[type]}
      />
    );
  };
  // Each row has its own boundary, so an entity that throws while rendering is logged and the
  // other rows stay.
  const renderRow = (entity: Entity, section: KnowledgeBaseSection) => (
    <ErrorBoundary onError={report}>
      <KnowledgeBaseCell
        entity={entity}
        entityType={section.type}
        searchId={section.searchId}
        categoryId={categoryId}
      />
    </ErrorBoundary>
  );

  return (
    <BetweenSides style={styles.area}>
      <ListView<Entity>
        {...pagingProps}
        listType={ListTypes.Sectioned}
        data={sections as readonly ListSection<Entity>[]}
        stickySectionHeadersEnabled={false}
        renderRow={(entity, _, section) => renderRow(entity, section as KnowledgeBaseSection)}
        renderSectionHeader={section => renderHeader(section as KnowledgeBaseSection)}
        renderRowSeparator={RowGap}
        renderFooter={() => (
          <SafeAreaView edges={BOTTOM}>
            <View style={styles.footer}>{showsLoader && <Loader size={LOADER_SIZE} />}</View>
          </SafeAreaView>
        )}
        style={styles.list}
        contentContainerStyle={[styles.content, isFailedLoadingMore && SCROLLABLE]}
      />
    </BetweenSides>
  );
}
