/*
 * Draws a profile picture whose address comes from a themed lookup with `resource` and `mediaId`.
 * Where that gives null or undefined, the address in `profileInfo` stays, and its other fields
 * pass through unchanged.
 */
import {memo} from 'react';
import {type MediaId, useThemedMediaUrl} from '../../theme/themedMedia';
import {ProfileImage, type ProfileImageProps} from './ProfileImage';

export interface ThemedProfileImageProps extends ProfileImageProps {
  /** A user's record, which may hold other pictures for the dark mode. */
  resource?: object;
  mediaId?: MediaId<never>;
}

export const ThemedProfileImage = memo(function ThemedProfileImage({
  resource,
  mediaId,
  profileInfo,
  ...props
}: ThemedProfileImageProps) {
  const url = useThemedMediaUrl()(resource as undefined, mediaId ?? '');
  return <ProfileImage {...props} profileInfo={{...profileInfo, url: url ?? profileInfo?.url}} />;
});
