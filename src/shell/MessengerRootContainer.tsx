import {useEffect, useState} from 'react';
import {Pressable, Text, View} from 'react-native';
import {currentClient} from '../core/client/currentClient';
import {InternalEventEmitter} from '../core/events/internalEvents';
import {reachability} from '../platform/reachability';

export interface MessengerRootContainerProps {
  chatInitialisationContext?: Record<string, unknown>;
  uiContext?: {isPortrait?: boolean};
  launchOptions?: Record<string, unknown>;
  onDismiss?: () => void;
}

type Phase = 'loading' | 'ready' | 'failed';

function currentPhase(): Phase {
  if (currentClient.isBootCompleted()) return 'ready';
  return currentClient.isBootFailed() ? 'failed' : 'loading';
}

async function retry() {
  if ((await reachability.isConnected()) !== false) {
    void currentClient.get()?.takeOff(currentClient.getAppSettings());
  }
}

/** Says how far the messenger is. */
export function MessengerRootContainer({onDismiss}: MessengerRootContainerProps) {
  const [phase, setPhase] = useState<Phase>(currentPhase);

  useEffect(() => {
    const client = currentClient.get();
    client?.setRootViewMountedStatus(true);
    client?.registerGoBack(onDismiss);
    return () => client?.setRootViewMountedStatus(false);
  }, [onDismiss]);

  useEffect(() => {
    const events = InternalEventEmitter.getInstance();
    const onComplete = () => setPhase('ready');
    const onFailed = () => setPhase('failed');
    const onSessionCleared = () => {
      setPhase('loading');
      void currentClient.get()?.logoutUser();
    };
    events.on('BOOT_COMPLETE', onComplete);
    events.on('BOOT_FAILED', onFailed);
    events.on('CLEAR_USER_SESSION', onSessionCleared);
    setPhase(currentPhase());
    return () => {
      events.off('BOOT_COMPLETE', onComplete);
      events.off('BOOT_FAILED', onFailed);
      events.off('CLEAR_USER_SESSION', onSessionCleared);
    };
  }, []);

  const tryAgain = () => {
    setPhase('loading');
    void retry();
  };

  return (
    <View testID={`messenger-${phase}`} style={{flex: 1, alignItems: 'center', justifyContent: 'center'}}>
      <Text>{{loading: 'Loading', ready: 'Ready', failed: 'The chat could not be started'}[phase]}</Text>
      {phase === 'failed' && (
        <Pressable accessibilityLabel="Try again" testID="messenger-retry" onPress={tryAgain}>
          <Text>Try again</Text>
        </Pressable>
      )}
    </View>
  );
}
