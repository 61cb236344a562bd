import {useCallback} from 'react';
import type {ThemeMode} from '../../core/appearance';
import {injectValue} from '../contexts/injectValue';
import {valueAt} from '../valueAt';
import {useThemeMode} from './ThemeContext';

/** Where a record has its address: a path like "imageUrl", or a function that reads it. */
export type MediaId<Source> = string | ((source: Source | undefined) => unknown);

interface ThemedMedia<Source> {
  src?: Source;
  mediaId?: MediaId<Source>;
  theme?: ThemeMode;
}

/** The address that a configured record has for the theme mode, else its own. */
export function getThemedMediaUrl<Source extends object>({
  src,
  mediaId,
  theme,
}: ThemedMedia<Source>): string | undefined {
  const read = (source: Source | undefined) =>
    typeof mediaId === 'function' ? mediaId(source) : valueAt(source, mediaId ?? '');
  const themed = valueAt(src, `themeVsStyledFieldValues.${theme}`) as Source | undefined;
  return (read(themed) ?? read(src)) as string | undefined;
}

export type GetMediaUrl = <Source extends object>(
  source: Source | undefined,
  mediaId: MediaId<Source>,
) => string | undefined;

export function useThemedMediaUrl(): GetMediaUrl {
  const theme = useThemeMode();
  return useCallback<GetMediaUrl>((src, mediaId) => getThemedMediaUrl({src, mediaId, theme}), [theme]);
}

export const withThemedMedia = injectValue('getMediaUrl', useThemedMediaUrl);
