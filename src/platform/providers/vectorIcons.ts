/*
 * Creates an icon component from a font configuration, with a registered host implementation
 * taking precedence over the optional package.
 */
import type {ComponentType} from 'react';
import {MessengerDependenciesManager} from '../dependencies';
import type {FontelloConfig, IconProps} from './contracts';
import {OptionalVectorIcons} from './optionalVectorIcons';

/** Icons of a font, behind the host's implementation or the optional package. */
export function createIconSetFromFontello(config: FontelloConfig): ComponentType<IconProps> {
  // The choice is made when the set is created, so a host has to register before that; existing
  // sets keep their provider.
  const provider = MessengerDependenciesManager.getImplementation('VECTOR_ICONS') ?? OptionalVectorIcons;
  if (!provider) {
    throw new Error(
      'QLRMessengerClient: No createIconSetFromFontello available. Please add @react-native-vector-icons/fontello or implement createIconSetFromFontello through the QLRVectorIcons interface',
    );
  }
  return provider.createIconSetFromFontello(config);
}
