import type {LooseRecord} from '../../core/records';
import {getUniqueElementsFromArray} from '../../core/utils/objects';

interface LoadedPages<Page, Item> {
  /** One page, or all that have been loaded, in their order. */
  data: Page | readonly Page[];
  /** Where a page has its items. */
  listField: keyof Page;
  keyExtractor: (item: Item) => unknown;
}

/** All pages as one: the last one with the items of them all. */
export function mergeResult<Page extends LooseRecord, Item>({
  data,
  listField,
  keyExtractor,
}: LoadedPages<Page, Item>): Page {
  if (!Array.isArray(data)) return data as Page;
  const items = (data as Page[]).flatMap(page => (page[listField] as Item[] | undefined) ?? []);
  return {...data.at(-1), [listField]: getUniqueElementsFromArray(items, keyExtractor)};
}
