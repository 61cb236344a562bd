/*
 * Decides between a boot error, a loading view and the messenger, and carries what the host and
 * the client ask into the screens. The hooks in MessengerApp run at each draw, before any early
 * return, so their refs, state and listeners outlive the screens. Some of them return functions
 * that wait until MessengerNavigator calls handleLaunchOptions, which then reopens the kept
 * conversation and routes the launch options and the waiting pushes, in this order. The person
 * object of chatSession, compared by identity, tells one user from the next throughout.
 */
import {
  type ReactNode,
  useCallback,
  useEffect,
  useInsertionEffect,
  useLayoutEffect,
  useReducer,
  useRef,
  useState,
} from 'react';
import {Provider} from 'react-redux';
import {chatSession} from '../core/chatSession';
import {getBrowser, getDevice, getUserLocale, getUserTimezone} from '../core/device';
import {InternalEventEmitter} from '../core/events/internalEvents';
import {LOG_GROUPS, Logger} from '../core/logger/logger';
import type {ConversationId, LooseRecord} from '../core/records';
import type {ApplicationConfigRecord} from '../core/types';
import {asText, hasNoItems, isSameContent} from '../core/utils/objects';
import {InputAccessory} from '../platform/input/inputAccessory';
import {getChatConversationById} from '../state/conversations/chatConversationSelectors';
import {getUsersState} from '../state/rootState';
import {getChatUserType} from '../state/users/usersSelectors';
import {currentClient, type MessengerStore} from '../sync/currentClient';
import {type GetUserType, UserTypeContext} from '../sync/users/userType';
import {AppContext, type AppContextRecord} from '../ui-foundation/contexts/AppContext';
import {ApplicationConfigContext} from '../ui-foundation/contexts/ApplicationConfigContext';
import {
  type ChatInitialisation,
  useChatInitialisationContext,
} from '../ui-foundation/contexts/ChatInitialisationContext';
import {IntlProvider} from '../ui-foundation/intl/IntlProvider';
import {AccessibilityProvider} from '../ui-foundation/kit/accessible/AccessibilityContext';
import {ThemeProvider} from '../ui-foundation/theme/ThemeProvider';
import {AnalyticsEventProvider} from './AnalyticsEventProvider';
import {InAppNotificationBanner} from './banners/InAppNotificationBanner';
import {INPUT_ACCESSORY_NATIVE_ID} from './contexts/inputAccessory';
import {useNetworkContext} from './contexts/network';
import {AgentPresentContextProvider, CallContextProvider} from './contexts/overlays';
import {SkinContext} from './contexts/skin';
import {EarlyIntlProvider} from './EarlyIntlProvider';
import {InitPollerConnectionContainer} from './InitPollerConnectionContainer';
import {LOADING_COMPONENTS} from './loading/loadingComponents';
import {MessengerNavigator} from './navigation/MessengerNavigator';
import {navigationService} from './navigation/navigationService';
import {SCENE_NAMES} from './navigation/sceneNames';
import {type Push, routeLaunchOptions, routePush} from './routePush';
import {BootErrorScreen} from './screens/BootErrorScreen';
import {LogoutScreen} from './screens/LogoutScreen';
import {useBootState} from './useBootState';
import {useMessengerStatusBar} from './useMessengerStatusBar';

function getAppContext(): AppContextRecord {
  const device = getDevice();
  // An empty or 'unknown' device spreads to nothing, so the record then has no device key at all.
  // The context holds this function and not its result, so each caller gets the values of that
  // moment.
  return {
    browser: getBrowser(),
    ...(device && device !== 'unknown' && {device}),
    timeZone: getUserTimezone(),
    locale: getUserLocale(currentClient.getAppSettings()),
  };
}

interface ProvidersProps {
  store: MessengerStore;
  applicationConfig: ApplicationConfigRecord;
  onBeginAnew: () => void;
  children: ReactNode;
}

/** What every screen can read. */
function Providers({store, applicationConfig, onBeginAnew, children}: ProvidersProps) {
  // Reads the store when it is called, not when it is drawn. The function therefore stays the same
  // until the store changes, and a change among the users does not redraw everything that reads
  // this context.
  const getUserType = useCallback<GetUserType>(
    userId => getChatUserType(getUsersState(store.getState()), userId),
    [store],
  );
  // The order matters: InitPollerConnectionContainer uses the store and the application config, so
  // it has to stay beneath both of these providers.
  return (
    <Provider store={store}>
      <ApplicationConfigContext value={applicationConfig}>
        <UserTypeContext value={getUserType}>
          <AppContext value={getAppContext}>
            <SkinContext value={currentClient.getSkin()}>
              <AnalyticsEventProvider getCurrentScene={navigationService.getCurrentScene}>
                <AccessibilityProvider>
                  <IntlProvider>
                    <CallContextProvider>
                      <AgentPresentContextProvider>
                        <ThemeProvider onBeginAnew={onBeginAnew}>
                          <InitPollerConnectionContainer>{children}</InitPollerConnectionContainer>
                        </ThemeProvider>
                      </AgentPresentContextProvider>
                    </CallContextProvider>
                  </IntlProvider>
                  <InputAccessory nativeID={INPUT_ACCESSORY_NATIVE_ID} />
                </AccessibilityProvider>
              </AnalyticsEventProvider>
            </SkinContext>
          </AppContext>
        </UserTypeContext>
      </ApplicationConfigContext>
    </Provider>
  );
}

