/*
 * Lists the articles related to the one being read and opens the chosen one. The list is queried
 * by article id; a loader stands in for it meanwhile, and an empty result draws nothing at all,
 * not even the heading. A press navigates to the same article scene with another id and the same
 * conversation. The component is memoized, so scrolling the article around it does not redraw the
 * list.
 */
import {Fragment, memo} from 'react';
import {View} from 'react-native';
import type {ConversationId} from '../../core/records';
import {hiddenFromScreenReader} from '../../platform/accessibility/accessibility';
import {SCENE_NAMES} from '../../shell/navigation/sceneNames';
import {accessibilityRoles} from '../../ui-foundation/a11y/roles';
import {useNavigation} from '../../ui-foundation/contexts/NavigationContext';
import {Icon} from '../../ui-foundation/icons/Icon';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {Loader} from '../../ui-foundation/kit/motion/Loader';
import {useIsRTL} from '../../ui-foundation/kit/styles/rtl';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {knowledgeBaseApi} from '../service/knowledgeBaseApi';
import {useServiceQuery} from '../service/useServiceQuery';

const messages = defineMessages({relatedArticles: 'Related Articles'});

/**
 * The heading and the rows take their side padding from the same card style, so their texts line
 * up. The box itself has none, which lets the dividing lines and the pressed colour run from edge
 * to edge.
 */
const styles = StyleSheet.generate(({styles, colors, on, textTypes}) => {
  const {widget} = styles.knowledgeBase.article;
  const {paddingLeft, paddingRight} = styles.card.sm;
  return {
    loader: {padding: 24},
    box: {
      gap: 4,
      paddingVertical: 12,
      borderWidth: widget.suggestions?.borderWidth ?? widget.borderWidth,
      borderColor: colors.silver,
      borderRadius: 12,
    },
    heading: {
      ...textTypes.body_XS_light,
      color: on.page(colors.anchor),
      textAlign: 'left',
      paddingLeft,
      paddingRight,
    },
    line: {height: 1, backgroundColor: colors.silver},
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 8,
      paddingVertical: 10,
      paddingLeft,
      paddingRight,
      backgroundColor: styles.body.backgroundColor,
    },
    pressed: {backgroundColor: styles.card.existingConversation.hoverStyles.backgroundColor},
    title: {...textTypes.headline_XS_light, color: on.page(colors.textPrimary), flex: 1, textAlign: 'left'},
  };
});

/**
 * Handed to the icon as a prop, so it is a variable and not part of a style.
 */
const variables = StyleSheet.generateVariables(({on, styles}) => ({
  chevronColor: on.page(styles.card.existingConversation.arrow.icon.fill),
}));

/**
 * The id is that of the article on the screen, not of one in the list.
 */
interface RelatedArticlesProps {
  id: string;
  conversationId?: ConversationId;
}

/** Where to read on. Without such articles there is nothing. */
export const RelatedArticles = memo(function RelatedArticles({id, conversationId}: RelatedArticlesProps) {
  // The default covers a query that ended without data, so a failure without data looks like an
  // empty list and does not disturb the article above.
  const {isLoading, data = []} = useServiceQuery(knowledgeBaseApi.fetchRelatedArticles, id);
  const {formatMessage} = useIntl();
  // May be missing, in which case a press does nothing.
  const navigation = useNavigation();
  // The arrow points the way the text runs, so the name of the icon is chosen by direction: left
  // in a right-to-left language, right otherwise.
  const chevron = useIsRTL() ? 'solid_chevron_left' : 'solid_chevron_right';
  // Has to come before the check for an empty list, because data is empty during loading as well.
  // Both returns stay below the hooks, which must run in the same order on every render.
  if (isLoading) return <Loader size={28} backgroundStyle={styles.loader} />;
  if (data.length === 0) return null;

  // The heading is level 2, under the article's title, which is level 1.
  return (
    <View style={styles.box}>
      <Accessibility.Text
        style={styles.heading}
        accessibilityConfig={{accessibilityRole: accessibilityRoles.header, 'aria-level': 2}}
      >
        {formatMessage(messages.relatedArticles)}
      </Accessibility.Text>
      <View>
        {data.map((article, index) => {
          // An article without a title still gets its row, with an empty text and label.
          const title = article.content?.title ?? '';
          // The key sits on the fragment because each entry may bring two views, a line and a row.
          // The line is drawn before every row but the first, so three articles get two lines and
          // none at the edges of the box.
          return (
            <Fragment key={article.id}>
              {index > 0 && <View style={styles.line} />}
              <Accessibility.Pressable
                onPress={() => navigation?.navigate(SCENE_NAMES.KBArticle, {id: article.id, conversationId})}
                accessibilityConfig={{accessibilityLabel: title}}
                style={({pressed}) => [styles.row, pressed && styles.pressed]}
              >
                <Accessibility.Text style={styles.title}>{title}</Accessibility.Text>
                <View {...hiddenFromScreenReader(true)}>
                  <Icon name={chevron} size={12} color={variables.chevronColor} />
                </View>
              </Accessibility.Pressable>
            </Fragment>
          );
        })}
      </View>
    </View>
  );
});
