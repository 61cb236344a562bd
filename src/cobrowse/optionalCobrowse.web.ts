import type {CoBrowseVendor} from './coBrowseVendor';

/** A browser has no such package. */
export const OptionalCobrowse: CoBrowseVendor | undefined = undefined;
