/** What carries requests, the first that is there. React Native follows every redirect by itself. */
export const requestAdapters = ['xhr', 'http', 'fetch'];
