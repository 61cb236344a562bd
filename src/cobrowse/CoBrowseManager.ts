import {LOG_GROUPS, Logger} from '../core/logger/logger';
import type {LooseRecord} from '../core/records';
import {MessengerDependenciesManager} from '../platform/dependencies';
import type {CoBrowseIO, CoBrowseVendor} from '../platform/providers/coBrowse';
import {currentClient} from '../sync/currentClient';
import {cobrowseSessionStore} from './service/cobrowseSessionStore';

export interface CoBrowsingDetails extends LooseRecord {
  /** Where the vendor's module finds its server. */
  url?: string;
}

/** The module that the app has handed in, if it has. */
export const coBrowseProviderConfig = {
  getProviderConfig(): {vendor?: CoBrowseVendor} {
    const vendor = MessengerDependenciesManager.getImplementation('CO_BROWSE');
    return vendor ? {vendor} : {};
  },
};

let current: CoBrowseManager | undefined;

/** Owns the vendor's module for co-browsing: started once for each session of a user, stopped by a logout. */
export class CoBrowseManager {
  private coBrowseDetails: CoBrowsingDetails = {};
  private vendor?: CoBrowseVendor;

  static initialize(): CoBrowseManager {
    current = new CoBrowseManager();
    return current;
  }

  static getInstance(): CoBrowseManager {
    return current ?? CoBrowseManager.initialize();
  }

  static getCoBrowseVendor(): CoBrowseVendor | undefined {
    return current?.vendor;
  }

  static getCoBrowseIO(): CoBrowseIO | undefined {
    return current?.getCoBrowseIO();
  }

  setCoBrowsingDetails(details: CoBrowsingDetails = {}): void {
    this.coBrowseDetails = details;
  }

  getCoBrowseIO(): CoBrowseIO | undefined {
    return this.vendor?.default;
  }

  startSession(): void {
    const {url} = this.coBrowseDetails;
    if (this.vendor || !url) return;

    this.vendor = coBrowseProviderConfig.getProviderConfig().vendor;
    const coBrowseIO = this.getCoBrowseIO();
    if (!coBrowseIO) return;
    attempt('stop', () => coBrowseIO.stop());
    attempt('start', async () => {
      coBrowseIO.api = url;
      // The module keeps a session over a restart. What is saved with us goes when its user does, and then so must that.
      const saved = await cobrowseSessionStore.get(currentClient.getAppSettings()?.appId ?? '');
      if (!saved) await endVendorSession(coBrowseIO);
      if (this.vendor) await coBrowseIO.start();
    });
  }

  cleanup(): void {
    const coBrowseIO = this.getCoBrowseIO();
    if (!this.coBrowseDetails.url || !coBrowseIO) return;
    attempt('stop', () => coBrowseIO.stop());
    this.coBrowseDetails = {};
    this.vendor = undefined;
  }
}

/** Whatever the module does, the messenger starts and the user is signed out. */
function attempt(step: string, run: () => unknown): void {
  new Promise(resolve => resolve(run())).catch(error =>
    Logger.error(LOG_GROUPS.MESSENGER, `Co-browsing did not ${step}`, error),
  );
}

/** Nobody sees the phone from then on. */
export async function endVendorSession(coBrowseIO = CoBrowseManager.getCoBrowseIO()): Promise<void> {
  const session = await coBrowseIO?.currentSession();
  if (session && !(await session.isEnded())) await session.end();
}
