/** What carries requests, the first that is there. Of a browser's two only `fetch` can be told not to follow redirects. */
export const requestAdapters = ['fetch', 'xhr', 'http'];
