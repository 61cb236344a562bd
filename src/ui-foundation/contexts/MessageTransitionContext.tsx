import {createContext, type ReactNode, useContext, useEffect, useMemo, useRef, useState} from 'react';
import {Animated, Easing} from 'react-native';
import {EMPTY_OBJECT} from '../../core/utils/objects';
import {platform} from '../../platform/platform';

export interface MessageTransitionValue {
  /** The message has come to rest, so that what belongs around it can be drawn. */
  isTransitionComplete?: boolean;
}

export const MessageTransitionContext = createContext<MessageTransitionValue | undefined>(undefined);

export const useMessageTransition = (): MessageTransitionValue =>
  useContext(MessageTransitionContext) ?? EMPTY_OBJECT;

const DURATION = 200;
const RISE = 16;

interface MessageTransitionProps {
  shouldTransition?: boolean;
  children?: ReactNode;
}

/** Lets a new message rise into its place. A message that does not move is at rest from the start. */
export default function MessageTransition({shouldTransition = false, children}: MessageTransitionProps) {
  const progress = useRef(new Animated.Value(shouldTransition ? 0 : 1)).current;
  const [isTransitionComplete, setIsTransitionComplete] = useState(!shouldTransition);

  useEffect(() => {
    if (isTransitionComplete) return;
    const animation = Animated.timing(progress, {
      toValue: 1,
      duration: DURATION,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: platform.useNativeDriver,
    });
    animation.start(({finished}) => finished && setIsTransitionComplete(true));
    return () => animation.stop();
  }, [isTransitionComplete, progress]);

  const value = useMemo(() => ({isTransitionComplete}), [isTransitionComplete]);
  const translateY = progress.interpolate({inputRange: [0, 1], outputRange: [RISE, 0]});
  return (
    <MessageTransitionContext value={value}>
      <Animated.View style={{opacity: progress, transform: [{translateY}]}}>{children}</Animated.View>
    </MessageTransitionContext>
  );
}
