/*
 * Builds a filter action from a server condition, member by member for groups, and searches such a
 * condition for a field. A condition is offered to the field filters first, then treated as an AND
 * or OR group, and otherwise becomes a plain value test. Clearing a group passes the call on to
 * its members.
 */
import type {VisibilityFilter} from '../types';
import {asList} from '../utils/objects';
import {createFieldFilter, type FilterAction, type FilterBuilder, type FilterOptions} from './fieldFilters';
import {FILTER_TYPES, FilterAccessor} from './filterTables';
import {createValueFilter} from './valueFilters';

let builtFilters = 0;

/** Turns a condition as the server sends it into one that can be asked again and again. */
export function createFilterAction(given: VisibilityFilter, options: FilterOptions = {}): FilterAction {
  const {getFilterBuilder = createFilterAction} = options;
  builtFilters++;
  // The copy has a number of its own, so two filters built from equal conditions still differ by
  // id.
  const filter = {...given, values: asList(given.values), id: builtFilters};

  const fieldFilter = createFieldFilter(filter, {...options, getFilterBuilder});
  if (fieldFilter) return fieldFilter;
  if (filter.filterType === FILTER_TYPES.AND || filter.filterType === FILTER_TYPES.OR)
    return createGroup(given, options, getFilterBuilder);
  return {matches: createValueFilter(filter), clear() {}};
}

function createGroup(group: VisibilityFilter, options: FilterOptions, build: FilterBuilder): FilterAction {
  let members = FilterAccessor.getFilters(group).map(member => build(member, options));
  return {
    matches: (values, log) =>
      group.filterType === FILTER_TYPES.AND
        ? members.every(member => member.matches(values, log))
        : members.some(member => member.matches(values, log)),
    clear() {
      for (const member of members) member.clear();
      // A second clear finds no members, so none is cleared twice.
      members = [];
    },
  };
}

/** Whether a rule looks at the field, at whatever depth. */
export function hasFieldNamePresentInFilter(
  filter: VisibilityFilter | null | undefined,
  field: string,
): boolean {
  const ownField = FilterAccessor.getField(filter);
  // A field of its own ends the search here: filters nested below it are not looked at.
  if (ownField) return ownField === field;
  return FilterAccessor.getFilters(filter).some(member => hasFieldNamePresentInFilter(member, field));
}
