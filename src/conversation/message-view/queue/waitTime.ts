import type {WaitTimeConfig} from '../../../core/customisation/schema';
import type {QueuePosition} from '../../../core/rest/queries';
import {getDuration, getHours} from '../../../media/duration';
import type {GetFormattedDynamicMessage} from '../../../ui-foundation/intl/IntlProvider';
import type {IntlFormatter} from '../../../ui-foundation/intl/types';

const MINUTE = 60_000;

/** The longer the wait, the more seldom the server is asked again. */
const pollDelays: readonly [wait: number, delay: number][] = [
  [120 * MINUTE, 30 * MINUTE],
  [60 * MINUTE, 10 * MINUTE],
  [30 * MINUTE, 5 * MINUTE],
  [10 * MINUTE, 2 * MINUTE],
];

/** Milliseconds until the server is to be asked again; nothing when there is nothing left to wait for. */
export function getPollDelay({waitTime = 0, queuePosition = 0}: QueuePosition): number | undefined {
  if (!(waitTime > 0 && queuePosition > 0)) return undefined;
  return pollDelays.find(([wait]) => waitTime >= wait)?.[1] ?? MINUTE;
}

type TemplateName = 'noWaitMessage' | 'waitMessage' | 'unavailableMessage';

function chooseTemplate(value: number | undefined, {min, max}: WaitTimeConfig): TemplateName {
  if (value === undefined || min === undefined) return 'unavailableMessage';
  if (value <= min) return 'noWaitMessage';
  return max !== undefined && value < max ? 'waitMessage' : 'unavailableMessage';
}

export interface WaitTimeMessage {
  /** HTML, or empty. */
  waitTimeMessage: string;
  /** It is the user's turn next. */
  showLoader: boolean;
}

/** What the user is told while they wait. Only numbers and our own texts get into the brand's HTML. */
export function getWaitTimeMessage(
  {waitTime, queuePosition}: QueuePosition,
  config: WaitTimeConfig,
  getText: GetFormattedDynamicMessage,
  intl: Pick<IntlFormatter, 'formatMessage'>,
): WaitTimeMessage {
  const value = config.fieldType === 'QUEUE_POSITION' ? queuePosition : waitTime;
  const templateName = chooseTemplate(value, config);
  const showLoader = templateName === 'noWaitMessage';
  const template = getText(config, templateName);
  const [position, wait] = [Number(queuePosition), Number(waitTime)];
  if (!position || !wait || !template) return {waitTimeMessage: '', showLoader};

  const duration = getDuration(wait, intl, {
    smallestUnitToDisplay: getHours(wait) > 0 ? 'MINUTES' : 'SECONDS',
  });
  const waitTimeMessage = template
    .replace('%%[PIQ:w]', () => `<strong>${position}</strong>`)
    .replace('%%[WAIT_TIME:w]', () => `<strong>${duration}</strong>`);
  return {waitTimeMessage, showLoader};
}
