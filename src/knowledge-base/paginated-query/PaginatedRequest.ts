/*
 * Describes a single page request and works out what follows from it: status flags, updated data
 * and the next page number. The request type steers all three: FLAGS pairs a type with a status,
 * and RULES gives each type its way to join data and to move the page. The class keeps no results;
 * the caller passes in the new and the held data and gets back the outcome. A type without a rule
 * is logged and leaves data and page as they were.
 */
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import {namesOf} from '../../core/utils/names';
import {getUniqueElementsFromArray} from '../../core/utils/objects';
import {ownValue} from '../../state/ownValue';

/**
 * PULL_TO_REFRESH has the same value as REFRESH, so the two share a rule and a flag and can't be
 * told apart later.
 */
export const REQUEST_TYPE = {
  FETCH: 'FETCH',
  REFRESH: 'REFRESH',
  PULL_TO_REFRESH: 'REFRESH',
  LOAD_MORE: 'LOAD_MORE',
  LOAD_PREV: 'LOAD_PREV',
  SILENT_REFRESH: 'SILENT_REFRESH',
} as const;
export const FETCH_STATUS = namesOf('LOADING', 'SUCCESS', 'ERROR', 'UNKNOWN');
export const UPDATE_STRATEGY = namesOf('REPLACE', 'MERGE', 'DEFAULT');
export const FETCH_STRATEGIES = namesOf('FETCH_ONLY', 'CACHE_ONLY', 'BACKGROUND_FETCH');
export const POSITION_TO_ADD = namesOf('TOP', 'BOTTOM');
export const DEFAULT_PAGE_SIZE = 10;

export const getAction = (name: string, suffix: string): string => `${name.toUpperCase()}_${suffix}`;

export type RequestType = (typeof REQUEST_TYPE)[keyof typeof REQUEST_TYPE];
export type FetchStatus = keyof typeof FETCH_STATUS;
type UpdateStrategy = keyof typeof UPDATE_STRATEGY;

export interface PageInfo {
  /** Counted from 0. */
  pageNumber?: number;
  size?: number;
}

/** What each flag tells of. A refresh that has failed shows in none. */
const FLAGS = {
  isLoading: ['FETCH', 'LOADING'],
  isLoadingMore: ['LOAD_MORE', 'LOADING'],
  isLoadingPrevious: ['LOAD_PREV', 'LOADING'],
  isLoadingSilently: ['SILENT_REFRESH', 'LOADING'],
  isRefreshing: ['REFRESH', 'LOADING'],
  isFailed: ['FETCH', 'ERROR'],
  isFailedLoadingMore: ['LOAD_MORE', 'ERROR'],
  isFailedLoadingPrevious: ['LOAD_PREV', 'ERROR'],
} as const satisfies Record<string, readonly [RequestType, FetchStatus]>;

export type QueryFlags = Record<keyof typeof FLAGS, boolean>;

/** A list gives its items, anything else is one item. */
const join = (first: unknown, second: unknown): unknown[] => ([] as unknown[]).concat(first, second);

/**
 * In update, added is what has just come and held is what was there before; the order in which a
 * rule joins them is the order in the list.
 */
interface TypeRule {
  update(added: unknown, held: unknown, strategy: UpdateStrategy): unknown;
  nextPage(pageNumber: number): number;
}

/**
 * The answer replaces what was held, and page 0 is then taken as loaded, so the next one is 1.
 */
const fromStart: TypeRule = {update: added => added, nextPage: () => 1};

const RULES: Readonly<Record<RequestType, TypeRule>> = {
  FETCH: fromStart,
  REFRESH: fromStart,
  SILENT_REFRESH: {
    // MERGE puts the new items before the held ones; any other strategy replaces them. The page
    // number stays, so that paging goes on from where it was.
    update: (added, held, strategy) => (strategy === UPDATE_STRATEGY.MERGE ? join(added, held) : added),
    nextPage: page => page,
  },
  LOAD_MORE: {update: (added, held) => join(held, added), nextPage: page => page + 1},
  LOAD_PREV: {update: (added, held) => join(added, held), nextPage: page => page - 1},
};

interface UpdateOptions {
  unique?: boolean;
  uniqueKeyExtractor?: (item: unknown) => unknown;
  updateStrategy?: UpdateStrategy;
}

interface PaginatedRequestFields {
  requestType?: RequestType;
  cursor?: unknown;
  pageInfo?: PageInfo;
}

/** One request for a page: which flags it raises, and what its answer does to the data and to the place in the list. */
export class PaginatedRequest {
  static readonly FETCH_STATUS = FETCH_STATUS;
  static readonly REQUEST_TYPE = REQUEST_TYPE;
  static readonly DEFAULT_PAGE_SIZE = DEFAULT_PAGE_SIZE;
  static readonly UPDATE_STRATEGY = UPDATE_STRATEGY;

  readonly requestType: RequestType;
  readonly cursor: unknown;
  readonly pageInfo: PageInfo;

  constructor({requestType = REQUEST_TYPE.FETCH, cursor, pageInfo = {}}: PaginatedRequestFields) {
    this.requestType = requestType;
    this.cursor = cursor;
    this.pageInfo = pageInfo;
  }

  /**
   * Raises the flag whose type and status both match: FETCH with LOADING sets isLoading and leaves
   * the others false. SUCCESS and UNKNOWN stand in no pair, so they leave all flags false.
   */
  generateFlags(status: FetchStatus): QueryFlags {
    const flags = Object.entries(FLAGS).map(([flag, [type, at]]) => [
      flag,
      this.requestType === type && status === at,
    ]);
    return Object.fromEntries(flags) as QueryFlags;
  }

  getUpdatedData(added: unknown, held: unknown, options: UpdateOptions = {}): unknown {
    const {unique = false, uniqueKeyExtractor, updateStrategy = UPDATE_STRATEGY.DEFAULT} = options;
    const rule = this.findRule();
    if (!rule) return held;
    const data = rule.update(added, held, updateStrategy);
    // Duplicates are dropped only when unique is set, a key extractor is given and the data is a
    // list; otherwise the data passes as it is.
    return unique && uniqueKeyExtractor && Array.isArray(data)
      ? getUniqueElementsFromArray(data, uniqueKeyExtractor)
      : data;
  }

  /** The page to ask for once this one is there. */
  getUpdatedPageInfo(): PageInfo {
    const rule = this.findRule();
    if (!rule) return this.pageInfo;
    // A missing page number counts as 0, so LOAD_MORE then gives 1, and from page 2 it gives 3;
    // the size is kept.
    return {...this.pageInfo, pageNumber: rule.nextPage(this.pageInfo.pageNumber ?? 0)};
  }

  private findRule(): TypeRule | undefined {
    const rule = ownValue(RULES, this.requestType);
    if (!rule) {
      const types = Object.values(REQUEST_TYPE).join(',');
      Logger.error(LOG_GROUPS.MESSENGER, `[requestType] can only be one of [${types}]`);
    }
    return rule;
  }
}
