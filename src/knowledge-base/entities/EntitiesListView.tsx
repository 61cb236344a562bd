/*
 * Shows the entities of a message attachment as a full screen list under the conversation header.
 * Entities reads pages through useEntitiesQuery, shows a failure screen, a loader or an empty
 * notice when there are no rows to draw, and otherwise gives each record to an EntityCell. Paging
 * goes through useNextPageOnScroll, which gets the whole query. A press travels back from the cell
 * as an id, is matched with the loaded data and ends in openEntity.
 */
import {useCallback} from 'react';
import {View} from 'react-native';
import {ConversationHeader} from '../../conversation/header/ConversationHeader';
import type {ConversationId} from '../../core/records';
import {platform} from '../../platform/platform';
import {SomethingWentWrongScreen} from '../../shell/errors/SomethingWentWrongScreen';
import {BetweenSides} from '../../shell/screens/BetweenSides';
import {type EntitiesAttachment, getFallbackButtonType} from '../../templates/entities/entityTypes';
import {useEntityClick} from '../../templates/entities/useEntityClick';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {useMessengerLayout} from '../../ui-foundation/contexts/messengerLayout';
import {Icon} from '../../ui-foundation/icons/Icon';
import {FormattedMessage} from '../../ui-foundation/intl/FormattedMessage';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {ErrorBoundary} from '../../ui-foundation/kit/ErrorBoundary';
import {ListView} from '../../ui-foundation/kit/lists/ListView';
import {Loader} from '../../ui-foundation/kit/motion/Loader';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {SCROLLABLE, useNextPageOnScroll} from '../paginated-query/useNextPageOnScroll';
import {EntityCell} from './EntityCell';
import {useEntitiesQuery} from './useEntitiesQuery';

interface EntitiesListViewProps {
  attachment: EntitiesAttachment;
  conversationId?: ConversationId;
}

const messages = defineMessages({noResultsFound: 'No results found'});

const SPACE = 16;
const LOADER_SIZE = 28;

const styles = StyleSheet.generate(({colors, metrics, textTypes}) => ({
  screen: {flex: 1, backgroundColor: colors.backgroundPrimary},
  fill: {flex: 1},
  content: {padding: SPACE, paddingBottom: SPACE + metrics.footerPadding},
  separator: {height: SPACE},
  /** Its height stays the same whether a page is loading or not: the list must not believe that it has grown. */
  footer: {height: SPACE + LOADER_SIZE, paddingTop: SPACE},
  empty: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: 10, padding: 20},
  emptyText: {...textTypes.body_XS_light, color: colors.textSecondary},
}));

const variables = StyleSheet.generateVariables(({colors}) => ({emptyIcon: colors.anchor}));

const Separator = () => <View style={styles.separator} />;

/** All articles or guided workflows that a message offers. */
export function EntitiesListView({attachment, conversationId}: EntitiesListViewProps) {
  return (
    <View style={styles.screen}>
      <ConversationHeader />
      <Entities attachment={attachment} conversationId={conversationId} />
    </View>
  );
}

/**
 * Kept below the header as its own component, so the header stays in place whichever state the
 * query is in.
 */
function Entities({attachment, conversationId}: EntitiesListViewProps) {
  const query = useEntitiesQuery(attachment, conversationId);
  const {data, hasMore, isLoading, isFailed, isLoadingMore, isFailedLoadingMore} = query;
  // Holds the newest data and click handler, so that onAction can read them at press time without
  // depending on them.
  const latest = useLatest({data, openEntity: useEntityClick({attachment, conversationId})});
  // Its identity has to stay the same between renders, or the memoized EntityCell would redraw
  // each row whenever a page arrives.
  const onAction = useCallback(
    (pressed: {id?: string}) => {
      const {openEntity, data: entities} = latest.current;
      // The cell gives just its id, while the handler gets the full record with the same id; when
      // none is found, the pressed object itself goes on.
      openEntity(entities.find(({id}) => id === pressed.id) ?? pressed);
    },
    [latest],
  );
  // This hook and the next have to run before the early returns, so that the order of hooks is the
  // same in each render.
  const pagingProps = useNextPageOnScroll(query);
  const bottomInset = useMessengerLayout().insets?.bottom ?? 0;

  if (isFailed) return <SomethingWentWrongScreen />;
  if (isLoading) return <Loader size={LOADER_SIZE} backgroundStyle={styles.fill} />;
  if (data.length === 0) {
    return (
      <View style={styles.empty}>
        <Icon name="no-search" size={40} color={variables.emptyIcon} />
        <FormattedMessage {...messages.noResultsFound} style={styles.emptyText} />
      </View>
    );
  }
  // The later style wins: off iOS the bottom padding is 16 plus the inset, so an inset of 24 gives
  // 40, while iOS keeps 16 plus the theme's footer padding. The footer keeps its height of 44
  // while hasMore is set and is gone once it isn't.
  return (
    <BetweenSides style={styles.fill}>
      <ListView
        {...pagingProps}
        data={data}
        keyExtractor={({id}, index) => id ?? String(index)}
        renderRow={({id, title, subtitle, imageUrl, type}) => (
          <ErrorBoundary>
            <EntityCell
              id={id}
              title={title}
              subtitle={subtitle}
              imageUrl={imageUrl}
              type={type ?? getFallbackButtonType(attachment.entityType)}
              onAction={onAction}
            />
          </ErrorBoundary>
        )}
        renderRowSeparator={Separator}
        renderFooter={() =>
          hasMore ? <View style={styles.footer}>{isLoadingMore && <Loader size={LOADER_SIZE} />}</View> : null
        }
        contentContainerStyle={[
          styles.content,
          !platform.isIOS && {paddingBottom: SPACE + bottomInset},
          isFailedLoadingMore && SCROLLABLE,
        ]}
      />
    </BetweenSides>
  );
}
