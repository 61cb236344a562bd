/*
 * Puts the booted messenger together: the stack of scenes, the overlays above it, and the
 * providers for toasts and analytics around both. The chat context first goes through
 * useAuthTransition, and its result decides the scene configuration and the initial scene. While a
 * sign-in transition runs, a loading screen takes the place of the stack, and launch options are
 * opened once no transition is in progress. Calls, agent screens and alerts that cover the scenes
 * switch off the stack's accessibility.
 */
import {useCallback, useEffect, useEffectEvent, useMemo} from 'react';
import {View} from 'react-native';
import {useSelector} from 'react-redux';
import {ACTION} from '../../core/analytics/actions';
import {screenReader} from '../../platform/accessibility/screenReader';
import {getIsCallInProgress} from '../../state/native/nativeSelectors';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {useApplicationConfig} from '../../ui-foundation/contexts/ApplicationConfigContext';
import {BackPressRegistry} from '../../ui-foundation/contexts/BackPressRegistry';
import type {ChatInitialisation} from '../../ui-foundation/contexts/ChatInitialisationContext';
import {useIsMounted} from '../../ui-foundation/contexts/hooks';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {useIsUnderAlert} from '../../ui-foundation/kit/overlays/AlertBox';
import {DRAGGABLE_VIEW_STATE} from '../../ui-foundation/kit/overlays/draggableView';
import {ActionsSheet} from '../actions-sheet/ActionsSheet';
import {useActiveCallDismissRootPresenter} from '../contexts/dismissal';
import {AnalyticsEventContext, type SceneAnalytics, useGlobalAnalytics} from '../contexts/globalAnalytics';
import {useAgentPresentContext, useCallContext} from '../contexts/overlays';
import {LoadingScreen} from '../screens/LoadingScreen';
import {ToastProvider} from '../toasts/ToastProvider';
import {navigationService} from './navigationService';
import {OverlayRegistry, useIsAgentScreenDrawn} from './OverlayRegistry';
import {StackNavigator} from './StackNavigator';
import {getInitialScene, getSceneConfig} from './scenes';
import {useActiveConversations} from './useActiveConversations';
import {useAuthTransition} from './useAuthTransition';
import {useConnectionFailureAlert} from './useConnectionFailureAlert';

interface MessengerNavigatorProps {
  /** Opens what the messenger was launched for, and what has waited for its scenes. */
  handleLaunchOptions: () => void;
  /**
   * Handed on to useAuthTransition, together with the original context below.
   */
  setChatInitialisationContext: (context: ChatInitialisation) => void;
  originalChatInitialisationContext: ChatInitialisation;
}

/**
 * Memoised because the result is a context value and a dependency of onSceneFocus; a new object on
 * each render would redraw the consumers for nothing.
 */
function useSceneAnalytics(): SceneAnalytics {
  const {trackEvent, trackScreen} = useGlobalAnalytics();
  return useMemo(
    () => ({
      trackScreen,
      // The params are flattened into the event and win over its own keys of the same name, and
      // currentScene wins over both. An event {action, params: {x: 1}} becomes {action, x: 1,
      // currentScene}. The scene is looked up when the event is sent, not when the context was
      // made.
      trackEvent: ({params, ...event} = {}) =>
        trackEvent?.({...event, ...params, currentScene: navigationService.getCurrentScene()}),
    }),
    [trackEvent, trackScreen],
  );
}

/** A question, and a call or an agent's screen that fills the messenger, leave nothing of the scenes to read. */
function useAreScenesCovered(): boolean {
  const call = useCallContext();
  const {isAgentPresenting, agentScreenState} = useAgentPresentContext();
  const isAgentScreenDrawn = useIsAgentScreenDrawn();
  const isUnderAlert = useIsUnderAlert();
  // A minimised call or agent screen leaves the scenes in view, so it does not count as covering
  // them.
  const {MINIFIED_VIEW} = DRAGGABLE_VIEW_STATE;
  return (
    isUnderAlert ||
    Boolean(call?.isCallInProgress && call.callViewState !== MINIFIED_VIEW) ||
    (isAgentScreenDrawn && isAgentPresenting && agentScreenState !== MINIFIED_VIEW)
  );
}

/** The messenger once it has booted: its scenes, and everything that lies over them. */
export function MessengerNavigator({
  handleLaunchOptions,
  setChatInitialisationContext,
  originalChatInitialisationContext,
}: MessengerNavigatorProps) {
  const {formatMessage} = useIntl();
  const applicationConfig = useApplicationConfig();
  const analytics = useSceneAnalytics();
  const areScenesCovered = useAreScenesCovered();
  const dismiss = useActiveCallDismissRootPresenter();
  // Everything below builds on the enhanced context, not the original one, so the configuration
  // and the initial scene always agree with each other.
  const {isTransitionInProgress, enhancedChatInitialisationContext} = useAuthTransition({
    setChatInitialisationContext,
    chatInitialisationContext: originalChatInitialisationContext,
  });
  const sceneConfig = useMemo(
    () => getSceneConfig(enhancedChatInitialisationContext),
    [enhancedChatInitialisationContext],
  );
  const initial = useMemo(
    () => getInitialScene({chatInitialisationContext: enhancedChatInitialisationContext, applicationConfig}),
    [enhancedChatInitialisationContext, applicationConfig],
  );

  useConnectionFailureAlert();
  const greeting = formatMessage(A11Y_MESSAGES.a11y_liveChat);
  // Runs again if the text changes, for instance with the language.
  useEffect(() => screenReader.announce(greeting), [greeting]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each showing
  useEffect(() => {
    analytics.trackEvent?.({action: ACTION.CONVERSATION_WINDOW_OPENED});
  }, []);
  // Lets the effect below call the newest handler without depending on it, so a handler that
  // merely changes identity does not open the launch options a second time.
  const openLaunchOptions = useEffectEvent(handleLaunchOptions);
  useEffect(() => {
    // Runs on mounting if no transition is in progress, and again whenever one ends. The stack is
    // drawn in that same render, and React attaches refs before it runs effects, so
    // navigationService has been given the stack by then.
    if (!isTransitionInProgress) openLaunchOptions();
  }, [isTransitionInProgress]);

  const onConversationsOpen = useActiveConversations();
  // Kept stable between renders, and tolerant of an app that tracks no screens.
  const onSceneFocus = useCallback((name: string) => analytics.trackScreen?.(name), [analytics]);

  // A visitor who signs in stays in their call.
  const isInCall = useSelector(getIsCallInProgress);
  // Hidden scenes wait for a visitor who signs in elsewhere in the app.
  const isWaiting = useIsMounted()() && isTransitionInProgress;
  // Without a call the loading screen replaces the whole tree, overlays included. During a call
  // only the stack is swapped below, so OverlayRegistry, which draws the call's components, stays
  // mounted and the call view is not torn down.
  if (isWaiting && !isInCall) return <LoadingScreen />;
  return (
    <View style={{flex: 1}}>
      <AnalyticsEventContext value={analytics}>
        <ToastProvider>
          {isWaiting ? (
            <LoadingScreen />
          ) : (
            <StackNavigator
              ref={navigationService.addStack}
              onSceneFocus={onSceneFocus}
              onConversationsOpen={onConversationsOpen}
              sceneConfig={sceneConfig}
              initial={initial}
              dismissRootView={dismiss}
              disableAccessibility={areScenesCovered}
              backAndroidHandler={BackPressRegistry.onBackPressed}
            />
          )}
          <OverlayRegistry />
          <ActionsSheet />
        </ToastProvider>
      </AnalyticsEventContext>
    </View>
  );
}
