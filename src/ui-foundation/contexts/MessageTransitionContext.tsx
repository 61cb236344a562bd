import {createContext, type ReactNode, useCallback, useContext, useMemo, useState} from 'react';
import {EMPTY_OBJECT} from '../../core/utils/objects';
import {RisingView} from '../animation/RisingView';

export interface MessageTransitionValue {
  /** The message has come to rest, so that what belongs around it can be drawn. */
  isTransitionComplete?: boolean;
}

export const MessageTransitionContext = createContext<MessageTransitionValue | undefined>(undefined);

export const useMessageTransition = (): MessageTransitionValue =>
  useContext(MessageTransitionContext) ?? EMPTY_OBJECT;

interface MessageTransitionProps {
  shouldTransition?: boolean;
  children?: ReactNode;
}

/** Lets a new message rise into its place. A message that does not move is at rest from the start. */
export default function MessageTransition({shouldTransition = false, children}: MessageTransitionProps) {
  const [isTransitionComplete, setIsTransitionComplete] = useState(!shouldTransition);
  const onRisen = useCallback(() => setIsTransitionComplete(true), []);
  const value = useMemo(() => ({isTransitionComplete}), [isTransitionComplete]);
  return (
    <MessageTransitionContext value={value}>
      <RisingView isRising={!isTransitionComplete} onRisen={onRisen}>
        {children}
      </RisingView>
    </MessageTransitionContext>
  );
}
