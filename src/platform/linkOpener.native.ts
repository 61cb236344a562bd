/*
 * Passes addresses to React Native's `Linking`; a failed opening rejects `open`.
 */
import {Linking} from 'react-native';
import type {LinkOpener} from './services';

export const linkOpener: LinkOpener = {
  canOpen: url => Linking.canOpenURL(url),
  open: async url => {
    await Linking.openURL(url);
  },
};
