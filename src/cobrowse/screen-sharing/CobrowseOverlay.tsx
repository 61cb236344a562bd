import {useState} from 'react';
import {COBROWSE_TYPE} from '../../state/cobrowse/cobrowseReducer';
import {CoBrowseManager} from '../CoBrowseManager';
import {useResumeSession} from '../useResumeSession';
import {SharingPill} from './SharingPill';
import {useCobrowseSession} from './useCobrowseSession';

/** Runs the sessions in which an agent looks at the app, and shows the user that it is looked at. */
export function CobrowseOverlay() {
  const [SessionControl] = useState(() => CoBrowseManager.getCoBrowseVendor()?.SessionControl);
  useResumeSession(COBROWSE_TYPE.REQUEST);
  const controls = useCobrowseSession({hasOwnControls: Boolean(SessionControl)});
  if (!SessionControl) return null;
  return (
    <SessionControl>
      <SharingPill {...controls} />
    </SessionControl>
  );
}
