/*
 * Shows the first entities a bot has found as the buttons of a card, with a way to the full list
 * below. getVisibleEntities cuts the list and decides whether that way is offered. A press comes
 * back from the card as a button id, is matched to its entity and goes to useEntityClick. The
 * search bar and the link both lead to the same scene.
 */
import {memo, useMemo} from 'react';
import {View} from 'react-native';
import type {ConversationId} from '../../core/records';
import {SCENE_NAMES} from '../../shell/navigation/sceneNames';
import {useNavigation} from '../../ui-foundation/contexts/NavigationContext';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {touchAreaOfLine} from '../../ui-foundation/kit/accessible/touchArea';
import {SearchBar} from '../../ui-foundation/kit/SearchBar';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {CardTemplate} from '../card/CardTemplate';
import {toText} from '../card/cardFields';
import type {HandleButtonClick} from '../card/useHandleButtonClick';
import {type EntitiesAttachment as Attachment, getEntityProps, getFallbackButtonType} from './entityTypes';
import {useEntityClick} from './useEntityClick';

interface EntitiesAttachmentProps {
  attachment: Attachment;
  conversationId?: ConversationId;
}

const messages = defineMessages({seeAll: 'See All'});

const STANDARD_COUNT = 5;

const styles = StyleSheet.generate(({colors, on, textTypes, styles: theme}) => {
  // The card gives up its bottom padding and the body around it takes it over, so the space comes
  // below the way to all entities and not between it and the card. A side padding of zero falls
  // back to 8.
  const {paddingLeft, paddingRight, paddingBottom} = theme.chatMessage.attachment.card;
  return {
    body: {paddingBottom},
    card: {paddingBottom: 0},
    label: {textAlign: 'left'},
    labelContainer: {justifyContent: 'flex-start'},
    more: {paddingVertical: 12, paddingLeft: paddingLeft || 8, paddingRight: paddingRight || 8},
    seeAll: {
      ...textTypes.body_S_light,
      color: on.template(colors.blue),
      paddingHorizontal: 6,
      textAlign: 'left',
    },
  };
});

/** What the card shows of the entities that were found, and whether there are others. */
export function getVisibleEntities({response, entityType, otherConfigs, disableShowMore}: Attachment) {
  // Without a count the list at hand is taken as complete, unless hasMore says otherwise.
  const {results = [], totalCount = results.length, hasMore} = response ?? {};
  // A maximum of zero counts as none given and yields the standard five.
  const visibleCount = otherConfigs?.maxVisibleCount || STANDARD_COUNT;
  // The count can cut the list as well as the maximum can: eight results with a count of 2 and
  // room for 3 leave two. An entity without a picture gets an icon by its own type, else by that
  // of the message. For one with a picture the spread value is false, which adds nothing.
  const entities = results.slice(0, Math.min(visibleCount, totalCount)).map(entity => ({
    ...entity,
    ...(!entity.imageUrl && getEntityProps(entity.type ?? getFallbackButtonType(entityType))),
  }));
  // Eight results that nobody has counted exceed the five places, so more is offered. hasMore does
  // the same even if the count fits, and disableShowMore overrules both.
  return {
    entities,
    isMoreOffered: (hasMore === true || totalCount > visibleCount) && disableShowMore !== true,
  };
}

/** Articles or guided workflows that a bot has found, with a way to all of them. */
export const EntitiesAttachment = memo(function EntitiesAttachment({
  attachment,
  conversationId,
}: EntitiesAttachmentProps) {
  const {formatMessage} = useIntl();
  const navigation = useNavigation();
  const {entities, isMoreOffered} = useMemo(() => getVisibleEntities(attachment), [attachment]);
  const openEntity = useEntityClick({attachment, conversationId});
  // The press carries an id and no entity, while openEntity also wants the title and the gwId, so
  // the entity is looked up again. An id that matches none of the visible entities does nothing.
  const handleButtonClick: HandleButtonClick = ({data}) => {
    const entity = entities.find(({id}) => id === data?.buttonId);
    if (entity) openEntity(entity);
  };
  // Titles are too long to stand side by side.
  const columnCount = attachment.otherConfigs?.buttonGroup?.columnCount || 1;
  // The scene gets the whole attachment and not just the visible entities. The search bar calls
  // this as soon as it has the focus, with the keyboard held back, so nothing is typed on the card
  // itself.
  const openAll = () => navigation?.navigate(SCENE_NAMES.EntitiesListView, {attachment, conversationId});

  return (
    <View style={styles.body}>
      <CardTemplate
        card={{
          title: toText(attachment.title),
          description: toText(attachment.description),
          buttons: entities,
          otherConfigs: {buttonGroup: {columnCount}},
        }}
        handleButtonClick={handleButtonClick}
        containerStyle={styles.card}
        buttonLabelStyle={styles.label}
        buttonLabelContainerStyle={styles.labelContainer}
      />
      {isMoreOffered && (
        <View style={styles.more}>
          {attachment.showSearchBar ? (
            <SearchBar
              placeholder={toText(attachment.searchPlaceholder)}
              showSoftInputOnFocus={false}
              onFocus={openAll}
            />
          ) : (
            <Accessibility.Button
              hitSlop={touchAreaOfLine}
              onPress={openAll}
              accessibilityConfig={{accessibilityLabel: formatMessage(messages.seeAll)}}
            >
              <Accessibility.Text style={styles.seeAll}>{formatMessage(messages.seeAll)}</Accessibility.Text>
            </Accessibility.Button>
          )}
        </View>
      )}
    </View>
  );
});
