/*
 * Tests the brand's visibility rules against the counts in the handshake. A rule that matches is
 * one that refuses, so the messenger may start only when none of them does. The answer also names
 * the fields of the refusing rules.
 */
import {ApplicationConfig} from '../../core/config/applicationConfig';
import type {HandshakeDetailsRecord} from '../../core/records';
import {createFilterAction} from '../../core/rules/filterActions';
import {FilterAccessor} from '../../core/rules/filterTables';
import type {ApplicationConfigRecord} from '../../core/types';
import {HandshakeDetails} from '../../state/handshakeDetails';

export interface Visibility {
  canInitialize: boolean;
  /** The fields of the rules that forbid the messenger now. */
  error: string[];
}

/** Whether the brand's rules let the messenger start, with the agents that are there at this moment. */
export function canInitializeApp(
  applicationConfig: ApplicationConfigRecord,
  handshakeDetails: HandshakeDetailsRecord,
): Visibility {
  const filters = FilterAccessor.getFilters(ApplicationConfig.getVisibilityConfigFilter(applicationConfig));
  // A count that is left out must not refuse anyone. Number.MAX_VALUE is never below a limit such
  // as 1, and Number.MIN_VALUE is a tiny positive number, so it reaches no limit of 5 and doesn't
  // equal 0 either.
  const values = {
    AVAILABLE_AGENTS: HandshakeDetails.getNoOfAgentsAvailable(handshakeDetails) ?? Number.MAX_VALUE,
    AGENT_OUT_OF_CAPACITY: HandshakeDetails.getNumberOfPendingCases(handshakeDetails) ?? Number.MIN_VALUE,
    BUSINESS_HOURS: HandshakeDetails.getTimeToAvailability(handshakeDetails),
  };

  const refusing = filters.filter(filter =>
    createFilterAction(filter, {getFilterBuilder: createFilterAction}).matches(values, {logOnFailure: true}),
  );
  return {
    canInitialize: refusing.length === 0,
    error: refusing.flatMap(filter => FilterAccessor.getFilters(filter).map(({field}) => field ?? '')),
  };
}
