/*
 * Renders the web page that carries the agent's screen, with a header over it when expanded and an
 * expand button over it when minimised. The session hook supplies the page's props and state, the
 * draggable container supplies the size state and the animations, and useHeader decides when the
 * header is visible. Touches, key presses and a change of size or session state all bring the
 * header back through the same function. Picture changes styles, not structure, between the sizes,
 * so the page stays mounted.
 */
import {type ReactNode, type RefObject, useEffect, useState} from 'react';
import {Animated, View} from 'react-native';
import {useHardwareBackPress} from '../../calls/view/useHardwareBackPress';
import {coveredScene, hiddenFromScreenReader} from '../../platform/accessibility/accessibility';
import {keyboard} from '../../platform/input/keyboard';
import {subscribeToKeyPresses} from '../../platform/input/keyPresses';
import {platform} from '../../platform/platform';
import {useIfLandscape} from '../../shell/contexts/landscape';
import {WebPage} from '../../shell/web-page/WebPage';
import {SESSION_STATE} from '../../state/cobrowse/cobrowseReducer';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {useAccessibilityContext} from '../../ui-foundation/kit/accessible/AccessibilityContext';
import {ExpandButton} from '../../ui-foundation/kit/buttons/ExpandButton';
import {Loader} from '../../ui-foundation/kit/motion/Loader';
import {useIsUnderAlert} from '../../ui-foundation/kit/overlays/AlertBox';
import type {DraggableContentProps} from '../../ui-foundation/kit/overlays/DraggableMiniView';
import {DRAGGABLE_VIEW_STATE} from '../../ui-foundation/kit/overlays/draggableView';
import {SafeAreaView} from '../../ui-foundation/kit/SafeAreaView';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {AgentScreenHeader} from './AgentScreenHeader';
import {useAgentScreenClose} from './agentScreenAlerts';
import {cutOut} from './cutOut';
import {useAgentScreenHeaderActions} from './useAgentScreenHeaderActions';
import {useAgentScreenSession} from './useAgentScreenSession';

const {EXPANDED_VIEW, MINIFIED_VIEW} = DRAGGABLE_VIEW_STATE;

const styles = StyleSheet.generate(({colors, styles: theme}) => {
  const {horizontalSpacing} = theme.homeScreen.landscapeContainer;
  return {
    whole: {flex: 1},
    cut: {position: 'absolute', overflow: 'hidden'},
    screen: {flex: 1, backgroundColor: colors.agentScreenBackgroundColor},
    page: {flex: 1, backgroundColor: colors.backgroundPrimary},
    turnedPage: platform.isIOS ? {paddingHorizontal: 12 + horizontalSpacing} : {},
    loader: {...StyleSheet.absoluteFill, backgroundColor: colors.backgroundPrimary},
  };
});

interface AgentScreenViewProps extends DraggableContentProps {
  smallSize: {width: number; height: number};
  minimisedRef: RefObject<View | null>;
  /** For what the screen reader says of the whole page. */
  pageRef: RefObject<View | null>;
}

/** The page with the agent's screen, in either size. It stays through every change of size, since it is the session. */
export function AgentScreenView(props: AgentScreenViewProps) {
  const {draggableViewState, startShrinkAnimation, startExpandAnimation} = props;
  const {webviewProps, sessionState} = useAgentScreenSession();
  const {onClose} = useAgentScreenClose();
  const {formatMessage} = useIntl();
  const {ifLandscape} = useIfLandscape();
  // Set by a page error and never cleared here. It only takes the loader away, so that a failed
  // page is not hidden behind it.
  const [hasFailed, setHasFailed] = useState(false);
  // The two flags are not opposites: in a state that is neither, both the header and the expand
  // button are absent.
  const isExpanded = draggableViewState === EXPANDED_VIEW;
  const isMinimised = draggableViewState === MINIFIED_VIEW;
  const isUnderAlert = useIsUnderAlert();
  const isStarted = sessionState === SESSION_STATE.STARTED;
  const {isHeaderShown, show, hide, ...header} = useHeader({isExpanded, isStarted});

  // Serves the header's button and the back press. The guard is for the back press, which calls it
  // in the small size too.
  const minimise = () => {
    if (!isExpanded) return;
    hide();
    startShrinkAnimation();
  };
  // The result claims the press only while expanded; in the small size it is left to others.
  useHardwareBackPress(() => {
    minimise();
    return isExpanded;
  });

  // A touch anywhere brings the header, and then goes where it was meant to.
  const onTouch = () => {
    // Capture handlers run from the outside in, so this sees a touch before the page or a button
    // does. Returning false declines the responder role; returning true would take the touch away
    // from the header's buttons. Moves count too, so a long drag keeps calling show.
    if (isExpanded) show();
    return false;
  };
  // The header and the expand button are siblings of Picture, not children, so its cutting and its
  // correcting scale do not touch them.
  return (
    <View
      style={styles.whole}
      onStartShouldSetResponderCapture={onTouch}
      onMoveShouldSetResponderCapture={onTouch}
    >
      <Picture {...props} isWhole={isExpanded}>
        <View style={styles.screen} {...coveredScene(isMinimised || isUnderAlert)}>
          <SafeAreaView edges={isExpanded ? undefined : []} mode="margin" style={styles.whole}>
            <Accessibility.View
              ref={props.pageRef}
              style={[styles.page, ifLandscape(styles.turnedPage, undefined)]}
              accessibilityConfig={{
                accessible: true,
                accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_agentScreenView),
              }}
            >
              <View style={styles.whole} {...hiddenFromScreenReader(true)}>
                {webviewProps && (
                  <WebPage
                    {...webviewProps}
                    title={formatMessage(A11Y_MESSAGES.a11y_agentScreenView)}
                    mediaPlaybackRequiresUserAction={false}
                    allowsInlineMediaPlayback
                    bounces={false}
                    overScrollMode="never"
                    isInert
                    onError={() => setHasFailed(true)}
                  />
                )}
                {!isStarted && !hasFailed && <Loader size="large" backgroundStyle={styles.loader} />}
              </View>
            </Accessibility.View>
          </SafeAreaView>
        </View>
      </Picture>
      {isExpanded && isHeaderShown && (
        // On iPhones the header's own places keep clear of the status bar.
        <SafeAreaView
          edges={platform.isIOS ? [] : undefined}
          mode="margin"
          style={[StyleSheet.absoluteFill, {pointerEvents: 'box-none'}]}
        >
          <AgentScreenHeader {...header} onMinimize={minimise} onClose={onClose} />
        </SafeAreaView>
      )}
      {isMinimised && (
        <ExpandButton
          buttonRef={props.minimisedRef}
          label={formatMessage(A11Y_MESSAGES.a11y_agentScreenMinimized)}
          hint={formatMessage(A11Y_MESSAGES.a11y_agentScreenMinimizedHint)}
          onPress={startExpandAnimation}
        />
      )}
    </View>
  );
}

