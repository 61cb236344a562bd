import type {LinkOpener} from '../services';
import {webSettings} from '../webSettings';

export const linkOpener: LinkOpener = {
  async open(url) {
    const [scheme = ''] = url.split(':');
    if (webSettings.get().missingApps.includes(scheme)) throw new Error(`No app opens ${scheme}:`);
    if (/^https?:/i.test(url)) {
      globalThis.window?.open(url, '_blank', 'noopener,noreferrer');
      return;
    }
    // "tel:", "mailto:" and app links leave the page where it is.
    const link = document.createElement('a');
    link.href = url;
    link.click();
  },
};
