/*
 * Sends a request by `fetch`. Any status is an answer, while a refused redirect, an abort or a
 * network error becomes a `TransportFailure`.
 */
import {type HttpTransport, TransportFailure} from './httpTransportTypes';

export const httpTransport: HttpTransport = {
  async send({address, isChatServer, ...request}) {
    try {
      const response = await fetch(address, {
        ...request,
        redirect: isChatServer ? 'error' : 'follow',
        credentials: isChatServer ? 'same-origin' : 'omit',
      });
      const headers = Object.fromEntries(response.headers.entries());
      // The body is awaited inside the `try`, so a connection lost midway fails alike.
      return {status: response.status, headers, text: await response.text()};
    } catch {
      throw new TransportFailure();
    }
  },
};