/** Without it nobody could leave a screen that does not come, or that they can't touch. */
function useHeader({isExpanded, isStarted}: {isExpanded: boolean; isStarted: boolean}) {
  const [hasFocus, setHasFocus] = useState(false);
  // A missing accessibility context counts as no screen reader.
  const isReadOut = Boolean(useAccessibilityContext()?.isScreenReaderEnabled);
  // Any one reason is enough to hold the header: a focused button, a screen reader, or a session
  // that has not started.
  const {actionsVisible, setActionsVisible, showHeaderActions, headerActionsOpacity} =
    useAgentScreenHeaderActions({mustStay: hasFocus || isReadOut || !isStarted});

  // biome-ignore lint/correctness/useExhaustiveDependencies: the picture has come, and with it another time to look
  useEffect(() => {
    // Nothing listens for keys in the small size: the returned function ends the subscription when
    // the view shrinks, and also before each new run.
    if (!isExpanded) return;
    keyboard.dismiss();
    showHeaderActions();
    return subscribeToKeyPresses(showHeaderActions);
  }, [isExpanded, isStarted, showHeaderActions]);

  // AgentScreenView takes out isHeaderShown, show and hide and spreads the rest into
  // AgentScreenHeader, so a key added here becomes a prop there.
  return {
    isHeaderShown: actionsVisible,
    headerActionsOpacity,
    onFocusChange: setHasFocus,
    show: showHeaderActions,
    // Focus is cleared by hand because the header unmounts along with its focused button and a
    // blur may not arrive. A hasFocus left true would keep mustStay on at the next expansion.
    hide() {
      setHasFocus(false);
      setActionsVisible(false);
    },
  };
}

interface PictureProps extends Pick<AgentScreenViewProps, 'animationComponents' | 'smallSize'> {
  isWhole: boolean;
  children: ReactNode;
}

/** Keeps the shape of its content in the small view, and cuts off what has no room there. */
function Picture({animationComponents: {scaleX, scaleY}, smallSize, isWhole, children}: PictureProps) {
  // Holds until the first onLayout, so cutOut starts from a size that is not zero.
  const [area, setArea] = useState({width: 1, height: 1});
  const {isTall, frame} = cutOut(area, smallSize);
  // Corrects one axis so that both end up with the same scale under a container that applies
  // scaleX and scaleY. With scaleX 0.5 and scaleY 0.25, a tall area gets a vertical factor of 2,
  // which makes 0.5 both ways; otherwise the horizontal factor is 0.5, which makes 0.25 both ways.
  // Equal scales give 1 and change nothing.
  const transform = isTall
    ? [{scaleY: Animated.divide(scaleX, scaleY)}]
    : [{scaleX: Animated.divide(scaleY, scaleX)}];
  // In the small size the outer box is the cut-out frame and hides what overflows. The inner box
  // keeps the full measured area and is pulled back by the frame's offset: a frame.top of 30 gives
  // a marginTop of -30, so the top 30 points fall outside.
  return (
    <View style={styles.whole} onLayout={({nativeEvent: {layout}}) => setArea(layout)}>
      <Animated.View style={[isWhole ? styles.whole : [styles.cut, frame], {transform}]}>
        <View style={isWhole ? styles.whole : {...area, marginStart: -frame.left, marginTop: -frame.top}}>
          {children}
        </View>
      </Animated.View>
    </View>
  );
}
