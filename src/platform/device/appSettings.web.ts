/** Opens this app's page in the device's settings. A browser has none that a page could open. */
export const openAppSettings = async (): Promise<void> => {};

export const openLocationSettings = openAppSettings;
