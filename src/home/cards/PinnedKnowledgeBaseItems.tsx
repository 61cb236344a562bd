/*
 * Draws pinned entries of the knowledge base as a list of pressable rows, each with a name and a
 * chevron. A press turns the entry's type into a scene, an analytics action and a key for the id,
 * goes to the scene, and then reports the press. Nothing is kept between presses: all that `open`
 * needs comes from the entry itself and from the two targets below. An empty list draws nothing at
 * all, not even the frame.
 */
import {memo} from 'react';
import {View} from 'react-native';
import {ACTION} from '../../core/analytics/actions';
import {hiddenFromScreenReader} from '../../platform/accessibility/accessibility';
import {useAnalyticsEventContext} from '../../shell/contexts/analytics';
import {SCENE_NAMES} from '../../shell/navigation/sceneNames';
import {useNavigation} from '../../ui-foundation/contexts/NavigationContext';
import {Icon} from '../../ui-foundation/icons/Icon';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {useIsRTL} from '../../ui-foundation/kit/styles/rtl';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {getCardBackgroundColor} from '../../ui-foundation/theme/tokens';
import {cardStyles} from './cardStyles';
import {PAGE_TYPES} from './pageTypes';

export const ASSET_TYPES = {FOLDER: 'FOLDER', KNOWLEDGE_BASE_CONTENT: 'KNOWLEDGE_BASE_CONTENT'} as const;

export interface PinnedKnowledgeBaseAsset {
  id?: string;
  name?: string;
  /** One of `ASSET_TYPES`. */
  assetType?: string;
}

/**
 * The id goes into the report under `idKey`, so a folder with id '7' is reported with `folderId:
 * '7'` and an article with `contentId: '7'`. Navigation passes it as plain `id` for both.
 */
const FOLDER = {scene: SCENE_NAMES.KnowledgeBase, action: ACTION.KB_FOLDER_CLICKED, idKey: 'folderId'};
const ARTICLE = {scene: SCENE_NAMES.KBArticle, action: ACTION.KB_ARTICLE_CLICKED, idKey: 'contentId'};

const styles = StyleSheet.generate(({styles, colors, on, textTypes}) => ({
  /** It shows through between the rows, as thin lines. */
  list: {gap: 1, backgroundColor: colors.silver},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 10,
    backgroundColor: getCardBackgroundColor(styles, colors),
  },
  name: {
    ...textTypes.headline_XS_light,
    color: on.card(colors.textPrimary),
    flex: 1,
    textAlign: 'left',
  },
}));

const variables = StyleSheet.generateVariables(({styles}) => ({
  chevronColor: styles.card.existingConversation.arrow.icon.fill,
}));

export const PinnedKnowledgeBaseItems = memo(function PinnedKnowledgeBaseItems({
  items = [],
}: {
  items?: readonly PinnedKnowledgeBaseAsset[];
}) {
  const navigation = useNavigation();
  const {trackEvent} = useAnalyticsEventContext();
  // Read before the early return below, because hooks must run in the same order at each render,
  // whether the list is empty or not.
  const chevron = useIsRTL() ? 'solid_chevron_left' : 'solid_chevron_right';
  if (items.length === 0) return null;

  const open = ({id, name, assetType = ''}: PinnedKnowledgeBaseAsset) => {
    // Only an article is told apart here; other types take the folder's action and id key. A type
    // 'VIDEO' thus opens a scene named 'VIDEO', while its report has the folder's action. The
    // default '' for a missing type gives `Object.hasOwn` a string to look up.
    const {scene, action, idKey} = assetType === ASSET_TYPES.KNOWLEDGE_BASE_CONTENT ? ARTICLE : FOLDER;
    // A type without a scene of its own is the navigator's to report.
    navigation?.navigate(Object.hasOwn(ASSET_TYPES, assetType) ? scene : assetType, {id});
    trackEvent?.({
      action,
      label: name,
      sourceSubType: 'KNOWLEDGE_BASE',
      additional: {details: {referralUrl: PAGE_TYPES.HOME, [idKey]: id}},
    });
  };

  return (
    <View style={styles.list}>
      {items.map(asset => (
        <Accessibility.Pressable
          key={asset.id}
          onPress={() => open(asset)}
          accessibilityConfig={{accessibilityLabel: asset.name}}
          style={[styles.row, cardStyles.sides]}
        >
          <Accessibility.Text numberOfLines={2} style={styles.name}>
            {asset.name}
          </Accessibility.Text>
          <View {...hiddenFromScreenReader(true)}>
            <Icon name={chevron} size={12} color={variables.chevronColor} />
          </View>
        </Accessibility.Pressable>
      ))}
    </View>
  );
});
