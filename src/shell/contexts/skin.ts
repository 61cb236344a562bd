import {createContext, useContext} from 'react';
import {injectValue} from '../../ui-foundation/contexts/injectValue';

/** The skin of this boot, one of `SKINS`; nothing before it. */
export const SkinContext = createContext<string | undefined>(undefined);

export const useSkin = (): string | undefined => useContext(SkinContext);

export const connectSkinContext = injectValue('skin', useSkin);
