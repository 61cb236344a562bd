/*
 * Lays the theme's background colour, and in light mode the brand's tiled image, behind whatever
 * it is given as children.
 */
import type {ReactNode} from 'react';
import {isDarkTheme} from '../../core/appearance';
import {TiledBackground} from '../../ui-foundation/kit/images/TiledBackground';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {useThemeMode} from '../../ui-foundation/theme/ThemeContext';

const variables = StyleSheet.generateVariables(({styles}) => ({
  backgroundImageUrl: styles.chatConversation.body.backgroundUrl,
}));

/**
 * Growing from a basis of 0 makes the height depend on the free space and not on the content.
 */
const styles = StyleSheet.generate(({styles}) => ({
  container: {flexGrow: 1, flexBasis: 0, backgroundColor: styles.chatConversation.body.backgroundColor},
}));

/** The brand's pattern behind a conversation. It is made for light colours, so dark mode goes without. */
export function ConversationBackground({children}: {children?: ReactNode}) {
  // The mode decides on the image alone; the container's colour is passed on in both modes.
  const isDark = isDarkTheme(useThemeMode());
  return (
    <TiledBackground uri={isDark ? undefined : variables.backgroundImageUrl} style={styles.container}>
      {children}
    </TiledBackground>
  );
}
