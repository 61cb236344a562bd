import {MessengerDependenciesManager} from '../../../../src/platform/dependencies';
import {copyPhone, pressPhone} from './phoneCopy';
import {SessionControl} from './SharingBar';
import {type AgentControls, io, sharing} from './sharing';

/** The app hands in the vendor's module, unless the address says `?cobrowse=none`. */
export function provideCobrowse(choice: string | null): void {
  if (choice === 'none') return;
  MessengerDependenciesManager.registerImplementation('CO_BROWSE', {default: io, SessionControl});
}

/** The agent's side, for the desk and for tests. */
export const agent: AgentControls = {
  join: sharing.join,
  askForControl: sharing.askForControl,
  end: sharing.end,
  refuse: sharing.refuse,
  state() {
    const session = sharing.getSession();
    return session && {...session, isShared: sharing.isShared(), refusals: sharing.getRefusals()};
  },
  look: () => (sharing.isShared() ? copyPhone(Boolean(sharing.getSession()?.isFullDevice)) : undefined),
  size: () => ({width: innerWidth, height: innerHeight}),
  press(x, y) {
    if (sharing.isShared() && sharing.getSession()?.remoteControl === 'on') pressPhone(x, y);
  },
};
