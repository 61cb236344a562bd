/*
 * Draws an icon by name, either as a picture from an address the brand has configured or as a
 * glyph of an icon font. The name is first resolved to a glyph and, if there is one, an address.
 * The glyph element is built in both cases, because it is also what shows when the picture fails
 * to load. Brand pictures come from the settings in use, which must therefore be set before an
 * icon mounts.
 */
import {memo, useState} from 'react';
import type {ImageStyle, StyleProp, TextStyle} from 'react-native';
import {ApplicationConfig} from '../../core/config/applicationConfig';
import {CustomizationConfig} from '../../core/customisation/customizationConfig';
import {settingsInUse} from '../../core/settingsInUse';
import {asText} from '../../core/utils/objects';
import {platform} from '../../platform/platform';
import {useThemedMediaUrl} from '../theme/themedMedia';
import {BaseIcon, type BaseIconProps} from './BaseIcon';
import {ICON_SET, LIVE_CHAT} from './iconSets';
import {DEFAULT_ICON_NAMES, DYNAMIC_ICON_NAMES, ICON_NAMES, type IconName} from './names';
import {UriIcon} from './UriIcon';

export interface IconProps extends Omit<BaseIconProps, 'notifyMissingIcon'> {
  /** A name of `ICON_NAMES`, or the name of a glyph. */
  name: IconName;
  testId?: string;
  lineHeightRatio?: number;
  /** Used instead of the plain values when the brand's own picture is drawn. */
  dynamicIconConfig?: {size?: number; color?: string; style?: StyleProp<ImageStyle>};
}

interface IconSource {
  name: string;
  uri?: string;
}

const readBrandIcons = () =>
  CustomizationConfig.getIcons(
    ApplicationConfig.getCustomizationConfig(settingsInUse.getApplicationConfig()),
  ) ?? {};

/** The glyph of an icon, and the address of the brand's own picture where there is one. */
export function useIconSource({name}: {name: string}): IconSource {
  // The function is passed, not called, so the settings are read on the first render only; an icon
  // that is already mounted keeps its pictures when the settings change.
  const [brandIcons] = useState(readBrandIcons);
  const getThemedMediaUrl = useThemedMediaUrl();
  // The own-property check keeps a name such as "constructor" from finding something inherited
  // from Object.
  const brandKey = Object.hasOwn(DYNAMIC_ICON_NAMES, name) ? DYNAMIC_ICON_NAMES[name] : undefined;
  const uri = brandKey && asText(getThemedMediaUrl(brandIcons, brandKey));
  // QLR_CHAT_USER becomes soliduser, while a name that is not in the table, such as close, is
  // taken as the glyph itself.
  const glyph = Object.hasOwn(DEFAULT_ICON_NAMES, name) ? DEFAULT_ICON_NAMES[name] : name;
  // An empty address counts as none, so the glyph is drawn.
  return uri ? {name: glyph, uri} : {name: glyph};
}

function warnOfMissingIcon({iconSet, iconName}: {iconSet: string; iconName: string}): void {
  console.warn('@quillmarjs/native-components:: Icon Missing: ---> ', iconSet, ': ---> ', iconName);
}

/**
 * With size 12 and ratio 1.33 the line height is 15.96; outside iOS the box also gets a fixed
 * height of 16.
 */
function glyphStyle(size: number, lineHeightRatio: number): TextStyle {
  const lineHeight = size * lineHeightRatio;
  return platform.os === 'ios' ? {lineHeight} : {height: size + 4, lineHeight};
}

const CENTRED: TextStyle = {alignItems: 'center', justifyContent: 'center', textAlign: 'center'};

function IconView({
  name,
  size = 12,
  color,
  style,
  testId,
  iconSet = LIVE_CHAT,
  lineHeightRatio = 1.33,
  dynamicIconConfig = {},
  ...props
}: IconProps) {
  const source = useIconSource({name});
  // Only glyphs of the messenger's own font get the computed box and centring. The caller's style
  // comes last in the list, so it wins over both.
  const glyph = (
    <BaseIcon
      testID={testId}
      {...props}
      name={source.name}
      size={size}
      color={color}
      iconSet={iconSet}
      style={iconSet === LIVE_CHAT ? [glyphStyle(size, lineHeightRatio), CENTRED, style] : style}
      notifyMissingIcon={warnOfMissingIcon}
    />
  );
  if (!source.uri) return glyph;

  // A dynamic size of 0 is kept, since only null or undefined falls back to the plain size.
  const uriSize = dynamicIconConfig.size ?? size;
  return (
    <UriIcon
      uri={source.uri}
      testID={testId}
      width={uriSize}
      height={uriSize}
      color={dynamicIconConfig.color ?? color}
      style={dynamicIconConfig.style ?? (style as StyleProp<ImageStyle>)}
      renderError={() => glyph}
    />
  );
}

/** Every icon of the messenger: the brand's own picture where it has configured one, else a glyph of our font. */
export const Icon = Object.assign(memo(IconView), {
  displayName: 'Icon',
  ICON_NAMES,
  ICON_SET: {LIVE_CHAT, ...ICON_SET},
});
