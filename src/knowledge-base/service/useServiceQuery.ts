/*
 * Runs a service call as a small state machine: the effect calls while isLoading is true, and the
 * outcome ends that. Setting the state back to WAITING is what starts another call.
 */
import {useEffect, useState} from 'react';
import {to} from '../../core/utils/to';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {useOnceOnlineAgain} from '../../ui-foundation/contexts/onlineAgain';

interface ServiceQuery<Answer> {
  isLoading: boolean;
  isError: boolean;
  data?: Answer;
}

const WAITING = {isLoading: true, isError: false};

/** Calls the service when the view that holds it first shows, and again only when that has failed without a connection. */
export function useServiceQuery<Payload, Answer>(
  service: (payload: Payload) => Promise<Answer>,
  payload: Payload,
): ServiceQuery<Answer> {
  const [state, setState] = useState<ServiceQuery<Answer>>(WAITING);
  const {isLoading, isError} = state;
  useOnceOnlineAgain(isError, () => setState(WAITING));
  // A new payload or service alone starts no call, but the next one uses it.
  const latest = useLatest({service, payload});
  useEffect(() => {
    if (!isLoading) return;
    // An answer that arrives after the view has gone is dropped.
    let isClosed = false;
    void to(latest.current.service(latest.current.payload)).then(([data, error]) => {
      if (!isClosed) setState({isLoading: false, isError: Boolean(error), data});
    });
    return () => {
      isClosed = true;
    };
  }, [latest, isLoading]);
  return state;
}
