/*
 * Shows one help article as a single scrolling screen: title and date, the article's text in a web
 * view, the reader's feedback, related articles and a link to the browser. useKBArticle supplies
 * the data and the loading state, and calls back through onPlace when a link in the text leads to
 * another part of it. The web view does not scroll, so the native scroll view around it makes
 * every move, to such a place or to the feedback. The scroll position also decides whether the
 * title shows in the header or on the page, never in both.
 */
import {memo, useCallback, useRef, useState} from 'react';
import {type NativeScrollEvent, type NativeSyntheticEvent, type ScrollView, View} from 'react-native';
import type {ConversationId} from '../../core/records';
import {coveredScene} from '../../platform/accessibility/accessibility';
import {platform} from '../../platform/platform';
import {SomethingWentWrongScreen} from '../../shell/errors/SomethingWentWrongScreen';
import {BetweenSides} from '../../shell/screens/BetweenSides';
import {WebPage} from '../../shell/web-page/WebPage';
import {openUrl} from '../../templates/text/urls';
import {headingSettings} from '../../ui-foundation/a11y/heading';
import {accessibilityRoles} from '../../ui-foundation/a11y/roles';
import {prefersStillness} from '../../ui-foundation/animation/prefersStillness';
import {useMessengerLayout} from '../../ui-foundation/contexts/messengerLayout';
import {Icon} from '../../ui-foundation/icons/Icon';
import {ICON_NAMES} from '../../ui-foundation/icons/names';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {touchAreaOfLine} from '../../ui-foundation/kit/accessible/touchArea';
import {Loader} from '../../ui-foundation/kit/motion/Loader';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {styleVariablesGenerator} from '../../ui-foundation/theme/tokens';
import {useKnowledgeBaseConfig} from '../service/useKnowledgeBaseConfig';
import {ArticleReaction} from './ArticleReaction';
import {ARTICLE_SCRIPT} from './articlePage';
import {KBArticleHeader} from './KBArticleHeader';
import {RelatedArticles} from './RelatedArticles';
import {useKBArticle} from './useKBArticle';

const messages = defineMessages({openInBrowser: 'Open in browser'});

const SIDE_SPACE = 24;
/**
 * Shared by the content style and its Android override, so that both start from the same space.
 */
const BOTTOM_SPACE = 16;
/** So far down the page the header takes over its title. */
const TITLE_OFFSET = 20;

const styles = StyleSheet.generate(({styles, colors, on, metrics, textTypes}) => ({
  screen: {
    flex: 1,
    backgroundColor: styles.body.backgroundColor,
    paddingTop: styles.knowledgeBase.article.paddingTop,
  },
  body: {flex: 1},
  loading: {flex: 1},
  /** Laid out behind the loader. */
  outOfSight: {...StyleSheet.absoluteFill, opacity: 0, pointerEvents: 'none'},
  content: {gap: 16, paddingHorizontal: SIDE_SPACE, paddingBottom: BOTTOM_SPACE + metrics.footerPadding},
  subHeader: {gap: 8},
  title: {
    ...styleVariablesGenerator.withDynamicFont('knowledgeBase.article.title'),
    color: on.page(colors.textPrimary),
    textAlign: 'left',
  },
  date: {...textTypes.caption_S_light, color: on.page(colors.anchor), textAlign: 'left'},
  page: {backgroundColor: styles.body.backgroundColor},
  link: {flexDirection: 'row', alignSelf: 'center', alignItems: 'center', gap: 4},
  linkText: {...textTypes.body_XS_light, color: on.page(colors.textPrimary)},
}));

/**
 * The icon takes its colour as a prop and not from a style, so the colour is generated as a
 * variable.
 */
const variables = StyleSheet.generateVariables(({colors, on}) => ({linkColor: on.page(colors.textPrimary)}));

/**
 * Derived from what the hook returns, so a field added to its page object reaches WebPage through
 * the spread below without a change here.
 */
type ArticlePageProps = ReturnType<typeof useKBArticle>['page'] & {title: string};

/** It is drawn anew only when something of its own has changed, since its page might load again. */
const ArticlePage = memo(function ArticlePage({html, height, ...props}: ArticlePageProps) {
  // The spread comes first, so the fixed settings after it win over a field of the same name. The
  // height is the one the page last reported; it is 0 until the first report, which is why the
  // page has to be mounted before it can be shown.
  return (
    <WebPage
      {...props}
      source={{html}}
      injectedJavaScript={ARTICLE_SCRIPT}
      scrollEnabled={false}
      textInteractionEnabled={false}
      setBuiltInZoomControls={false}
      showsVerticalScrollIndicator={false}
      style={[styles.page, {height}]}
    />
  );
});

/**
 * The hidden title stays laid out with opacity 0. Taking it out would make the content shorter and
 * move the text under the reader's finger just as the header takes over.
 */
function SubHeader({title, date, isTitleShown}: {title: string; date: string; isTitleShown: boolean}) {
  const intl = useIntl();
  return (
    <View style={styles.subHeader}>
      <View {...coveredScene(!isTitleShown)}>
        <Accessibility.Text
          style={[styles.title, !isTitleShown && {opacity: 0}]}
          accessibilityConfig={headingSettings(intl, 1)}
        >
          {title}
        </Accessibility.Text>
      </View>
      {date !== '' && <Accessibility.Text style={styles.date}>{date}</Accessibility.Text>}
    </View>
  );
}

