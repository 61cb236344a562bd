import type {ReactNode} from 'react';
import {View} from 'react-native';
import {AboveKeyboard} from '../../platform/AboveKeyboard';
import {useMessengerLayout} from '../../ui-foundation/contexts/messengerLayout';
import {type Edges, SafeAreaView} from '../../ui-foundation/kit/SafeAreaView';
import {StyleSheet} from '../../ui-foundation/kit/StyleSheet';

const styles = StyleSheet.generate(({colors, metrics}) => ({
  screen: {flex: 1, backgroundColor: colors.backgroundPrimary},
  content: {flex: 1, paddingBottom: metrics.footerPadding},
}));

const EDGES: Edges = {left: 'additive', right: 'additive', bottom: 'maximum'};

export const pageStyles = StyleSheet.generate(({styles}) => ({
  page: {flex: 1},
  /** On a phone that lies. */
  landscapePage: {paddingHorizontal: 12 + styles.homeScreen.landscapeContainer.horizontalSpacing},
}));

/** A scene for a web page with fields of its own. */
export function WebPageScene({header, children}: {header: ReactNode; children: ReactNode}) {
  const {messengerTopMargin} = useMessengerLayout();
  return (
    <View style={styles.screen}>
      {header}
      <AboveKeyboard topMargin={messengerTopMargin}>
        <SafeAreaView edges={EDGES} style={styles.content}>
          {children}
        </SafeAreaView>
      </AboveKeyboard>
    </View>
  );
}
