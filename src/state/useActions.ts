import {useMemo} from 'react';
import {useDispatch} from 'react-redux';
import {type ActionCreator, type ActionCreatorsMapObject, bindActionCreators} from 'redux';

/** The action creators bound to the store. Pass the same record each time, and so are the functions. */
export function useActions<Creators extends ActionCreator<unknown> | ActionCreatorsMapObject>(
  creators: Creators,
): Creators {
  const dispatch = useDispatch();
  return useMemo(
    () => bindActionCreators(creators as ActionCreatorsMapObject, dispatch) as Creators,
    [creators, dispatch],
  );
}
