/*
 * Holds the known states of a service, and derives from one table both the icon and the translated
 * text of each. A status code is the key to both, so a code either has the two or has neither.
 */
import type {LooseRecord} from '../../core/records';
import type {IconName} from '../../ui-foundation/icons/names';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import type {IntlFormatter} from '../../ui-foundation/intl/types';
import type {ColorName} from '../../ui-foundation/theme/palettes';

/** What the host tells of a service. The texts may name any field: "%%[status] since %%[updatedAt]". */
export interface StatusWidget extends LooseRecord {
  title?: string;
  description?: string;
  /** Any other text is left out. */
  status?: keyof typeof STATUS_CODES | (string & {});
  /**
   * The status card hands it to `new Date`, so a number is read as milliseconds since 1970 and a
   * string is parsed.
   */
  updatedAt?: number | string;
}

const messages = defineMessages({
  systemsOperational: 'All Systems Operational',
  underMaintenance: 'Service Under Maintenance',
  partiallyDegraded: 'Partially Degraded Service',
  degradedSystem: 'Degraded System Service',
  minorOutage: 'Minor System Outage',
  partialOutage: 'Partial System Outage',
  majorOutage: 'Major System Outage',
});

/**
 * The keys are the codes as the host sends them, so renaming one breaks the match. `as const`
 * keeps the names literal, which lets the assignment below check them against the known icons and
 * colours.
 */
const STATUS_CODES = {
  ALL_SYSTEMS_OPERATIONAL: {message: messages.systemsOperational, name: 'tickmark', color: 'green'},
  SERVICE_UNDER_MAINTENANCE: {message: messages.underMaintenance, name: 'tool', color: 'blue'},
  PARTIALLY_DEGRADED_SERVICE: {message: messages.partiallyDegraded, name: 'gears', color: 'yellow'},
  DEGRADED_SYSTEM_SERVICE: {message: messages.degradedSystem, name: 'raise-flag', color: 'yellow'},
  MINOR_SYSTEM_OUTAGE: {message: messages.minorOutage, name: 'remove', color: 'yellow'},
  PARTIAL_SYSTEM_OUTAGE: {message: messages.partialOutage, name: 'triangle-error', color: 'orange'},
  MAJOR_SYSTEM_OUTAGE: {message: messages.majorOutage, name: 'reject', color: 'red'},
} as const;

/** The glyph and the colour of each status. */
export const STATUS_CODE_TO_ICON: Readonly<Record<string, {name: IconName; color: ColorName}>> = STATUS_CODES;

/**
 * Builds a new map at each call, so the texts follow the formatter it is given. With the default
 * texts, MAJOR_SYSTEM_OUTAGE leads to 'Major System Outage'.
 */
export const getStatusCodeToStatusMap = (
  formatMessage: IntlFormatter['formatMessage'],
): Record<string, string> =>
  Object.fromEntries(Object.entries(STATUS_CODES).map(([code, {message}]) => [code, formatMessage(message)]));