/**
 * Its only prop is a string, so memo spares it the redraws that showTitle and the page's height
 * cause in the article.
 */
const OpenInBrowser = memo(function OpenInBrowser({link}: {link: string}) {
  const text = useIntl().formatMessage(messages.openInBrowser);
  return (
    <Accessibility.Pressable
      hitSlop={touchAreaOfLine}
      onPress={() => void openUrl(link)}
      accessibilityConfig={{accessibilityLabel: text, accessibilityRole: accessibilityRoles.link}}
      style={styles.link}
    >
      <Icon name={ICON_NAMES.OPEN_LINK} size={12} color={variables.linkColor} />
      <Accessibility.Text style={styles.linkText}>{text}</Accessibility.Text>
    </Accessibility.Pressable>
  );
});

/**
 * The id picks the article to fetch, and goes on to the feedback and to the related articles. The
 * conversation is handed along with it, so that it survives a step to the next article.
 */
interface KBArticleProps {
  id: string;
  /** The conversation that it was opened from. */
  conversationId?: ConversationId;
}

/** One help article, with what the user may do next. */
export function KBArticle({id, conversationId}: KBArticleProps) {
  const {hideTimestamp, similarContentEnabled, hideLink} = useKnowledgeBaseConfig();
  // scrollView is what moves, content is the frame in which positions are measured, and body and
  // feedback are the two targets.
  const scrollView = useRef<ScrollView>(null);
  const content = useRef<View>(null);
  const body = useRef<View>(null);
  const feedback = useRef<View>(null);
  // Measures the part against the content and not against the window, so the result does not
  // depend on how far the screen is scrolled already. With the body at 90 and a place 400 below
  // its top, it scrolls to 490. It reads refs only, so the empty dependency list is right and its
  // identity is stable.
  const scrollTo = useCallback((part: View | null, offset = 0) => {
    // Nothing is mounted to measure against while the error screen takes the place of the content.
    if (!content.current) return;
    part?.measureLayout(content.current, (_x, y) =>
      scrollView.current?.scrollTo({y: y + offset, animated: !prefersStillness()}),
    );
  }, []);
  // The ref is read at the time of the call, since the view does not exist yet when the callback
  // is made.
  const scrollToFeedback = useCallback(() => scrollTo(feedback.current), [scrollTo]);

  // The page counts the offset from the top of its text, and body is the view right around that
  // page, so the two can be added. A new function on each render does no harm: the hook calls it
  // through its latest message handler, which is not a prop of the page.
  const onPlace = (offset: number) => scrollTo(body.current, offset);
  const article = useKBArticle({id, hideLink, conversationId, onPlace});
  const {title, date, isFailed, isLoading, hasMarkupText, openArticleLink, page} = article;
  const bottomInset = useMessengerLayout().insets?.bottom ?? 0;
  // Set on every scroll event, but React skips the redraw while the value is the same. An offset
  // of 20 still leaves the title on the page, 21 moves it to the header, and a pull above the top
  // counts as not scrolled.
  const [showTitle, setShowTitle] = useState(false);

  // The later style wins, so on Android the footer padding of the theme gives way to the bottom
  // inset: an inset of 24 makes 16 + 24 = 40.
  const contentStyles = [
    styles.content,
    ...(platform.isAndroid ? [{paddingBottom: BOTTOM_SPACE + bottomInset}] : []),
  ];
  // While loading, the scroll view is mounted behind the loader, because the page must load and
  // report before isLoading can end. A failure replaces the whole scroll view, and the hook then
  // reports isLoading as false, so the loader and the error screen do not show together.
  return (
    <View style={styles.screen}>
      <KBArticleHeader title={title} showTitle={showTitle} />
      <BetweenSides style={styles.body}>
        {isLoading && <Loader size={28} backgroundStyle={styles.loading} />}
        {isFailed ? (
          <SomethingWentWrongScreen />
        ) : (
          <Accessibility.ScrollView
            ref={scrollView}
            scrollEventThrottle={16}
            onScroll={({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) =>
              setShowTitle(nativeEvent.contentOffset.y > TITLE_OFFSET)
            }
            style={isLoading ? styles.outOfSight : styles.body}
            {...coveredScene(isLoading)}
          >
            <View ref={content} style={contentStyles}>
              <SubHeader title={title} date={hideTimestamp ? '' : date} isTitleShown={!showTitle} />
              {hasMarkupText && (
                <View ref={body}>
                  <ArticlePage {...page} title={title} />
                </View>
              )}
              <ArticleReaction
                articleId={id}
                conversationId={conversationId}
                onSubmitFeedback={scrollToFeedback}
                ref={feedback}
              />
              {similarContentEnabled && <RelatedArticles id={id} conversationId={conversationId} />}
              {openArticleLink && <OpenInBrowser link={openArticleLink} />}
            </View>
          </Accessibility.ScrollView>
        )}
      </BetweenSides>
    </View>
  );
}
