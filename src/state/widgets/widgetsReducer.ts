import type {LooseRecord, StoreAction} from '../../core/records';
import {prefixTypes} from '../actions/types';

export const WIDGET_ACTION_TYPES = prefixTypes('@chat/', ['UPDATE_WIDGET']);

export interface WidgetsState {
  /** What the host shows on the home screen, by the widget's id. */
  byIds: Readonly<Record<string, LooseRecord>>;
}

export function widgetsReducer(
  state: WidgetsState = {byIds: {}},
  {type, payload}: StoreAction,
): WidgetsState {
  if (type !== WIDGET_ACTION_TYPES.UPDATE_WIDGET) return state;
  const {id, details} = payload as {id: string; details: LooseRecord};
  return {byIds: {...state.byIds, [id]: details}};
}
