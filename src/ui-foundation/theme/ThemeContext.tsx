import {createContext, useContext} from 'react';
import {injectValue} from '../contexts/injectValue';
import {THEMES, type ThemeMode} from './appearance';

/** The theme mode that the messenger on screen was opened in. */
export const ThemeContext = createContext<ThemeMode | undefined>(undefined);

export const useThemeMode = (): ThemeMode => useContext(ThemeContext) ?? THEMES.DEFAULT;

/** Gives a view the property `themeMode`. */
export const withThemeContext = injectValue('themeMode', useThemeMode);
