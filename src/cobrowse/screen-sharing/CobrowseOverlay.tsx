import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {useSelector} from 'react-redux';
import {screenReader} from '../../platform/accessibility/screenReader';
import {COBROWSE_TYPE, SESSION_STATE} from '../../state/cobrowse/cobrowseReducer';
import {getCobrowseState} from '../../state/rootState';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {CoBrowseManager} from '../CoBrowseManager';
import {useResumeSession} from '../useResumeSession';
import {SharingPill} from './SharingPill';
import {useCobrowseSession} from './useCobrowseSession';

const messages = defineMessages({
  screenSharing: 'Screen Sharing',
  screenInControl: 'Screen in Control',
  endedCoBrowsing: 'Co-browsing ended',
});

/** Runs the sessions in which an agent looks at the app, and shows the user that it is looked at. */
export function CobrowseOverlay() {
  const [SessionControl] = useState(() => CoBrowseManager.getCoBrowseVendor()?.SessionControl);
  useResumeSession(COBROWSE_TYPE.REQUEST);
  const controls = useCobrowseSession({hasOwnControls: Boolean(SessionControl)});
  useAnnouncements(controls.isControlActive);
  if (!SessionControl) return null;
  return (
    <SessionControl>
      <SharingPill {...controls} />
    </SessionControl>
  );
}

/** For whoever does not see the pill. */
function useAnnouncements(isControlActive: boolean): void {
  const {formatMessage} = useIntl();
  const {type, sessionState} = useSelector(getCobrowseState);
  const isWatched = type === COBROWSE_TYPE.REQUEST && sessionState === SESSION_STATE.STARTED;
  const {screenInControl, screenSharing, endedCoBrowsing} = messages;
  const state = isWatched ? (isControlActive ? screenInControl : screenSharing) : endedCoBrowsing;
  const announce = useEffectEvent(() => screenReader.announce(formatMessage(state), {queue: true}));
  const wasWatched = useRef(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change is told once, in the language of that moment
  useEffect(() => {
    if (isWatched || wasWatched.current) announce();
    wasWatched.current = isWatched;
  }, [state, isWatched]);
}
