/*
 * Shows one category of the knowledge base with a search field above its list. The typed text goes
 * two ways: into state, which the sections hook, the list and the announcement read, and straight
 * to the hook's search function. The hook returns the sections, the loading state and the loaded
 * categories. The list gets what is left of that result by a spread, and the categories are passed
 * on when the reader asks to see all of them.
 */
import {useCallback, useEffect, useState} from 'react';
import {View} from 'react-native';
import {screenReader} from '../../platform/accessibility/screenReader';
import {AboveKeyboard} from '../../platform/input/AboveKeyboard';
import {SCENE_NAMES} from '../../shell/navigation/sceneNames';
import {type CategoryPage, DEFAULT_CATEGORY} from '../../state/knowledgeBase/knowledgeBaseReducer';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {useNavigation} from '../../ui-foundation/contexts/NavigationContext';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {SCREEN_TYPE, type ScreenType} from '../service/sections';
import {useKnowledgeBaseConfig} from '../service/useKnowledgeBaseConfig';
import {useKnowledgeBaseSections} from '../service/useKnowledgeBaseSections';
import {KnowledgeBaseHeader} from './KnowledgeBaseHeader';
import {KnowledgeBaseList} from './KnowledgeBaseList';

const styles = StyleSheet.generate(({styles}) => ({
  screen: {flex: 1, backgroundColor: styles.body.backgroundColor},
}));

interface KnowledgeBaseProps {
  /** Of the category; the top of the knowledge base when it is left out. */
  id?: string;
  /** What is known of its categories already. */
  categories?: CategoryPage;
  /**
   * An empty title also gives way to the configured heading.
   */
  headerTitle?: string;
  headerDescription?: string;
  screenType?: ScreenType;
}

/** One category of the help articles, and a search in it. */
export function KnowledgeBase({
  id = DEFAULT_CATEGORY,
  categories,
  headerTitle,
  headerDescription,
  screenType = SCREEN_TYPE.CATEGORIES_AND_ARTICLES,
}: KnowledgeBaseProps) {
  const {formatMessage} = useIntl();
  const navigation = useNavigation();
  const {heading, searchPlaceholder, homepageArticlesDisabled} = useKnowledgeBaseConfig();
  // The empty string means that no search is going on.
  const [searchQuery, setSearchQuery] = useState('');
  // The setting that holds back articles applies only at the top; inside a category they are not
  // held back by it.
  const {knowledgeBaseSections, categoriesData, articlesData, search, ...list} = useKnowledgeBaseSections({
    categoryId: id,
    screenType,
    searchQuery,
    categoriesInitialData: categories,
    upfrontArticlesDisabled: homepageArticlesDisabled && id === DEFAULT_CATEGORY,
  });

  // Turns false while a search is loading and true again when it ends, so results are announced
  // when they are there and not while they are awaited. A failed search announces nothing.
  const hasFound = searchQuery !== '' && !list.isLoading && !list.isFailed;
  // A missing count is announced as 0.
  const {count = 0} = articlesData;
  // biome-ignore lint/correctness/useExhaustiveDependencies: another search can find as many
  useEffect(() => {
    // The query is among the dependencies because two searches can both find 5 articles, and the
    // second should be heard too.
    if (hasFound) screenReader.announce(formatMessage(A11Y_MESSAGES.a11y_resultsUpdated, {count}));
  }, [hasFound, searchQuery, count, formatMessage]);

  // The field forgets a text that it has not reported yet when it is handed another function.
  const latestSearch = useLatest(search);
  // Keeps one identity for as long as the screen lives, and reaches the current search through the
  // ref.
  const onChangeText = useCallback(
    (query: string) => {
      setSearchQuery(query);
      // The query is passed along because the state set just above is not visible until the next
      // render.
      void latestSearch.current({query});
    },
    [latestSearch],
  );

  // Opens this same screen for the same category, limited to categories. Those already loaded go
  // with it as its initial data.
  const seeAllCategories = () =>
    navigation?.navigate(SCENE_NAMES.KnowledgeBase, {
      id,
      screenType: SCREEN_TYPE.CATEGORIES_ONLY,
      categories: categoriesData,
    });

  // The search bar is left out where only categories are listed. In the list the spread comes
  // first, so the props named after it win.
  return (
    <AboveKeyboard>
      <View style={styles.screen}>
        <KnowledgeBaseHeader
          title={headerTitle || heading}
          subTitle={headerDescription}
          displaySearchBar={screenType !== SCREEN_TYPE.CATEGORIES_ONLY}
          searchBarProps={{onChangeText, placeholder: searchPlaceholder}}
        />
        <KnowledgeBaseList
          {...list}
          sections={knowledgeBaseSections}
          screenType={screenType}
          searchQuery={searchQuery}
          categoryId={id}
          headerActionHandlers={{CATEGORIES: seeAllCategories}}
        />
      </View>
    </AboveKeyboard>
  );
}
