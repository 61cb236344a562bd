import type {ComponentType} from 'react';
import type {FontelloConfig, IconProps} from './contracts';
import {findProvider} from './findProvider';
import {optionalVectorIcons} from './optionalVectorIcons';

/** Icons of a font, behind the host's implementation or the optional package. */
export const createIconSetFromFontello = (config: FontelloConfig): ComponentType<IconProps> =>
  findProvider('VECTOR_ICONS', optionalVectorIcons).createIconSetFromFontello(config);
