import type {ReactNode} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import type {MessagePosition} from '../../../templates/types';
import {UNSPOKEN} from '../../../ui-foundation/a11y/settings';
import {Accessibility} from '../../../ui-foundation/kit/accessible/Accessibility';
import {AVATAR_ALIGN} from '../../../ui-foundation/theme/styleValues';
import {messagesViewStyles as styles, messagesViewVariables as variables} from '../messagesViewStyles';
import type {ChatEntry, SideStyles} from './types';

export interface AvatarProps {
  currentMessage?: ChatEntry;
  position?: MessagePosition;
  /** It stands beside a neighbour of the same sender, and only its place is kept here. */
  shouldMergeUserAvatar?: boolean;
  renderAvatarOnTop?: boolean;
  containerStyle?: SideStyles;
  renderAvatar?: (props: AvatarProps) => ReactNode;
}

/** The sender's picture. */
export const ChatAvatar = ({
  currentMessage,
  imageStyle = styles.avatar,
}: Pick<AvatarProps, 'currentMessage'> & {imageStyle?: StyleProp<ViewStyle>}) =>
  currentMessage?.user?.avatar?.(imageStyle);

/** Its place in a row. Beside the other messages of a run it stays free, so that the bubbles line up. */
export function Avatar(props: AvatarProps) {
  const {currentMessage, position = 'left', containerStyle, renderAvatar} = props;
  if (props.shouldMergeUserAvatar)
    return variables.avatarAlign !== AVATAR_ALIGN.TEXT_TOP && <View style={styles.avatar} />;
  return (
    <Accessibility.View
      accessibilityConfig={UNSPOKEN}
      style={[props.renderAvatarOnTop && styles.avatarOnTop, containerStyle?.[position]]}
    >
      {renderAvatar ? renderAvatar(props) : <ChatAvatar currentMessage={currentMessage} />}
    </Accessibility.View>
  );
}
