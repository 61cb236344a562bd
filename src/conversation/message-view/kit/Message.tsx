import {memo, type ReactNode} from 'react';
import {type LayoutChangeEvent, View} from 'react-native';
import type {UserId} from '../../../core/records';
import {isSenderSame} from '../../../sync/events/supportRules';
import type {ChatUiUser} from '../../../templates/frame/transformUser';
import type {MessagePosition} from '../../../templates/types';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import {Avatar, type AvatarProps} from './Avatar';
import {Bubble} from './Bubble';
import {Day} from './Day';
import {SystemMessage} from './SystemMessage';
import type {ListRow, SideStyles} from './types';

type RenderPart = (row: MessageProps) => ReactNode;

export interface MessageProps extends Partial<ListRow>, Omit<AvatarProps, 'containerStyle'> {
  position?: MessagePosition;
  /** Whose own messages have no picture beside them. */
  user?: ChatUiUser;
  /** They have one all the same. */
  showUserAvatar?: boolean;
  /** The newest message stands at the end where the list begins. */
  inverted?: boolean;
  getUserType?: (userId: UserId | undefined) => string | undefined;
  containerStyle?: SideStyles;
  avatarContainerStyle?: SideStyles;
  renderDay?: RenderPart;
  renderBubble?: RenderPart;
  renderSystemMessage?: RenderPart;
  /** Whether the row is to be drawn again though neither its message nor its neighbours have changed. */
  shouldUpdateMessage?: (before: MessageProps, now: MessageProps) => boolean;
  onMessageLayout?: (event: LayoutChangeEvent) => void;
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'flex-end', gap: 8},
  left: {justifyContent: 'flex-start', marginLeft: 8, marginRight: 0},
  right: {justifyContent: 'flex-end', marginLeft: 0, marginRight: 8},
  near: {marginBottom: 2},
  far: {marginBottom: 10},
  /** A long bubble wraps instead of pushing the avatar off the row. */
  bubble: {flexDirection: 'row', flexShrink: 1},
});

/** One row: the date when a new day begins, and the bubble with the sender's picture at the outer side. */
export const Message = memo(function Message({containerStyle, onMessageLayout, ...row}: MessageProps) {
  const {currentMessage, nextMessage, position = 'left', user, getUserType, inverted = true} = row;
  const {renderDay, renderBubble, renderSystemMessage} = row;
  if (!currentMessage) return null;

  const isNear =
    !inverted || isSenderSame({message: currentMessage, messageToCompare: nextMessage, getUserType});
  const isOwn = user?._id === currentMessage.user?._id;
  const hasAvatar = (row.showUserAvatar || !isOwn) && currentMessage.user?.avatar !== null;
  const avatar = hasAvatar && <Avatar {...row} containerStyle={row.avatarContainerStyle} />;
  return (
    <View onLayout={onMessageLayout}>
      {renderDay ? renderDay(row) : <Day {...row} />}
      {currentMessage.system ? (
        renderSystemMessage ? (
          renderSystemMessage(row)
        ) : (
          <SystemMessage currentMessage={currentMessage} />
        )
      ) : (
        <View
          style={[
            styles.row,
            styles[position],
            isNear ? styles.near : styles.far,
            containerStyle?.[position],
          ]}
        >
          {position === 'left' && avatar}
          <View style={styles.bubble}>{renderBubble ? renderBubble(row) : <Bubble {...row} />}</View>
          {position === 'right' && avatar}
        </View>
      )}
    </View>
  );
}, needsNoRedraw);

const DRAWN_FIELDS = ['sent', 'received', 'pending', 'createdAt', 'text', 'image', 'video', 'audio'];

function needsNoRedraw(before: MessageProps, now: MessageProps): boolean {
  return (
    before.previousMessage === now.previousMessage &&
    before.nextMessage === now.nextMessage &&
    DRAWN_FIELDS.every(field => before.currentMessage?.[field] === now.currentMessage?.[field]) &&
    !now.shouldUpdateMessage?.(before, now)
  );
}
