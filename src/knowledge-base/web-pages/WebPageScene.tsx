/*
 * Lays out a header over a web page's content. The header stays outside AboveKeyboard, so only the
 * content beneath it is wrapped for the keyboard and the safe area. The pages in this folder pass
 * landscapeSides as contentStyle to widen the sides in landscape.
 */
import type {ReactNode} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {AboveKeyboard} from '../../platform/input/AboveKeyboard';
import {type Edges, SafeAreaView} from '../../ui-foundation/kit/SafeAreaView';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';

const styles = StyleSheet.generate(({colors, metrics}) => ({
  screen: {flex: 1, backgroundColor: colors.backgroundPrimary},
  content: {flex: 1, paddingBottom: metrics.footerPadding},
}));

const EDGES: Edges = {left: 'maximum', right: 'maximum', bottom: 'maximum'};

/** For the sides of a page on a phone that lies. */
export const landscapeSides = StyleSheet.generate(({styles}) => ({
  page: {paddingHorizontal: 12 + styles.homeScreen.landscapeContainer.horizontalSpacing},
}));

interface WebPageSceneProps {
  header: ReactNode;
  /**
   * Applied after the scene's own content style, so it wins where both set the same property.
   */
  contentStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A scene for a web page with fields of its own. */
export function WebPageScene({header, contentStyle, children}: WebPageSceneProps) {
  return (
    <View style={styles.screen}>
      {header}
      <AboveKeyboard>
        <SafeAreaView edges={EDGES} style={[styles.content, contentStyle]}>
          {children}
        </SafeAreaView>
      </AboveKeyboard>
    </View>
  );
}
