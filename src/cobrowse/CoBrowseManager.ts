import type {LooseRecord} from '../core/records';
import type {CoBrowseIO, CoBrowseVendor} from './coBrowseVendor';
import {OptionalCobrowse} from './optionalCobrowse';

export interface CoBrowsingDetails extends LooseRecord {
  /** Where the vendor's package finds its server. */
  url?: string;
}

let current: CoBrowseManager | undefined;

/** Owns the co-browse package of the app, if there is one: started once for each session, stopped by a logout. */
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

    this.vendor = OptionalCobrowse;
    const coBrowseIO = this.getCoBrowseIO();
    if (!coBrowseIO) return;
    coBrowseIO.stop();
    coBrowseIO.api = url;
    coBrowseIO.start();
  }

  cleanup(): void {
    const coBrowseIO = this.getCoBrowseIO();
    if (!this.coBrowseDetails.url || !coBrowseIO) return;
    coBrowseIO.stop();
    this.coBrowseDetails = {};
    this.vendor = undefined;
  }
}
