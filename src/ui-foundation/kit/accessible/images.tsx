/*
 * Gives both kinds of network image the `id` and `accessibilityConfig` of the other accessible
 * views. The identifier goes on as `testId`, the image role stands ahead of the caller's settings
 * in the list, and props spread last replace either.
 */
import {settingsToProps} from '../../a11y/settings';
import {NetworkImage, type NetworkImageProps} from '../images/NetworkImage';
import {ThemedNetworkImage, type ThemedNetworkImageProps} from '../images/ThemedNetworkImage';
import type {AccessibleProps} from './types';

const IMAGE = {accessible: true, accessibilityRole: 'image'} as const;

export function AccessibleNetworkImage({
  id,
  accessibilityConfig,
  ...props
}: Omit<NetworkImageProps, 'id'> & AccessibleProps) {
  return <NetworkImage testId={id} {...settingsToProps([IMAGE, accessibilityConfig])} {...props} />;
}

export function AccessibleThemedNetworkImage({
  id,
  accessibilityConfig,
  ...props
}: Omit<ThemedNetworkImageProps, 'id'> & AccessibleProps) {
  return <ThemedNetworkImage testId={id} {...settingsToProps([IMAGE, accessibilityConfig])} {...props} />;
}
