import {useDispatch} from 'react-redux';
import type {Dispatch} from 'redux';
import type {StoreAction} from '../core/records';

/** Sends the messenger's own actions, for `bindActionToPromise` too. */
export const useStoreDispatch = useDispatch.withTypes<Dispatch<StoreAction>>();
