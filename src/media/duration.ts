/*
 * Splits milliseconds into hours, minutes and seconds and turns them into worded labels or clock
 * texts; a separate check compares a timestamp's age with a unit of time. The texts share three
 * getters that round down, so an unfinished second or minute is not shown.
 */
import {defineMessages} from '../ui-foundation/intl/formatMessage';
import type {IntlFormatter} from '../ui-foundation/intl/types';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/**
 * Fixed lengths: a year is 365 days, without leap days. The keys are also the units that
 * isRelativelyOld accepts.
 */
const unitLengths = {
  sec: SECOND,
  min: MINUTE,
  hr: HOUR,
  day: DAY,
  week: 7 * DAY,
  yr: 365 * DAY,
} as const;

export type TimeUnit = keyof typeof unitLengths;

export const TIME_LABEL_TYPES = {HOURS: 'HOURS', MINUTES: 'MINUTES', SECONDS: 'SECONDS'} as const;
export type TimeLabelType = keyof typeof TIME_LABEL_TYPES;

const messages = defineMessages({
  hr: '{time} hr',
  hrs: '{time} hrs',
  min: '{time} min',
  mins: '{time} mins',
  sec: '{time} sec',
  secs: '{time} secs',
});

/** Whole hours; a day has no limit. */
export const getHours = (milliseconds: number): number => Math.floor(milliseconds / HOUR);
/** Minutes within the hour. */
export const getMinutes = (milliseconds: number): number => Math.floor(milliseconds / MINUTE) % 60;
/** Seconds within the minute. */
export const getSeconds = (milliseconds: number): number => Math.floor(milliseconds / SECOND) % 60;

/** "1 hr 5 mins". Empty when all that would be shown is 0 but the duration is not. */
export function getDuration(
  milliseconds: number | undefined,
  intl: Partial<Pick<IntlFormatter, 'formatMessage'>> | undefined,
  {smallestUnitToDisplay = 'MINUTES'}: {smallestUnitToDisplay?: TimeLabelType} = {},
): string {
  // The function is called detached from intl, so it must not rely on `this`.
  const format = intl?.formatMessage;
  if (typeof format !== 'function') return '';
  const showsMinutes = smallestUnitToDisplay !== 'HOURS';
  const showsSeconds = smallestUnitToDisplay === 'SECONDS';
  // Undefined, 0 and NaN all end here and read as zero of the smallest unit asked for, such as "0
  // secs".
  if (!milliseconds) {
    const zero = showsSeconds ? messages.secs : showsMinutes ? messages.mins : messages.hrs;
    return format(zero, {time: 0});
  }
  // Pieces that are 0 drop out, even in the middle: 3,605,000 ms down to seconds is 1, 0 and 5,
  // which reads "1 hr 5 secs".
  const pieces = [
    {time: getHours(milliseconds), isShown: true, one: messages.hr, many: messages.hrs},
    {time: getMinutes(milliseconds), isShown: showsMinutes, one: messages.min, many: messages.mins},
    {time: getSeconds(milliseconds), isShown: showsSeconds, one: messages.sec, many: messages.secs},
  ];
  return pieces
    .filter(({time, isShown}) => isShown && time !== 0)
    .map(({time, one, many}) => format(time === 1 ? one : many, {time}))
    .join(' ');
}

/**
 * Pads but never cuts, so 100 hours stay "100".
 */
const twoDigits = (value: number): string => String(value).padStart(2, '0');

/** "01:05", with hours "01:02:05". */
export function getFormattedDurationTime(milliseconds: number): string {
  const hours = getHours(milliseconds);
  const parts = [getMinutes(milliseconds), getSeconds(milliseconds)];
  return (hours > 0 ? [hours, ...parts] : parts).map(twoDigits).join(':');
}

/** A position in a film: "5", "02:05" or "1:02:05". The sign is the caller's business. */
export function timerLabelExtractor(seconds: number, type: string = TIME_LABEL_TYPES.SECONDS): string {
  // For 65.9 seconds this is 65,900 ms, and the SECONDS label is "5", the second within the
  // minute, not 65.
  const milliseconds = Math.abs(seconds) * SECOND;
  if (type === TIME_LABEL_TYPES.SECONDS) return String(getSeconds(milliseconds));
  const clock = `${twoDigits(getMinutes(milliseconds))}:${twoDigits(getSeconds(milliseconds))}`;
  // For 3725 seconds MINUTES drops the hour and gives "02:05", HOURS gives "1:02:05" with the hour
  // unpadded. Any other string is treated like HOURS.
  return type === TIME_LABEL_TYPES.MINUTES ? clock : `${getHours(milliseconds)}:${clock}`;
}

/**
 * The limit itself counts as old: by default a timestamp exactly 86,400,000 ms back gives true,
 * one a millisecond younger false. An unknown unit throws, and so does an inherited name such as
 * toString.
 */
export function isRelativelyOld(timestamp: number, unit: TimeUnit = 'day', count = 1): boolean {
  if (!Object.hasOwn(unitLengths, unit)) throw new Error('Invalid unit type');
  return timestamp <= Date.now() - count * unitLengths[unit];
}
