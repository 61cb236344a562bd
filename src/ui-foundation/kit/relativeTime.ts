import {defineMessages} from '../intl/formatMessage';
import type {IntlFormatter} from '../intl/types';

const messages = defineMessages({
  now: 'just now',
  minAgo: '{unit}m ago',
  hrAgo: '{unit}h ago',
  dayAgo: '{unit}d ago',
  fullMinAgo: '1 minute ago',
  fullMinsAgo: '{unit} minutes ago',
  fullHrAgo: '1 hour ago',
  fullHrsAgo: '{unit} hours ago',
  fullDayAgo: '1 day ago',
  fullDaysAgo: '{unit} days ago',
});

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

interface RelativeTimeFormatters {
  formatAbsoluteTime: IntlFormatter['formatDate'];
  formatTimeLabel: IntlFormatter['formatMessage'];
}

export interface RelativeTime {
  textLabel: string;
  /** The same in words, for screen readers. */
  accessibilityLabel: string;
}

/** From which distance on a unit counts, the unit, and how many of it at least. */
const STEPS = [
  {below: 90_000, unit: MINUTE, one: true},
  {below: HOUR, unit: MINUTE, one: false},
  {below: 90 * MINUTE, unit: HOUR, one: true},
  {below: DAY, unit: HOUR, one: false},
  {below: 42 * HOUR, unit: DAY, one: true},
  {below: 30 * DAY, unit: DAY, one: false},
];

const LABELS = {
  [MINUTE]: {short: messages.minAgo, single: messages.fullMinAgo, several: messages.fullMinsAgo},
  [HOUR]: {short: messages.hrAgo, single: messages.fullHrAgo, several: messages.fullHrsAgo},
  [DAY]: {short: messages.dayAgo, single: messages.fullDayAgo, several: messages.fullDaysAgo},
};

/** How long ago a time was; its date after 30 days, and nothing after a year. */
export function getFormattedRelativeTime(
  time: number,
  {formatAbsoluteTime, formatTimeLabel}: RelativeTimeFormatters,
): RelativeTime {
  const distance = Math.abs(Date.now() - time);
  if (distance < 45_000) {
    const now = formatTimeLabel(messages.now);
    return {textLabel: now, accessibilityLabel: now};
  }
  const step = STEPS.find(({below}) => distance < below);
  if (step) {
    const {short, single, several} = LABELS[step.unit];
    const unit = step.one ? 1 : Math.round(distance / step.unit);
    return {
      textLabel: formatTimeLabel(short, {unit}),
      accessibilityLabel: formatTimeLabel(unit === 1 ? single : several, {unit}),
    };
  }
  if (distance >= 365 * DAY) return {textLabel: '', accessibilityLabel: ''};
  return {
    textLabel: formatAbsoluteTime(time, 'ddd, D MMM'),
    accessibilityLabel: formatAbsoluteTime(time, 'dddd, MMM D'),
  };
}

type TickListener = (time: number) => void;

const items = new Map<number, {time: number; callback: TickListener}>();
let lastId = 0;
let timer: ReturnType<typeof setInterval> | undefined;

const refresh = () => {
  for (const {time, callback} of [...items.values()]) callback(time);
};

/** Calls everyone who shows a relative time once a minute, from one timer. */
export const timeAgoTicker = {
  /** Calls back at once, and then every minute when the time is near enough to change its label. */
  register(time: number, callback: TickListener): number {
    if (!callback || time == null) throw new Error('Insufficient options');
    lastId += 1;
    if (timeAgoTicker.isIntervalUpdateRequired(time)) {
      items.set(lastId, {time, callback});
      timer ??= setInterval(refresh, MINUTE);
    }
    const id = lastId;
    callback(time);
    return id;
  },
  unregister(id: number): void {
    items.delete(id);
    if (items.size > 0) return;
    clearInterval(timer);
    timer = undefined;
  },
  isIntervalUpdateRequired: (time: number): boolean => Math.abs(Date.now() - time) < 30 * DAY,
};
