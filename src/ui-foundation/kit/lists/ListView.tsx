/*
 * Draws rows through React Native's `FlatList` or `SectionList`, chosen by `listType`, behind one
 * set of props. The caller's remaining props are spread first and the shared ones after them, so
 * the shared ones win where both set the same.
 */
import {type ComponentType, type ReactElement, type Ref, useImperativeHandle, useRef} from 'react';
import {FlatList, type FlatListProps, SectionList, type SectionListProps} from 'react-native';

export const ListTypes = {Simple: 'Simple', Sectioned: 'Sectioned'} as const;

export interface ListSection<Item> {
  data: readonly Item[];
  /**
   * Further fields stay on the section and reach `renderSectionHeader` and `renderRow` with it.
   */
  [field: string]: unknown;
}

export interface ListViewHandle<Item> {
  /** The list itself: `scrollToOffset`, `scrollToIndex`. */
  rootRef: FlatList<Item> | SectionList<Item> | null;
}

type SharedProps<Item> = Omit<FlatListProps<Item>, 'data' | 'renderItem' | 'ItemSeparatorComponent'>;

export interface ListViewProps<Item> extends SharedProps<Item> {
  /**
   * Must fit `listType`: sections for `Sectioned`, plain items otherwise. The casts below hide a
   * mismatch from the compiler.
   */
  data: readonly Item[] | readonly ListSection<Item>[];
  /**
   * In a sectioned list the index counts from the start of its section, and a simple list passes
   * no section.
   */
  renderRow: (item: Item, index: number, section?: ListSection<Item>) => ReactElement | null;
  renderRowSeparator?: ComponentType;
  /**
   * Called as a plain function each time the list renders, and its element is handed on. The
   * separator, by contrast, is a component.
   */
  renderFooter?: () => ReactElement | null;
  renderSectionHeader?: (section: ListSection<Item>) => ReactElement | null;
  /** Rows are drawn again when it changes. */
  extraProps?: unknown;
  stickySectionHeadersEnabled?: boolean;
  listType?: (typeof ListTypes)[keyof typeof ListTypes];
  id?: string;
  ref?: Ref<ListViewHandle<Item>>;
}

/** A list of any length that draws only what is near the screen. */
export function ListView<Item>({
  data,
  renderRow,
  renderRowSeparator,
  renderFooter,
  renderSectionHeader,
  extraProps,
  listType = ListTypes.Simple,
  id,
  ref,
  ...props
}: ListViewProps<Item>) {
  // The joined type lets one ref be given to either kind of list.
  const list = useRef<FlatList<Item> & SectionList<Item>>(null);
  // React attaches the inner list's ref before this runs, so `list.current` is already set when
  // the handle is made.
  useImperativeHandle(ref, () => ({rootRef: list.current}), []);
  const shared = {
    ref: list,
    testID: id,
    extraData: extraProps,
    ItemSeparatorComponent: renderRowSeparator,
    ListFooterComponent: renderFooter?.(),
    // Otherwise the first press on a row, while somebody types above the list, only closes the keyboard.
    keyboardShouldPersistTaps: 'handled',
  } as const;
  if (listType === ListTypes.Sectioned) {
    return (
      <SectionList<Item, ListSection<Item>>
        {...(props as Omit<SectionListProps<Item, ListSection<Item>>, 'sections'>)}
        {...shared}
        sections={data as ListSection<Item>[]}
        renderItem={({item, index, section}) => renderRow(item, index, section)}
        renderSectionHeader={renderSectionHeader && (({section}) => renderSectionHeader(section))}
      />
    );
  }
  return (
    <FlatList<Item>
      {...props}
      {...shared}
      data={data as Item[]}
      renderItem={({item, index}) => renderRow(item, index)}
    />
  );
}
