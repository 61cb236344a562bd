import {useEffect} from 'react';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {useZoomProvider, type ZoomEvents} from './zoomProvider';

/** Listens to an event of the meeting while the view is there. */
export function useZoomEventListener<Name extends keyof ZoomEvents>(
  name: Name,
  handler: (payload: ZoomEvents[Name]) => void,
): void {
  const {addListener} = useZoomProvider();
  const latest = useLatest(handler);
  useEffect(() => addListener(name, payload => latest.current(payload)), [addListener, name, latest]);
}
