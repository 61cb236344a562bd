/*
 * Turns a chat user into what the message list draws: the user's own fields plus an id and a
 * function that gives the avatar for a style. The function only creates an Avatar element, and the
 * user type is looked up by a hook once that element renders, so transformUser itself can be
 * called outside a component.
 */
import type {ReactNode} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import type {ChatUser, UserId} from '../../core/records';
import {getId, getName, getProfileImageUrl, isBot, isUser} from '../../state/users/chatUser';
import {useUserType} from '../../sync/users/userType';
import {Icon} from '../../ui-foundation/icons/Icon';
import {ThemedProfileImage} from '../../ui-foundation/kit/images/ThemedProfileImage';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {withOpacity} from '../../ui-foundation/theme/colors';

const styles = StyleSheet.generate(({colors}) => ({
  bot: {backgroundColor: withOpacity(colors.primary, 0.1)},
}));

const variables = StyleSheet.generateVariables(({colors, styles: {chatMessage}}) => ({
  botTint: colors.primary,
  botIconSize: chatMessage.sender.height / 2,
}));

function Avatar({user, style}: {user: ChatUser; style?: StyleProp<ViewStyle>}) {
  const userType = useUserType(user);
  if (isUser(userType)) return null;
  // A bot with a picture of its own goes on to ThemedProfileImage below; only one without gets the
  // tinted icon.
  if (isBot(userType) && !getProfileImageUrl(user)) {
    return (
      <View style={[style, styles.bot]}>
        <Icon name="bot-user" color={variables.botTint} size={variables.botIconSize} />
      </View>
    );
  }
  return (
    <ThemedProfileImage
      resource={user}
      userType={userType}
      style={style}
      profileInfo={{name: getName(user)}}
      mediaId={getProfileImageUrl}
    />
  );
}

export interface ChatUiUser extends ChatUser {
  _id?: UserId;
  /** `null` leaves no room for a picture. */
  avatar?: ((style?: StyleProp<ViewStyle>) => ReactNode) | null;
}

/** A user as the message list draws them. */
export const transformUser = (user: ChatUser = {}): ChatUiUser => ({
  _id: getId(user),
  // Stands before the spread, so a user that already has an avatar field keeps it, including a
  // null that asks for no picture.
  avatar: style => <Avatar user={user} style={style} />,
  ...user,
});
