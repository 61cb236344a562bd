/** What we use of the co-browse package that an app may ship. */
export interface CoBrowseIO {
  api: string;
  start(): void;
  stop(): void;
}

export interface CoBrowseVendor {
  default?: CoBrowseIO;
}
