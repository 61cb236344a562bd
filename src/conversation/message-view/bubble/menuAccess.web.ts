import type {KeyboardEvent} from 'react';
import type {ViewProps} from 'react-native';
import type {MenuAccess} from './menuAccessTypes';

const steps: Readonly<Record<string, number>> = {ArrowUp: -1, ArrowDown: 1};

function neighbour(message: HTMLElement, step: number): HTMLElement | undefined {
  const messages = [...document.querySelectorAll<HTMLElement>('[data-message]:not([inert] *)')];
  return messages[messages.indexOf(message) + step];
}

/** The keyboard stops once for a run of messages. The arrows go from one to the next, and Enter opens the menu. */
export function useMenuAccess({openMenu, isLastOfRun}: MenuAccess): ViewProps {
  if (!openMenu) return {};
  const onKeyDown = (event: KeyboardEvent<HTMLElement>) => {
    if (event.key === 'Enter') openMenu();
    else if (Object.hasOwn(steps, event.key)) neighbour(event.currentTarget, steps[event.key])?.focus();
    else return;
    event.preventDefault();
  };
  return {tabIndex: isLastOfRun ? 0 : -1, dataSet: {message: ''}, onKeyDown} as ViewProps;
}
