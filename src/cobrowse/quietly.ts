import {LOG_GROUPS, Logger} from '../core/logger/logger';

/** For what the vendor's module may refuse, also because the agent has left. Tells whether it was done. */
export async function quietly(run: () => unknown): Promise<boolean> {
  try {
    await run();
    return true;
  } catch (error) {
    Logger.warn(LOG_GROUPS.MESSENGER, 'The module for co-browsing has refused', error);
    return false;
  }
}
