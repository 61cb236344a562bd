/*
 * Holds the vocabulary of the rules: the names of the filter types, the keys of the values that
 * fields are matched against, and readers for the parts of a filter. The readers also take a
 * missing filter, so callers can pass on what they were given without checking it first.
 */
import type {VisibilityFilter} from '../types';
import {namesOf} from '../utils/names';
import {recordsIn} from '../utils/objects';

/**
 * The value tests are keyed by these names. AND and OR have no test there, because
 * createFilterAction turns them into groups before it gets that far.
 */
export const FILTER_TYPES = namesOf(
  'AND',
  'OR',
  'LT',
  'LTE',
  'GT',
  'GTE',
  'EQUALS',
  'NOT_EQUALS',
  'REGEX',
  'IN',
  'CONTAINS',
  'NIN',
  'EXISTS',
  'MISSING',
);

/** The keys under which values are looked up. They are flat: a dot is part of the key. */
export const FILTER_FIELDS = {
  TOTAL_TIME_SPENT: 'browsingSession.timeSpentOnSite',
  ACTIVE_TIME_SPENT: 'browsingSession.timeFocusedOnSite',
  INACTIVE_TIME_SPENT: '',
  HORIZONTAL_PAGE_SCROLL_DEPTH: 'browsingSession.horizontalPageScrollDepth',
  VERTICAL_PAGE_SCROLL_DEPTH: 'browsingSession.verticalPageScrollDepth',
  TIME_SPENT_ON_SESSION: 'browsingSession.timeSpentOnSession',
  CURRENT_URL: 'browsingSession.currentURL',
  PAGE_REFERRER: 'browsingSession.pageReferrer',
  DEVICE_TYPE: 'userInfo.deviceType',
  USER_AGENT: 'userInfo.userAgent',
  USER_IP_DETAILS_COUNTRY: 'userIPDetails.countryLong',
  USER_IP_DETAILS_CITY: 'userIPDetails.city',
  USER_IP_DETAILS_REGION: 'userIPDetails.region',
  INTERCEPT_ENGAGED_IN_SESSION_KEY: 'intercept.engaged.in.session.key',
  INTERCEPT_CLOSED_IN_SESSION_KEY: 'intercept.closed.in.session.key',
  DEPENDENT_DURATION_KEY: 'dependant.duration.key',
  BUSINESS_HOURS: 'BUSINESS_HOURS',
  AVAILABLE_AGENTS: 'AVAILABLE_AGENTS',
  AGENT_OUT_OF_CAPACITY: 'AGENT_OUT_OF_CAPACITY',
  IS_CONVERSATION_OPEN: 'IS_CONVERSATION_OPEN',
  NUM_SNOOZE_ALLOWED: 'NUM_SNOOZE_ALLOWED',
  PROFILE_CUSTOM_FIELD: 'PROFILE_CUSTOM_FIELD',
} as const;

type Filter = VisibilityFilter | null | undefined;

/**
 * The plain readers give undefined for a missing filter, while getFilters gives a list in that
 * case too, so that its callers can use map or some on it at once.
 */
export const FilterAccessor = {
  getField: (filter: Filter) => filter?.field,
  getValues: (filter: Filter) => filter?.values,
  getFilterType: (filter: Filter) => filter?.filterType,
  /** Whatever the server sends in place of a list or a rule is none. */
  getFilters: (filter: Filter): VisibilityFilter[] => recordsIn(filter?.filters),
  getDetails: (filter: Filter) => filter?.details,
  getId: (filter: Filter) => filter?.id,
};
