export interface HttpRequest {
  method: string;
  address: string;
  headers: Record<string, string>;
  body?: string | FormData;
  signal: AbortSignal;
  /** Hears that the body goes out, again and again. Browsers don't tell. */
  onProgress?: () => void;
  /**
   * No other server gets the user's cookies: a message could send requests in their name. Where the chat server points
   * elsewhere, it counts as one that doesn't answer; React Native follows it all the same.
   */
  isChatServer: boolean;
}

export interface HttpAnswer {
  status: number;
  /** By lower-case name. */
  headers: Record<string, string>;
  text: string;
}

/** Carries requests. It fails only where no answer comes. */
export interface HttpTransport {
  send(request: HttpRequest): Promise<HttpAnswer>;
}

/** What the device says about a request that found no answer. */
export class TransportFailure extends Error {
  constructor(readonly responseText?: string) {
    super('Network Error');
  }
}
