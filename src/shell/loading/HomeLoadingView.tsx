/*
 * Draws a skeleton of the home screen: a logo, a title and a description in the header, then a
 * card with two lines, the waving hand and a button. Page wraps it all and keeps it clear of the
 * top edge, while HomeLoadingView arranges the shapes for portrait or landscape. Containers reuse
 * the home screen's own theme tokens, so the outline follows their spacing.
 */
import {memo, type ReactNode} from 'react';
import {View} from 'react-native';
import {platform} from '../../platform/platform';
import {useHeaderConfig} from '../../ui-foundation/contexts/headerConfig';
import {useMessengerLayout} from '../../ui-foundation/contexts/messengerLayout';
import {useOrientation} from '../../ui-foundation/contexts/orientation';
import {SafeAreaView} from '../../ui-foundation/kit/SafeAreaView';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {getInset, INSET_KEYS} from '../../ui-foundation/kit/styles/styleUtils';
import {stylePickers} from '../../ui-foundation/theme/stylePickers';
import {getHomeHeaderContainerStyles} from '../../ui-foundation/theme/tokens';
import {Emoji} from './Emoji';
import {Placeholder} from './Placeholder';

/**
 * The top edge is left out because useTopOffset supplies it as padding; listing it here as well
 * could count the inset twice.
 */
const EDGES = ['left', 'right', 'bottom'] as const;
const PAGE = '#efeff8';
const ANDROID_TOP_SPACE = 12;

/**
 * Keys after a spread win, so the card is centred with a gap of 16 whatever its tokens say, and
 * landscape lowers the gap to 8. The two text lines of 17 in a box of 44 are pushed apart, which
 * leaves 10 between them.
 */
const styles = StyleSheet.generate(({styles}) => {
  const {homeScreen, newConversationCard, card} = styles;
  return {
    page: {flex: 1, backgroundColor: PAGE},
    container: {...homeScreen.container, backgroundColor: PAGE},
    header: getHomeHeaderContainerStyles(styles),
    landscapeHeader: {flexDirection: 'row', gap: 12},
    logoRow: homeScreen.logoImageContainer,
    logo: {width: 40, height: 40, borderRadius: 20},
    texts: {flex: 1},
    title: {width: '40%', height: 32, borderRadius: 4, marginBottom: 6},
    description: {width: '80%', height: 17, borderRadius: 4},
    body: homeScreen.chatBoxBodyContainer,
    card: {
      ...newConversationCard.container,
      ...stylePickers.borderRadius(card),
      flexGrow: 1,
      alignItems: 'center',
      justifyContent: 'center',
      gap: 16,
    },
    landscapeCard: {gap: 8},
    lines: {width: '100%', height: 44, alignItems: 'center', justifyContent: 'space-between'},
    longLine: {width: '80%', height: 17},
    shortLine: {width: '50%', height: 17},
    emoji: {backgroundColor: PAGE},
    button: {width: 200, height: 40, borderRadius: 20},
  };
});

/** How far the skeleton stays below the messenger's top edge. */
function useTopOffset(): number {
  const {isMessengerRenderedAsFullView} = useHeaderConfig();
  const {isLandscape} = useOrientation();
  const {insets} = useMessengerLayout();
  // An inset of 24 gives 36, and insets that are not known yet give 12. Android returns before the
  // full-view flag is looked at, so that flag matters on the other platforms only.
  if (platform.isAndroid) return ANDROID_TOP_SPACE + (insets?.top ?? 0);
  return isMessengerRenderedAsFullView ? getInset(INSET_KEYS.TOP, isLandscape) : 0;
}

/** By itself, since the messenger is measured while the outline is there. */
function Page({children}: {children: ReactNode}) {
  // Reading the offset here means that a change of insets renders Page again, while the children
  // it was handed remain the same elements and need not be redrawn for it.
  const paddingTop = useTopOffset();
  return (
    <SafeAreaView edges={EDGES} style={[styles.page, {paddingTop}]}>
      {children}
    </SafeAreaView>
  );
}

/** Stands where the home screen will appear. */
export const HomeLoadingView = memo(function HomeLoadingView({
  renderCloseButton,
}: {
  /**
   * Called as a plain function inside the logo row, so it must not use hooks of its own. Left out,
   * the row holds the logo alone.
   */
  renderCloseButton?: () => ReactNode;
}) {
  // In landscape the header becomes a row, and the texts need flex: 1 there, since their shapes
  // are sized in percentages and have no width of their own to give the column.
  const {isLandscape} = useOrientation();
  return (
    <Page>
      <View style={styles.container}>
        <View style={[styles.header, isLandscape && styles.landscapeHeader]}>
          <View style={styles.logoRow}>
            <Placeholder isWhite style={styles.logo} />
            {renderCloseButton?.()}
          </View>
          <View style={isLandscape && styles.texts}>
            <Placeholder isWhite style={styles.title} />
            <Placeholder isWhite style={styles.description} />
          </View>
        </View>
        <View style={styles.body}>
          <View style={[styles.card, isLandscape && styles.landscapeCard]}>
            <View style={styles.lines}>
              <Placeholder style={styles.longLine} />
              <Placeholder style={styles.shortLine} />
            </View>
            <Emoji containerStyle={styles.emoji} />
            <Placeholder style={styles.button} />
          </View>
        </View>
      </View>
    </Page>
  );
});
