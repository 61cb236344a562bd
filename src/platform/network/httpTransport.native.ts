/*
 * Sends a request by `XMLHttpRequest` and settles one promise from its events. Any status
 * resolves; errors, timeouts and aborts reject with a `TransportFailure`.
 */
import {type HttpTransport, TransportFailure} from './httpTransportTypes';

/**
 * Splits at the first colon only: "X-Token: a: b" becomes `x-token` with the value "a: b". Lines
 * without a colon are dropped.
 */
const readHeaders = (lines: string | null): Record<string, string> =>
  Object.fromEntries(
    (lines ?? '')
      .split(/\r?\n/)
      .map(line => /^([^:]+):(.*)$/.exec(line))
      .flatMap(found => (found ? [[found[1].toLowerCase(), found[2].trim()]] : [])),
  );

export const httpTransport: HttpTransport = {
  send: ({method, address, headers, body, signal, onProgress, isChatServer}) =>
    new Promise((resolve, reject) => {
      const request = new XMLHttpRequest();
      const abort = () => request.abort();
      request.onload = () =>
        resolve({
          status: request.status,
          headers: readHeaders(request.getAllResponseHeaders()),
          text: request.responseText,
        });
      const fail = () => reject(new TransportFailure(request.responseText));
      request.onerror = fail;
      // An iPhone gives up a dead line by itself.
      request.ontimeout = fail;
      request.onabort = () => reject(new TransportFailure());
      if (onProgress) request.upload.onprogress = onProgress;
      // This comes after every outcome, so a signal shared by many requests doesn't gather
      // listeners.
      request.onloadend = () => signal.removeEventListener('abort', abort);

      request.open(method, address);
      request.withCredentials = isChatServer;
      for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
      // A signal that is already aborted fires no further event, so it must be checked before
      // listening.
      if (signal.aborted) return reject(new TransportFailure());
      signal.addEventListener('abort', abort);
      request.send(body);
    }),
};
