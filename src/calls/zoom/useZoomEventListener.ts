import {useEffect} from 'react';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {useZoomSession, type ZoomEvents} from './zoomSession';

/** Listens to an event of the meeting while the view is there. */
export function useZoomEventListener<Name extends keyof ZoomEvents>(
  name: Name,
  handler: (payload: ZoomEvents[Name]) => void,
): void {
  const session = useZoomSession();
  const latest = useLatest(handler);
  useEffect(() => session.addListener(name, payload => latest.current(payload)), [session, name, latest]);
}
