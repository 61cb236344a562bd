import type {QLRMessengerClient} from '../../../../src/app/client/api';
import {zoomPackage} from './zoomPackage';

/** The app chooses through whom its calls run: `?calls=chime`, `?calls=none`, else ZOOM. */
export function provideCalls(client: typeof QLRMessengerClient, choice: string | null): void {
  if (choice === 'none') return;
  client.registerVideoCallProviderConfig(
    choice === 'chime' ? {provider: 'AMAZON_CHIME'} : {provider: 'ZOOM', vendor: zoomPackage},
  );
}
