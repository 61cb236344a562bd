type ResponseCallback = (
  status: number,
  timeout: number,
  response: unknown,
  responseURL: string,
  responseType: string,
  request: XMLHttpRequest,
) => void;

let callback: ResponseCallback | undefined;
let isEnabled = false;
let isInstalled = false;

function install(): void {
  isInstalled = true;
  const {send} = XMLHttpRequest.prototype;
  XMLHttpRequest.prototype.send = function (this: XMLHttpRequest, ...args) {
    if (isEnabled) this.addEventListener('loadend', () => report(this));
    send.apply(this, args);
  };
}

function report(request: XMLHttpRequest): void {
  if (!isEnabled) return;
  const {status, timeout, response, responseURL, responseType} = request;
  callback?.(status, timeout, response, responseURL, responseType, request);
}

/** Sees every HTTP response of the app, whoever asked for it. */
export const NetworkInterceptor = {
  setResponseCallback(newCallback: ResponseCallback): void {
    callback = newCallback;
  },
  enableInterception(): void {
    if (!isInstalled && typeof XMLHttpRequest !== 'undefined') install();
    isEnabled = true;
  },
  disableInterception(): void {
    isEnabled = false;
  },
  isInterceptorEnabled: (): boolean => isEnabled,
};
