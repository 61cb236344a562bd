import {createListeners} from './listeners';
import type {Insets} from './services';

/** What a phone would tell us and a browser cannot. The page's address sets it, and the page may change it. */
export interface WebSettings {
  os: 'ios' | 'android';
  insets: Insets;
  fontScale: number;
  isRTL: boolean;
  language?: string;
  screenReader: boolean;
  /** Schemes of addresses that no app of the phone opens. */
  missingApps: readonly string[];
  /** Size of the pretend phone, when the messenger does not fill the browser's window. */
  width?: number;
  height?: number;
}

const changes = createListeners<WebSettings>();

function readAddress(search: string): WebSettings {
  const query = new URLSearchParams(search);
  const number = (name: string) => {
    const value = Number.parseFloat(query.get(name) ?? '');
    return Number.isFinite(value) ? value : undefined;
  };
  return {
    os: query.get('os')?.toLowerCase() === 'ios' ? 'ios' : 'android',
    insets: {
      top: number('insetTop') ?? 0,
      right: number('insetRight') ?? 0,
      bottom: number('insetBottom') ?? 0,
      left: number('insetLeft') ?? 0,
    },
    fontScale: number('fontScale') || 1,
    isRTL: query.get('dir') === 'rtl',
    screenReader: ['1', 'true'].includes(query.get('screenReader') ?? ''),
    missingApps: query.get('missingApps')?.split(',') ?? [],
    width: number('width'),
    height: number('height'),
  };
}

let settings = readAddress(globalThis.location?.search ?? '');

export const webSettings = {
  get: () => settings,
  set(change: Partial<WebSettings>): void {
    settings = {...settings, ...change};
    changes.emit(settings);
  },
  subscribe: changes.subscribe,
};
