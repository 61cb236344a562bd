/*
 * Sends requests with `fetch` and reads the whole answer as text; a rejection on the way, even a
 * refused redirect, becomes a `TransportFailure`.
 */
import {type HttpTransport, TransportFailure} from './httpTransportTypes';

export const httpTransport: HttpTransport = {
  async send({address, staysWithServer, ...request}) {
    try {
      const response = await fetch(address, {...request, redirect: staysWithServer ? 'error' : 'follow'});
      const headers = Object.fromEntries(response.headers.entries());
      return {status: response.status, headers, text: await response.text()};
    } catch {
      throw new TransportFailure();
    }
  },
};
