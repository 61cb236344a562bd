import {VideoCallProviderController} from '../../calls/VideoCallProviderController';
import {videoCallLauncher} from '../../calls/videoCallLauncher';
import {CoBrowseManager} from '../../cobrowse/CoBrowseManager';
import {clearTTSCache, clearTTSCacheForConversation} from '../../media/files/speechFiles';
import {navigationService} from '../../shell/navigation/navigationService';
import {chatUserService} from '../../state/users/chatUserService';
import {provideAppServices} from '../../sync/appServices';
import {LocalisationManager} from '../../ui-foundation/intl/LocalisationManager';

/** Hands the lower folders what they need of the higher ones. */
export function provideServices(): void {
  provideAppServices({
    ...videoCallLauncher,
    getVideoCallProvider: VideoCallProviderController.getVideoCallProvider,
    subscribeToVideoCallProvider: VideoCallProviderController.subscribe,
    getCoBrowseVendor: CoBrowseManager.getCoBrowseVendor,
    navigate: navigationService.navigate,
    clearTTSCache,
    clearTTSCacheForConversation,
  });
  LocalisationManager.provideUserContextService(chatUserService.updatedUserContextService);
}
