import type {KeepAwake} from '../services';

let isWanted = false;
let lock: WakeLockSentinel | undefined;

async function acquire(): Promise<void> {
  if (!isWanted || lock || document.visibilityState !== 'visible') return;
  try {
    // A browser may refuse, on a low battery for example.
    const granted = await navigator.wakeLock?.request('screen');
    if (!isWanted || lock) return void granted?.release();
    lock = granted;
    // It is lost whenever the page is hidden.
    granted?.addEventListener('release', () => {
      if (lock === granted) lock = undefined;
    });
  } catch {}
}

export const keepAwake: KeepAwake = {
  activate() {
    isWanted = true;
    document.addEventListener('visibilitychange', acquire);
    void acquire();
  },
  deactivate() {
    isWanted = false;
    document.removeEventListener('visibilitychange', acquire);
    lock?.release().catch(() => {});
    lock = undefined;
  },
};
