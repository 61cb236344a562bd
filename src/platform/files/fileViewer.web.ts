import {browserAddress, browserFiles, saveToDownloads} from '../providers/browserFiles';
import {withoutFileScheme} from './filePath';

/** What a browser shows by itself and without running anything that the file brings along. */
const SHOWN = /^(application\/pdf|text\/plain|image\/(?!svg)|audio\/|video\/)/;

/** The user's own file, which they have only just picked, has an address of the browser's. */
const readContent = async (url: string): Promise<Blob | undefined> =>
  url.startsWith('blob:') ? (await fetch(url)).blob() : (await browserFiles()).read(withoutFileScheme(url));

/** Shows a local file in one of the device's apps. Fails when none can show it. */
export async function openFile(url: string): Promise<void> {
  const content = await readContent(url);
  if (content && SHOWN.test(content.type)) window.open(await browserAddress(url), '_blank', 'noopener');
  else await saveToDownloads(url);
}
