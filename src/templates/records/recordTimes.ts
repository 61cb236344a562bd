import {CustomizationConfig} from '../../core/customisation/customizationConfig';
import {getDuration, getHours, getMinutes} from '../../media/duration';
import {useOtherConfigs} from '../../ui-foundation/contexts/ApplicationConfigContext';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';

const SECOND = 1000;

export const recordMessages = defineMessages({callLasted: 'Lasted {duration}'});

/** What the records of calls and of co-browsing say of time. */
export function useRecordTimes() {
  const intl = useIntl();
  const isHour12 = CustomizationConfig.hour12Enabled(useOtherConfigs());
  return {
    /** The time of day. */
    formatTime: (time: number | undefined): string =>
      time === undefined ? '' : intl.formatDate(time, isHour12 ? 'h:mm A' : 'HH:mm'),

    /** From one minute on without the seconds; 0 where the beginning is not known. */
    formatLength(start: number | undefined, end: number | undefined): string {
      const length = start && end ? Math.max(0, end - start) : 0;
      const isShort = getHours(length) === 0 && getMinutes(length) === 0;
      return getDuration(length - (length % SECOND), intl, {
        smallestUnitToDisplay: isShort ? 'SECONDS' : 'MINUTES',
      });
    },
  };
}
