/*
 * Wires calls, co-browsing, speech files, navigation and user services into the layers beneath,
 * which reach them through `appServices` and so need no import of the folders above. It has to run
 * before one of these services is asked for.
 */
import {callRootWorker} from '../../calls/call-state/callWorkers';
import {VideoCallProviderController} from '../../calls/VideoCallProviderController';
import {videoCallLauncher} from '../../calls/videoCallLauncher';
import {CoBrowseManager} from '../../cobrowse/CoBrowseManager';
import {endRunningSession} from '../../cobrowse/workers/endRunningSession';
import {handleCobrowseSessionPostback} from '../../cobrowse/workers/invitationPostback';
import {cobrowseRootWorker} from '../../cobrowse/workers/rootWorker';
import {clearTTSCache, clearTTSCacheForConversation} from '../../media/files/speechFiles';
import {navigationService} from '../../shell/navigation/navigationService';
import {chatUserService} from '../../state/users/chatUserService';
import {provideAppServices} from '../../sync/appServices';
import {LocalisationManager} from '../../ui-foundation/intl/LocalisationManager';

/** Hands the lower folders what they need of the higher ones. */
export function provideServices(): void {
  // Functions are handed over detached from their classes and managers, so they must not rely on
  // `this` being their owner. The launcher is spread first: a name listed after it would win over
  // one of its own.
  provideAppServices({
    ...videoCallLauncher,
    getVideoCallProvider: VideoCallProviderController.getVideoCallProvider,
    subscribeToVideoCallProvider: VideoCallProviderController.subscribe,
    callRootWorker,
    getCoBrowseVendor: CoBrowseManager.getCoBrowseVendor,
    cobrowseRootWorker,
    endCobrowseSession: endRunningSession,
    handleCobrowseSessionPostback,
    navigate: navigationService.navigate,
    isOnTop: navigationService.isOnTop,
    clearTTSCache,
    clearTTSCacheForConversation,
  });
  LocalisationManager.provideUserContextService(chatUserService.updatedUserContextService);
}
