import {
  memo,
  type ReactNode,
  useCallback,
  useEffect,
  useInsertionEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import type {View} from 'react-native';
import {InternalEventEmitter} from '../core/events/internalEvents';
import {isRecent} from '../core/utils/isRecent';
import {compactObject, EMPTY_OBJECT, isSameContent} from '../core/utils/objects';
import {keepFocusInside} from '../platform/input/keptFocus';
import {keepTouches} from '../platform/input/keptTouches';
import {useRootDirection} from '../platform/screen/layoutDirection';
import {windowSize} from '../platform/screen/windowSize';
import type {Insets} from '../platform/services';
import {currentClient} from '../sync/currentClient';
import type {MessengerNotification} from '../sync/push/messengerNotification';
import {
  type ChatInitialisation,
  ChatInitialisationContext,
} from '../ui-foundation/contexts/ChatInitialisationContext';
import {isHeaderDisabled, isMessengerRenderedAsFullView} from '../ui-foundation/contexts/headerConfig';
import {useLatest} from '../ui-foundation/contexts/hooks';
import {type MessengerLayout, MessengerLayoutContext} from '../ui-foundation/contexts/messengerLayout';
import {ORIENTATION_TYPE, OrientationContext} from '../ui-foundation/contexts/orientation';
import {ErrorBoundary} from '../ui-foundation/kit/ErrorBoundary';
import {SafeAreaProvider} from '../ui-foundation/kit/SafeAreaView';
import {NetworkProvider} from './contexts/network';
import {EarlyIntlProvider} from './EarlyIntlProvider';
import {MessengerErrorView} from './errors/MessengerErrorView';
import {MessengerApp} from './MessengerApp';

export interface MessengerRootContainerProps {
  /** What this opening of the messenger is for. */
  chatInitialisationContext?: ChatInitialisation;
  uiContext?: {isPortrait?: boolean};
  /** Opens the conversation that a tapped push is about: `{type: 'NOTIFICATION', ...push}`. */
  launchOptions?: {type?: 'NOTIFICATION'} & MessengerNotification;
  /** Takes the messenger off the screen. */
  onDismiss?: () => void;
}

/** The frame of the messenger in the host's window, for everything inside. */
function LayoutProvider({children}: {children: ReactNode}) {
  const rootRef = useRef<View>(null);
  const [layout, setLayout] = useState<MessengerLayout>({isEdgeToEdge: true, rootRef});
  useEffect(() => keepFocusInside(rootRef), []);
  useEffect(keepTouches, []);
  const direction = useRootDirection();
  const merge = (change: MessengerLayout) => setLayout(known => ({...known, ...change}));

  const onInsetsChange = useCallback(
    (insets: Insets) =>
      setLayout(known => ({
        ...known,
        insets,
        isEdgeToEdge: known.insets ? known.isEdgeToEdge : Boolean(insets.bottom),
      })),
    [],
  );
  return (
    <MessengerLayoutContext value={layout}>
      <SafeAreaProvider
        ref={rootRef}
        {...direction}
        style={direction.style}
        onLayout={({nativeEvent}) => merge(nativeEvent.layout)}
        onInsetsChange={onInsetsChange}
      >
        {children}
      </SafeAreaProvider>
    </MessengerLayoutContext>
  );
}

function isUprightWindow(): boolean {
  const {height, width} = windowSize.get();
  return height > width;
}

/** What the host says about the orientation holds until the device is turned. */
function OrientationProvider({isPortrait: given, children}: {isPortrait?: boolean; children: ReactNode}) {
  const [isPortrait, setIsPortrait] = useState(() => given ?? isUprightWindow());
  const isUpright = useRef(isUprightWindow());
  useEffect(
    () =>
      windowSize.subscribe(() => {
        if (isUprightWindow() === isUpright.current) return;
        isUpright.current = isUprightWindow();
        setIsPortrait(isUpright.current);
      }),
    [],
  );
  const value = useMemo(() => {
    const portraits: string[] = [ORIENTATION_TYPE.PORTRAIT, ORIENTATION_TYPE.PORTRAIT_UPSIDEDOWN];
    const setOrientation = (orientation: string) => setIsPortrait(portraits.includes(orientation));
    return {isPortrait, isLandscape: !isPortrait, setOrientation};
  }, [isPortrait]);
  return <OrientationContext value={value}>{children}</OrientationContext>;
}

const withoutCall = ({additional, ...opening}: ChatInitialisation): ChatInitialisation => {
  const {callType: _, ...others} = additional ?? {};
  return {...opening, additional: others};
};

/**
 * What the host has said about this opening, and what the screens have made of it. That about a new conversation is for
 * the first one alone, and for the user for whom the host has opened the messenger. A call is begun once.
 */
function useOpening(fromHost: ChatInitialisation) {
  const [kept, setKept] = useState({fromHost, opening: fromHost, context: fromHost});
  // Many hosts write the record anew each time they draw.
  if (!isSameContent(kept.fromHost, fromHost)) setKept({fromHost, opening: fromHost, context: fromHost});
  const {fromHost: given} = kept;

  // Before the effects of the screens inside, which may begin a call at once. A hidden messenger has to hear of it, too.
  useInsertionEffect(() => {
    const events = InternalEventEmitter.getInstance();
    let isUsedUp = false;
    const onBegun = () => {
      isUsedUp = true;
    };
    const onEnded = ({hasUserLeft}: {hasUserLeft: boolean}) => {
      if (!isUsedUp && !hasUserLeft) return;
      const {initialMessages: _, conversationContext: __, additional: ___, ...opening} = given;
      setKept({fromHost: given, opening, context: opening});
    };
    const onCallBegun = () =>
      setKept(known => ({
        ...known,
        opening: withoutCall(known.opening),
        context: withoutCall(known.context),
      }));
    events.on('NEW_CONVERSATION_BEGUN', onBegun);
    events.on('REQUESTED_CALL_BEGUN', onCallBegun);
    events.on('SESSION_ENDED', onEnded);
    return () => {
      events.off('NEW_CONVERSATION_BEGUN', onBegun);
      events.off('REQUESTED_CALL_BEGUN', onCallBegun);
      events.off('SESSION_ENDED', onEnded);
    };
  }, [given]);

  const setContext = useCallback(
    (context: ChatInitialisation) => setKept(known => ({...known, context})),
    [],
  );
  return {...kept, setContext};
}

/** So many milliseconds a host may take to slide the messenger away. A second press must not close what lies below. */
const TIME_TO_CLOSE = 1000;

/** The messenger as a host draws it. */
export const MessengerRootContainer = memo(function MessengerRootContainer({
  chatInitialisationContext,
  uiContext,
  launchOptions,
  onDismiss,
}: MessengerRootContainerProps) {
  // Hosts write null for what they leave out, the whole record included.
  const fromHost = useMemo<ChatInitialisation>(
    () => compactObject(chatInitialisationContext ?? EMPTY_OBJECT),
    [chatInitialisationContext],
  );
  const {opening, context, setContext} = useOpening(fromHost);

  const latest = useLatest({onDismiss});
  useEffect(() => {
    let lastDismissal = -Infinity;
    const dismiss = () => {
      if (isRecent(lastDismissal, TIME_TO_CLOSE)) return;
      lastDismissal = Date.now();
      latest.current.onDismiss?.();
    };
    return currentClient.get()?.registerGoBack(dismiss);
  }, [latest]);

  return (
    <LayoutProvider>
      <ErrorBoundary
        onError={(error, info) => currentClient.getErrorHandler()?.(error, info)}
        renderFallback={() => (
          <EarlyIntlProvider>
            <MessengerErrorView
              showClose
              isHeaderDisabled={isHeaderDisabled(context)}
              isFullView={isMessengerRenderedAsFullView(context)}
            />
          </EarlyIntlProvider>
        )}
      >
        <NetworkProvider>
          <ChatInitialisationContext value={context}>
            <OrientationProvider isPortrait={uiContext?.isPortrait}>
              <MessengerApp
                launchOptions={launchOptions}
                setChatInitialisationContext={setContext}
                initialChatInitialisationContext={opening}
              />
            </OrientationProvider>
          </ChatInitialisationContext>
        </NetworkProvider>
      </ErrorBoundary>
    </LayoutProvider>
  );
});
