/*
 * Hands addresses to React Native's `Linking` and passes its failure on.
 */
import {Linking} from 'react-native';
import type {LinkOpener} from '../services';

export const linkOpener: LinkOpener = {
  open: async url => {
    await Linking.openURL(url);
  },
};
