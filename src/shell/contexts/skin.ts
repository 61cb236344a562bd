import {createContext, useContext} from 'react';
import {SKINS} from '../../core/skins';
import {injectValue} from '../../ui-foundation/contexts/injectValue';

/** The skin of this boot, one of `SKINS`. */
export const SkinContext = createContext<string | undefined>(undefined);

export const useSkin = (): string => useContext(SkinContext) ?? SKINS.CLASSIC;

export const connectSkinContext = injectValue('skin', useSkin);
