/*
 * Lays out the home screen: header, conversations and cards in one scrolling column over the
 * brand's background. The header's height is known only after it has been drawn, so Home keeps it
 * in state and passes it to the layout of the current skin. The layout then derives from it how
 * high the content must be to fill the messenger and, in the modern skin, how far the background
 * reaches. Home also registers the handler of the back button while it is mounted.
 */
import {type ReactNode, useEffect, useState} from 'react';
import {View} from 'react-native';
import {isClassicSkin} from '../core/skins';
import {useActiveCallDismissRootPresenter} from '../shell/contexts/dismissal';
import {useSkin} from '../shell/contexts/skin';
import {SCENE_NAMES} from '../shell/navigation/sceneNames';
import {BetweenSides} from '../shell/screens/BetweenSides';
import {BackPressRegistry} from '../ui-foundation/contexts/BackPressRegistry';
import {useMessengerLayout} from '../ui-foundation/contexts/messengerLayout';
import {useTopInset} from '../ui-foundation/contexts/topInset';
import {Accessibility} from '../ui-foundation/kit/accessible/Accessibility';
import {AppBackground} from '../ui-foundation/kit/images/AppBackground';
import {HomeScreenCards} from './cards/HomeScreenCards';
import {HomeConversationSection} from './conversations/HomeConversationSection';
import {HomeHeader} from './HomeHeader';
import {homeStyles as styles, homeVariables as variables} from './homeStyles';

interface LayoutProps {
  header: ReactNode;
  /** Unknown until the header has been drawn. */
  headerHeight: number | undefined;
  /** How much of the screen's top the status bar covers. */
  containerTopMargin: number;
}

/**
 * The margin moves the scroll view itself, not its content, so what is scrolled up is cut off
 * below the covered strip instead of running under it.
 */
function Scroller({containerTopMargin, children}: {containerTopMargin: number; children: ReactNode}) {
  return (
    <Accessibility.ScrollView
      style={[styles.mainContainer, {marginTop: containerTopMargin}]}
      contentContainerStyle={styles.content}
      showsVerticalScrollIndicator={false}
    >
      <BetweenSides isAboveBottom style={styles.container}>
        {children}
      </BetweenSides>
    </Accessibility.ScrollView>
  );
}

/** As high as what the header leaves of the messenger. */
function useFillingHeight({headerHeight, containerTopMargin}: LayoutProps): {minHeight: number} | undefined {
  const {height} = useMessengerLayout();
  // Without both measures there is no minimum, and the content keeps its natural height. A header
  // height of 0 counts as measured, hence the comparison with undefined.
  if (!height || headerHeight === undefined) return undefined;
  const {mainContainerExtraSpacing, headerExtraSpacing} = variables;
  const taken = headerHeight + mainContainerExtraSpacing + containerTopMargin + headerExtraSpacing;
  // With a messenger of 800, a header of 200, a top margin of 40 and spacings of 20 and 10, 530 is
  // left. As a minimum it still lets longer content grow and scroll.
  return {minHeight: height - taken};
}

/** The brand's colour lies behind the header and the top of the first card. */
function ModernHomeLayout(props: LayoutProps) {
  const {header, headerHeight, containerTopMargin} = props;
  const {mainContainerTopSpacing, headerExtraSpacing, appBackgroundPadding} = variables;
  // Stays undefined until the header is measured, so the background has no height of its own on
  // the first render. The top margin is added because the background starts above the scroll
  // view's margin.
  const groundHeight =
    headerHeight &&
    headerHeight + containerTopMargin + mainContainerTopSpacing + headerExtraSpacing + appBackgroundPadding;
  // Goes to the conversation card alone here, so the other cards come after the filled height. The
  // classic layout gives it to the whole body, where both share it.
  const fillingHeight = useFillingHeight(props);
  return (
    <View style={styles.homeBodyContainer}>
      <View style={[styles.appBackground, {height: groundHeight}]}>
        <AppBackground gradients={variables.gradients} backgroundColor={variables.backgroundColor} />
      </View>
      <Scroller containerTopMargin={containerTopMargin}>
        {header}
        <View style={styles.body}>
          <HomeConversationSection conversationCardMinHeightStyle={fillingHeight} />
          <HomeScreenCards />
        </View>
      </Scroller>
    </View>
  );
}

/** The brand's colour lies behind everything. */
function ClassicHomeLayout(props: LayoutProps) {
  const fillingHeight = useFillingHeight(props);
  return (
    <AppBackground gradients={variables.gradients} backgroundColor={variables.backgroundColor}>
      <Scroller containerTopMargin={props.containerTopMargin}>
        {props.header}
        <View style={[styles.body, fillingHeight]}>
          <HomeConversationSection />
          <HomeScreenCards />
        </View>
      </Scroller>
    </AppBackground>
  );
}

/** The screen that the messenger opens with. The phone's back button closes the messenger from here. */
export function Home() {
  // The first render has no height; onLayout sets it and causes a second one. The minimum height
  // applies to what follows the header, not to the header itself.
  const [headerHeight, setHeaderHeight] = useState<number>();
  const containerTopMargin = useTopInset();
  // The layouts are different components, so a change of skin mounts the whole screen anew, header
  // included.
  const Layout = isClassicSkin(useSkin()) ? ClassicHomeLayout : ModernHomeLayout;

  const close = useActiveCallDismissRootPresenter();
  // When `close` changes, React runs the cleanup before the new effect. The old listener is thus
  // removed first, which matters because unregistering goes by the scene's name and not by the
  // function.
  useEffect(() => {
    BackPressRegistry.registerListener(SCENE_NAMES.Home, close);
    return () => BackPressRegistry.unregisterListener(SCENE_NAMES.Home);
  }, [close]);

  return (
    <Layout
      header={<HomeHeader onLayout={({nativeEvent}) => setHeaderHeight(nativeEvent.layout.height)} />}
      headerHeight={headerHeight}
      containerTopMargin={containerTopMargin}
    />
  );
}
