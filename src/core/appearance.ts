/**
 * Keeps one shared theme mode, DEFAULT until a known mode is set on the instance. The static
 * readers look at the instance that initialize made last, and getThemeMode makes one if there is
 * none.
 */
export const THEMES = {DEFAULT: 'DEFAULT', DARK: 'DARK'} as const;

export type ThemeMode = keyof typeof THEMES;

export const EXPECTED_THEMES: readonly ThemeMode[] = Object.values(THEMES);

export const isDefaultTheme = (mode: string | undefined): boolean => mode === THEMES.DEFAULT;
export const isDarkTheme = (mode: string | undefined): boolean => mode === THEMES.DARK;

const isExpected = (mode: string): mode is ThemeMode => EXPECTED_THEMES.some(expected => expected === mode);

let current: Appearance | undefined;

/** Holds the theme mode in which the next styles are built. */
export class Appearance {
  themeMode: ThemeMode = THEMES.DEFAULT;

  static initialize(): Appearance {
    // A further call replaces the instance, so the mode is DEFAULT again.
    current = new Appearance();
    return current;
  }

  static getThemeMode(): ThemeMode {
    return (current ?? Appearance.initialize()).themeMode;
  }

  /** The value for the current mode. */
  static select<Value>(values: Partial<Record<ThemeMode, Value>>): Value | undefined {
    return values[current?.themeMode ?? THEMES.DEFAULT];
  }

  setThemeMode(mode: string): void {
    // An unknown mode is ignored and the earlier one stays.
    if (isExpected(mode)) this.themeMode = mode;
  }
}
