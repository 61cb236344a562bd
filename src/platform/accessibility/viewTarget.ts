import type {ViewTarget} from '../services';

/** The view behind a reference; a kit component that wraps its view keeps it under `rootRef`. */
export function viewOf(target: ViewTarget): object | undefined {
  let view: unknown = target;
  for (let depth = 0; depth < 4 && isRecord(view); depth += 1) {
    if ('current' in view) view = view.current;
    else if (isRecord(view.rootRef)) view = view.rootRef;
    else return view;
  }
  return undefined;
}

function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null;
}
