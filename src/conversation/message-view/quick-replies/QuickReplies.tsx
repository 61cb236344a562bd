import {memo, useCallback, useRef} from 'react';
import {FlatList, View} from 'react-native';
import {useDispatch, useSelector} from 'react-redux';
import type {ChatMessage, QuickReply as QuickReplyRecord} from '../../../core/records';
import {getUsersState, type RootState} from '../../../state/rootState';
import {getChatUserId} from '../../../state/users/usersSelectors';
import {conversationActions} from '../../../sync/conversations/actionCreators';
import {useOrientation} from '../../../ui-foundation/contexts/orientation';
import {Accessibility} from '../../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import {TextQuickReply} from './TextQuickReply';

interface QuickRepliesProps {
  /** The message that offers the answers. */
  inReplyTo?: ChatMessage;
  disabled?: boolean;
}

const GAP = 8;
/** Nobody reads more, and drawing thousands would keep the user waiting. */
const MOST_REPLIES = 300;

const styles = StyleSheet.create({
  wrapped: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    gap: GAP,
    marginVertical: GAP,
    paddingHorizontal: 12,
  },
  /** No higher than its content, and lower where there is no room for all of it. */
  lines: {flexGrow: 0, flexShrink: 1},
  row: {flexGrow: 0, marginVertical: GAP},
  rowContent: {flexGrow: 1, justifyContent: 'flex-end', paddingHorizontal: 12},
  separator: {width: GAP},
});

const Separator = () => <View style={styles.separator} />;
const keyOf = ({id}: QuickReplyRecord, index: number) => id ?? String(index);

/** Short answers to a message that are sent with one press. */
export const QuickReplies = memo(function QuickReplies({inReplyTo, disabled = false}: QuickRepliesProps) {
  const {isLandscape} = useOrientation();
  const dispatch = useDispatch();
  const sender = useSelector((state: RootState) => getChatUserId(getUsersState(state)));
  const replies = inReplyTo?.messagePayload?.quickReplies?.quickReplies?.slice(0, MOST_REPLIES);

  const answered = useRef<ChatMessage>(undefined);
  const send = useCallback(
    (quickReply: QuickReplyRecord) => {
      // The answers are still there for a second press that is as quick as the first.
      if (answered.current === inReplyTo) return;
      answered.current = inReplyTo;
      const postback = {quickReply, messageId: inReplyTo?.id};
      dispatch(
        conversationActions.sendQuickReply({postback, conversationId: inReplyTo?.conversationId, sender}),
      );
    },
    [dispatch, inReplyTo, sender],
  );

  if (!replies) return null;
  const draw = (reply: QuickReplyRecord, index: number) =>
    reply?.type === 'TEXT' && (
      <TextQuickReply key={keyOf(reply, index)} quickReply={reply} disabled={disabled} onReply={send} />
    );
  if (!isLandscape) {
    return (
      <Accessibility.ScrollView bounces={false} style={styles.lines} contentContainerStyle={styles.wrapped}>
        {replies.map(draw)}
      </Accessibility.ScrollView>
    );
  }
  return (
    <FlatList
      horizontal
      bounces={false}
      keyboardShouldPersistTaps="handled"
      showsHorizontalScrollIndicator={false}
      data={replies}
      // A phone's list takes the app's direction for its own, and would leave out those that are on the screen.
      initialNumToRender={replies.length}
      keyExtractor={keyOf}
      renderItem={({item, index}) => <>{draw(item, index)}</>}
      ItemSeparatorComponent={Separator}
      style={styles.row}
      contentContainerStyle={styles.rowContent}
    />
  );
});
