import {forgetStoredFiles} from '../../core/files/downloadedMedia';
import {platform} from '../../platform/platform';
import {NetworkImage} from '../../ui-foundation/kit/images/NetworkImage';
import {hasMediaStore} from './downloads';
import {clearTTSCache} from './speechFiles';

/**
 * Pictures, documents and recordings go with the user whose they are. Older Androids have one folder of downloads for the
 * messenger and the user's own copies: there the files stay, and only the messenger knows them no more.
 */
export async function forgetFiles(): Promise<void> {
  await Promise.all([
    NetworkImage.getCacheProvider()?.clearCache?.(),
    forgetStoredFiles({areDeleted: platform.isIOS || hasMediaStore()}),
    clearTTSCache(),
  ]);
}
