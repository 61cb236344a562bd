import NetInfo from '@react-native-community/netinfo';
import type {Reachability} from '../services';

export const reachability: Reachability = {
  isConnected: async () => (await NetInfo.fetch()).isConnected ?? undefined,
  subscribe: listener => NetInfo.addEventListener(state => listener(state.isConnected ?? undefined)),
};
