import type {ReactNode} from 'react';
import {ImageBackground, View} from 'react-native';
import {StyleSheet} from '../../ui-foundation/kit/StyleSheet';
import {isDarkTheme} from '../../ui-foundation/theme/appearance';
import {useThemeMode} from '../../ui-foundation/theme/ThemeContext';

const variables = StyleSheet.generateVariables(({styles}) => ({
  backgroundImageUrl: styles.chatConversation.body.backgroundUrl,
}));

const styles = StyleSheet.generate(({styles}) => ({
  container: {flexGrow: 1, flexBasis: 0, backgroundColor: styles.chatConversation.body.backgroundColor},
}));

/** The brand's pattern behind a conversation. It is made for light colours, so dark mode goes without. */
export function ConversationBackground({children}: {children?: ReactNode}) {
  const isDark = isDarkTheme(useThemeMode());
  const uri = isDark ? undefined : variables.backgroundImageUrl;
  if (!uri) return <View style={styles.container}>{children}</View>;
  return (
    <ImageBackground source={{uri}} resizeMode="repeat" style={styles.container}>
      {children}
    </ImageBackground>
  );
}
