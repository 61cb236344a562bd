import NetInfo, {type NetInfoState} from '@react-native-community/netinfo';
import type {Reachability} from '../services';

/** Android says that it is not connected for as long as it does not know, as right after the start. */
const isOnline = ({type, isConnected}: NetInfoState): boolean | undefined =>
  type === 'unknown' ? undefined : (isConnected ?? undefined);

export const reachability: Reachability = {
  isConnected: async () => isOnline(await NetInfo.fetch()),
  subscribe: listener => NetInfo.addEventListener(state => listener(isOnline(state))),
};
