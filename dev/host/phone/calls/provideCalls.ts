import {zoomPackage} from './zoomPackage';

/** The app chooses through whom its calls run: `?calls=chime`, `?calls=none`, else ZOOM. */
export async function provideCalls(choice: string | null): Promise<void> {
  if (choice === 'none') return;
  const {QLRMessengerClient} = await import('../../../../src/app/client/api');
  QLRMessengerClient.registerVideoCallProviderConfig(
    choice === 'chime' ? {provider: 'AMAZON_CHIME'} : {provider: 'ZOOM', vendor: zoomPackage},
  );
}
