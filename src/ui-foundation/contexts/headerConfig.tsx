/*
 * Reads two display flags from the host's opening settings, fills in defaults, and offers them as
 * plain functions, as a hook and as a wrapper that injects them.
 */
import {useMemo} from 'react';
import {type ChatInitialisation, useChatInitialisationContext} from './ChatInitialisationContext';
import {injectValue} from './injectValue';

export const isHeaderDisabled = (context: ChatInitialisation = {}): boolean => context.disableHeader ?? false;

/**
 * Defaults to true, unlike the header flag: an empty context gives `isHeaderDisabled` false and
 * this one true.
 */
export const isMessengerRenderedAsFullView = (context: ChatInitialisation = {}): boolean =>
  context.isRenderedAsFullView ?? true;

export interface HeaderConfig {
  isHeaderDisabled: boolean;
  isMessengerRenderedAsFullView: boolean;
}

/** Whether the host draws the header itself, and whether the messenger fills the screen. */
export function useHeaderConfig(): HeaderConfig {
  const context = useChatInitialisationContext();
  // The record stays the same object until the context changes, so comparisons by reference hold.
  return useMemo(
    () => ({
      isHeaderDisabled: isHeaderDisabled(context),
      isMessengerRenderedAsFullView: isMessengerRenderedAsFullView(context),
    }),
    [context],
  );
}

export const withHeaderConfig = injectValue('headerConfig', useHeaderConfig);
