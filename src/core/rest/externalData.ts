import {restClient} from './restClient';

/** Gets a file from an absolute address, for example a brand's own table of texts. */
export async function getExternalDataFromUrl(url: string): Promise<unknown> {
  const response = await restClient.get(url);
  return response.data;
}