/** The server tells each expired session of the user, and each view hears of it: a second logout would end the new session. */
let isLoggingOut = false;

/** The user's session may end while the messenger is open. The user is told so until the host signs somebody in. */
function useLogoutFlow() {
  // Each open view has its own flag, while isLoggingOut is shared by all of them.
  const [isShown, setIsShown] = useState(false);

  // Also while the messenger is hidden.
  useInsertionEffect(() => {
    const events = InternalEventEmitter.getInstance();
    const onSessionCleared = async () => {
      // Comes before the guard, so each view shows the logout screen although only the first one
      // to hear of the event logs the user out.
      setIsShown(true);
      if (isLoggingOut) return;
      isLoggingOut = true;
      Logger.info(LOG_GROUPS.MESSENGER_EVENTS, 'USER_SESSION_EXPIRED');
      // Without the finally, a logout that fails would leave the flag set, and no later expiry
      // could log anybody out.
      try {
        await currentClient.get()?.logoutUser();
      } finally {
        isLoggingOut = false;
      }
    };
    // A finished boot alone is not enough: the logout screen goes only when the settings hold a
    // user or customUser with content.
    const onSessionBegun = () => {
      const {user, customUser} = currentClient.getAppSettings() ?? {};
      if (!hasNoItems(user) || !hasNoItems(customUser)) setIsShown(false);
    };
    events.on('CLEAR_USER_SESSION', onSessionCleared);
    events.on('BOOT_COMPLETE', onSessionBegun);
    return () => {
      events.off('CLEAR_USER_SESSION', onSessionCleared);
      events.off('BOOT_COMPLETE', onSessionBegun);
    };
  }, []);

  return {isShown, leave: () => setIsShown(false)};
}

/**
 * The host opens the messenger for one push: it means nothing when the screens come again, or to the next user. Only what
 * went to the screens of a user who has left is opened once more in those of its own.
 */
function useLaunchOptions(launchOptions: LooseRecord | undefined, numberOfUsers: number): () => void {
  // What was routed last, for which person, and into which generation of screens. It is a ref
  // because writing it must not cause another draw.
  const routed = useRef<{launchOptions?: LooseRecord; numberOfUsers: number; person: object}>(undefined);
  return () => {
    const {current: earlier} = routed;
    const {person} = chatSession.get();
    // Say options were routed for person B while the count was still 1, and the screens then begin
    // anew with count 2: same person, other number, so they are routed again. Had they been routed
    // for person A, the person differs, and unchanged options stay unrouted for B.
    const isLost = earlier?.person === person && earlier.numberOfUsers !== numberOfUsers;
    // Many hosts write the record anew each time they draw.
    if (!isLost && isSameContent(earlier?.launchOptions, launchOptions)) return;
    routed.current = {launchOptions, numberOfUsers, person};
    routeLaunchOptions(launchOptions);
  };
}

/** Screens that begin anew in another look go on with the conversation that was open. */
function useOpenConversation(store: MessengerStore | undefined) {
  const kept = useRef<ConversationId>(undefined);
  // Touches nothing but a ref and the navigation service, so it can stay the same function for the
  // life of the view.
  const keep = useCallback(() => {
    // A push may have opened its scene a moment ago, which is still to be drawn.
    const {sceneProps} = navigationService.getNavigationRef().current?.getNavigationState().at(-1) ?? {};
    // The scene on top of the navigation state wins. The open conversation is asked for only when
    // that scene names none.
    kept.current = asText(sceneProps?.conversationId) ?? navigationService.getOpenConversationId();
  }, []);
  const reopen = () => {
    const {current: conversationId} = kept;
    // Emptied before anything opens, so a navigator that starts again later does not bring back an
    // old conversation.
    kept.current = undefined;
    // Another user has no such conversation.
    if (store && getChatConversationById(store.getState(), conversationId))
      navigationService.navigate(SCENE_NAMES.ExistingConversationView, {conversationId});
  };
  return {keep, reopen};
}

