import {useEffect, useState} from 'react';
import {to} from '../../core/utils/to';
import {useLatest} from '../../ui-foundation/contexts/hooks';

interface ServiceQuery<Answer> {
  isLoading: boolean;
  isError: boolean;
  data?: Answer;
}

/** Calls the service once, when the view that holds it first shows. */
export function useServiceQuery<Payload, Answer>(
  service: (payload: Payload) => Promise<Answer>,
  payload: Payload,
): ServiceQuery<Answer> {
  const [state, setState] = useState<ServiceQuery<Answer>>({isLoading: true, isError: false});
  const latest = useLatest({service, payload});
  useEffect(() => {
    let isClosed = false;
    void to(latest.current.service(latest.current.payload)).then(([data, error]) => {
      if (!isClosed) setState({isLoading: false, isError: Boolean(error), data});
    });
    return () => {
      isClosed = true;
    };
  }, [latest]);
  return state;
}
