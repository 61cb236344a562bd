/** The application that the brand's apps and the server both know. */
export const APP_ID = 'hazel-and-reed';