/** Opens what the host hands over. While the messenger loads that waits for the scenes, but not for another person. */
function usePushes(): () => void {
  // Each push is kept with the person who was there when it arrived, to be compared once the
  // scenes are ready.
  const waiting = useRef<{push: Push; person: object}[]>([]);

  useEffect(() => {
    const route = (push: Push) => {
      const {callEnded, videoConversationId: id} = push.data ?? {};
      // A call that ends while the messenger loads must not open afterwards. If a push for call 7
      // waits and callEnded comes for 7, the waiting one is dropped, and the end itself is routed
      // at once, even without a navigator.
      if (callEnded)
        waiting.current = waiting.current.filter(({push: {data}}) => data?.videoConversationId !== id);
      if (callEnded || navigationService.getNavigationRef().current) routePush(push);
      else waiting.current.push({push, person: chatSession.get().person});
    };
    const events = InternalEventEmitter.getInstance();
    events.on('PUSH_EVENT_KEY', route);
    events.on('VOIP_PUSH_EVENT_KEY', route);
    return () => {
      events.off('PUSH_EVENT_KEY', route);
      events.off('VOIP_PUSH_EVENT_KEY', route);
    };
  }, []);

  return () => {
    // The splice empties the queue before the first push is routed, so a second run cannot open
    // one twice. A push for somebody else is dropped for good.
    for (const {push, person} of waiting.current.splice(0))
      if (person === chatSession.get().person) routePush(push);
  };
}

/** Screens that were hidden while their user has left begin anew for the next one. */
function useNumberOfUsers(): number {
  // Used as the key of Providers, so counting on discards all the screens beneath it and builds
  // them again.
  const [number, countOn] = useReducer((count: number) => count + 1, 1);
  const person = useRef<object>(undefined);
  // React runs the cleanup of a layout effect when it hides a tree and the effect again when it
  // shows it, while refs and state remain. The cleanup notes who was there, and the next run
  // compares. On the first mount nobody is noted, so the count stays 1.
  useLayoutEffect(() => {
    if (person.current && person.current !== chatSession.get().person) countOn();
    return () => {
      person.current = chatSession.get().person;
    };
  }, []);
  return number;
}

interface MessengerAppProps {
  launchOptions?: LooseRecord;
  setChatInitialisationContext: (context: ChatInitialisation) => void;
  initialChatInitialisationContext: ChatInitialisation;
}

/** Waits for the client, and then shows the messenger. */
export function MessengerApp({
  launchOptions,
  setChatInitialisationContext,
  initialChatInitialisationContext,
}: MessengerAppProps) {
  const {store, applicationConfig, isFailed, errorType, clearFailure} = useBootState();
  const logoutFlow = useLogoutFlow();
  const numberOfUsers = useNumberOfUsers();
  const routeLaunch = useLaunchOptions(launchOptions, numberOfUsers);
  const openConversation = useOpenConversation(store);
  const routeWaitingPushes = usePushes();
  const isInternetConnected = useNetworkContext();
  const chatInitialisationContext = useChatInitialisationContext();
  useMessengerStatusBar(applicationConfig);

  useEffect(() => {
    Logger.info(LOG_GROUPS.MESSENGER_ACTION, 'Application opened');
    currentClient.get()?.setRootViewMountedStatus(true);
    return () => currentClient.get()?.setRootViewMountedStatus(false);
  }, []);

  const retry = () => {
    // Offline, a press changes nothing and the error screen stays.
    if (!isInternetConnected) return;
    // Cleared before the new attempt, so that a failure reported by takeOff is not wiped out by
    // this call.
    clearFailure();
    void currentClient.get()?.takeOff(currentClient.getAppSettings());
  };

  // Checked first, so a failure is shown even when a store is already there. This view and the
  // loading view stand outside Providers and bring their own EarlyIntlProvider.
  if (isFailed) {
    return (
      <EarlyIntlProvider>
        <BootErrorScreen
          onRetry={retry}
          errorType={errorType}
          chatInitialisationContext={chatInitialisationContext}
        />
      </EarlyIntlProvider>
    );
  }
  // Providers needs both, and one may arrive before the other.
  if (!store || !applicationConfig) {
    return (
      <EarlyIntlProvider>
        <LOADING_COMPONENTS.InitialLoadingView />
      </EarlyIntlProvider>
    );
  }
  // The logout screen takes the place of the navigator, so leaving it mounts a new navigator.
  return (
    <Providers
      key={numberOfUsers}
      store={store}
      applicationConfig={applicationConfig}
      onBeginAnew={openConversation.keep}
    >
      {logoutFlow.isShown ? (
        <LogoutScreen onPress={logoutFlow.leave} />
      ) : (
        <>
          <MessengerNavigator
            handleLaunchOptions={() => {
              // The kept conversation goes first and the waiting pushes last, so what was asked
              // for most recently has the last word.
              openConversation.reopen();
              routeLaunch();
              routeWaitingPushes();
            }}
            setChatInitialisationContext={setChatInitialisationContext}
            originalChatInitialisationContext={initialChatInitialisationContext}
          />
          <InAppNotificationBanner />
        </>
      )}
    </Providers>
  );
}
