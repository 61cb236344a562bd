/*
 * Draws one pressable row for a category or an article: a picture, a title with an optional
 * description, and a chevron. The entity first goes through getAdaptedItem, and the texts, picture
 * and route come from the adapted fields. A press navigates to that route and then reports the
 * click, with ids that depend on the entity's type. The styles and variables are made at module
 * level and shared by the rows.
 */
import {memo} from 'react';
import {View} from 'react-native';
import {ACTION} from '../../core/analytics/actions';
import {PAGE_TYPES} from '../../home/cards/pageTypes';
import {hiddenFromScreenReader} from '../../platform/accessibility/accessibility';
import {useAnalyticsEventContext} from '../../shell/contexts/analytics';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {useNavigation} from '../../ui-foundation/contexts/NavigationContext';
import {Icon} from '../../ui-foundation/icons/Icon';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {useIsRTL} from '../../ui-foundation/kit/styles/rtl';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {stylePickers} from '../../ui-foundation/theme/stylePickers';
import {getDefaultCardStyles} from '../../ui-foundation/theme/tokens';
import {ENTITY_TYPE, type Entity, type EntityType, getAdaptedItem} from '../service/entities';

const styles = StyleSheet.generate(({styles, colors, on, textTypes}) => {
  const {height, width} = styles.knowledgeBase.cell.categories.icon;
  return {
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      ...getDefaultCardStyles(styles, colors),
      ...stylePickers.padding(styles.card.sm),
    },
    image: {height, width, borderRadius: 4},
    texts: {flex: 1, gap: 2},
    title: {
      ...textTypes.headline_XS_light,
      color: on.card(colors.textPrimary),
      textAlign: 'left',
    },
    description: {
      ...textTypes.subheadline_S_light,
      color: on.card(colors.anchor),
      textAlign: 'left',
    },
  };
});

/**
 * The icon is sized by one number while the theme gives a height and a width, so the larger side
 * is taken: 20 by 24 gives 24.
 */
const variables = StyleSheet.generateVariables(({styles, colors, on}) => {
  const {height, width} = styles.knowledgeBase.cell.categories.icon;
  return {
    iconSize: Math.max(height, width),
    iconColor: on.card(colors.iconPrimary),
    chevronColor: styles.card.existingConversation.arrow.icon.fill,
  };
});

interface KnowledgeBaseCellProps {
  entity?: Entity;
  entityType: EntityType;
  searchId?: string;
  /** Of the list that it stands in. */
  categoryId?: string;
}

/** A category or an article in a list. */
export const KnowledgeBaseCell = memo(function KnowledgeBaseCell({
  entity = {},
  entityType,
  searchId,
  categoryId,
}: KnowledgeBaseCellProps) {
  const navigation = useNavigation();
  const {trackEvent} = useAnalyticsEventContext();
  // The chevron is picked by text direction, so that it points left in a right-to-left layout.
  const chevron = useIsRTL() ? 'solid_chevron_left' : 'solid_chevron_right';
  const {
    id,
    title = '',
    description,
    imageUrl,
    iconName,
    route = '',
  } = getAdaptedItem({type: entityType, entity});
  const isArticle = entityType === ENTITY_TYPE.ARTICLES;

  const open = () => {
    // The title and description travel as params next to the id, so the next screen can have its
    // header texts at once. The optional calls let a press pass quietly where there is no
    // navigation or no tracker.
    navigation?.navigate(route, {id, headerTitle: title, headerDescription: description});
    // An article reports itself as contentId and the list's category as folderId; a category
    // reports its own id as folderId. So article 7 in category 3 gives contentId 7 and folderId 3,
    // while category 3 gives folderId 3 and no contentId or searchId, since spreading false adds
    // no keys.
    trackEvent?.({
      action: isArticle ? ACTION.KB_ARTICLE_CLICKED : ACTION.KB_FOLDER_CLICKED,
      label: title,
      sourceSubType: 'KNOWLEDGE_BASE',
      additional: {
        details: {
          ...(isArticle && {searchId, contentId: id}),
          folderId: isArticle ? categoryId : id,
          referralUrl: PAGE_TYPES.KNOWLEDGE_BASE_LIST,
        },
      },
    });
  };

  return (
    <Accessibility.Pressable
      onPress={open}
      accessibilityConfig={{accessibilityLabel: title}}
      style={styles.row}
    >
      {imageUrl ? (
        <Accessibility.NetworkImage
          source={{uri: imageUrl}}
          testId={testConstants.knowledgeBaseCellAvatar}
          accessibilityConfig={{accessibilityLabel: title}}
          style={styles.image}
        />
      ) : (
        <View {...hiddenFromScreenReader(true)}>
          {iconName && (
            <Icon
              name={iconName}
              size={variables.iconSize}
              color={variables.iconColor}
              testId={testConstants.knowledgeBaseCellIcon}
            />
          )}
        </View>
      )}
      <View style={styles.texts}>
        <Accessibility.Text numberOfLines={2} style={styles.title}>
          {title}
        </Accessibility.Text>
        {description && (
          <Accessibility.Text numberOfLines={2} style={styles.description}>
            {description}
          </Accessibility.Text>
        )}
      </View>
      <View {...hiddenFromScreenReader(true)}>
        <Icon name={chevron} size={14} color={variables.chevronColor} />
      </View>
    </Accessibility.Pressable>
  );
});
