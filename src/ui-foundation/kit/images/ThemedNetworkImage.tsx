import {memo} from 'react';
import {type MediaId, useThemedMediaUrl} from '../../theme/themedMedia';
import {type ImageSource, NetworkImage, type NetworkImageProps} from './NetworkImage';

export interface ThemedNetworkImageProps extends Omit<NetworkImageProps, 'source'> {
  /** A configured record that may hold other pictures for the dark mode. */
  resource?: object;
  /** Which of its fields is the picture's address. */
  mediaId?: MediaId<never>;
  source?: Exclude<ImageSource, number>;
}

function ThemedNetworkImageView({resource, mediaId, source, ...props}: ThemedNetworkImageProps) {
  const uri = useThemedMediaUrl()(resource as undefined, mediaId ?? '');
  return <NetworkImage {...props} source={{...source, uri}} />;
}

export const ThemedNetworkImage = Object.assign(memo(ThemedNetworkImageView), {
  displayName: 'ThemedNetworkImage',
});
