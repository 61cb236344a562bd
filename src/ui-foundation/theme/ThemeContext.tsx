import {createContext, useContext} from 'react';
import {THEMES, type ThemeMode} from '../../core/appearance';
import {injectValue} from '../contexts/injectValue';

/** The theme mode that the messenger on screen was opened in. */
export const ThemeContext = createContext<ThemeMode | undefined>(undefined);

export const useThemeMode = (): ThemeMode => useContext(ThemeContext) ?? THEMES.DEFAULT;

export const withThemeContext = injectValue('themeMode', useThemeMode);
