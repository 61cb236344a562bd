import type {LinkOpener} from './services';

export const linkOpener: LinkOpener = {
  async open(url) {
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
