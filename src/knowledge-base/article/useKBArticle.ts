import {useCallback, useMemo, useState} from 'react';
import type {ConversationId} from '../../core/records';
import {isModernSkin} from '../../core/skins';
import {useSkin} from '../../shell/contexts/skin';
import {SCENE_NAMES} from '../../shell/navigation/sceneNames';
import type {KnowledgeBaseContent} from '../../state/knowledgeBase/knowledgeBaseReducer';
import {constructUrl, openUrl} from '../../templates/text/urls';
import {useApplicationConfig} from '../../ui-foundation/contexts/ApplicationConfigContext';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {useNavigation} from '../../ui-foundation/contexts/NavigationContext';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {useThemeMode} from '../../ui-foundation/theme/ThemeContext';
import {styleVariablesGenerator} from '../../ui-foundation/theme/tokens';
import {ENTITY_TYPE, getAdaptedItem} from '../service/entities';
import {knowledgeBaseApi} from '../service/knowledgeBaseApi';
import {useServiceQuery} from '../service/useServiceQuery';
import {readPageMessage} from '../web-pages/pageScripts';
import {getWebViewHtmlConfig, PAGE_MESSAGES} from './articlePage';

const DATE_FORMAT = 'MMM D, YYYY, h:mm A';

/** Where an article can be read outside the messenger. */
export function getOpenArticleLink(article: KnowledgeBaseContent | undefined): string | undefined {
  return article?.originType === 'EXTERNAL'
    ? article.externalPermalink
    : article?.mappingDetails?.[0]?.communityPermalink;
}

interface ArticleOptions {
  id: string;
  hideLink: boolean;
  /** The conversation that the article was opened from. */
  conversationId?: ConversationId;
  /** A link leads to a place in the article, so far below its beginning. */
  onPlace: (offset: number) => void;
}

/** A workflow shows in the messenger where that can be, else in the browser. */
function useOpenWorkflow({conversationId}: ArticleOptions, articleLink: string | undefined) {
  const navigation = useNavigation();
  const hasWorkflows = Boolean(useApplicationConfig()?.gwConfig);
  const isModern = isModernSkin(useSkin());
  return (gwId: string) => {
    if (hasWorkflows && isModern)
      navigation?.navigate(SCENE_NAMES.GuidedWorkflowPage, {gwId, conversationId});
    else if (articleLink) void openUrl(constructUrl(articleLink, {gwid: gwId}));
  };
}

/** The page is made anew when its text or the theme is another one. */
function useArticlePage(markUpText: string | undefined) {
  const theme = useThemeMode();
  const {fontSize} = styleVariablesGenerator.withDynamicFont('knowledgeBase.article.description');
  // biome-ignore lint/correctness/useExhaustiveDependencies: the page is written in the colours of the theme
  return useMemo(
    () => getWebViewHtmlConfig({markUpText, styles: {fontSizeBase: `${fontSize}px`}}) ?? '',
    [markUpText, fontSize, theme],
  );
}

/** An article, and what its page needs. */
export function useKBArticle(options: ArticleOptions) {
  const {data, isLoading, isError} = useServiceQuery(knowledgeBaseApi.fetchKnowledgeBaseArticle, options.id);
  const {formatDate} = useIntl();
  const {title = '', modifiedTime, markUpText} = getAdaptedItem({type: ENTITY_TYPE.ARTICLES, entity: data});
  const html = useArticlePage(markUpText);
  const [isPageReady, setPageReady] = useState(false);
  const [hasPageFailed, setPageFailed] = useState(false);
  const [height, setHeight] = useState(0);

  const openArticleLink = options.hideLink ? '' : getOpenArticleLink(data?.knowledgeBaseContent);
  const openWorkflow = useOpenWorkflow(options, openArticleLink);

  const receive = useLatest((text: string, isPressed: boolean) => {
    const {type, payload} = readPageMessage(text);
    if (type === PAGE_MESSAGES.LAYOUT) {
      setHeight(Number(payload) || 0);
      // The text is there. Its pictures may take their time.
      setPageReady(true);
    }
    if (type === PAGE_MESSAGES.PLACE) options.onPlace(Number(payload) || 0);
    if (type === PAGE_MESSAGES.BUTTON_CLICK && payload && isPressed) openWorkflow(String(payload));
  });
  const onMessage = useCallback(
    (text: string, isPressed: boolean) => receive.current(text, isPressed),
    [receive],
  );
  const onLoadEnd = useCallback(() => setPageReady(true), []);
  const onError = useCallback(() => setPageFailed(true), []);

  const hasMarkupText = html !== '';
  const isFailed = isError || hasPageFailed;
  return {
    title,
    date: modifiedTime === undefined ? '' : formatDate(modifiedTime, DATE_FORMAT),
    isFailed,
    isLoading: (isLoading || (hasMarkupText && !isPageReady)) && !isFailed,
    hasMarkupText,
    openArticleLink,
    page: {html, height, onMessage, onLoadEnd, onError, opensLinksOutside: true},
  };
}
