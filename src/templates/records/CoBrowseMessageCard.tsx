/*
 * Renders the record of a co-browse session: an icon, a title and a line on when it happened or
 * how long it took. The current status picks a row of one table, which supplies both texts and the
 * colour of the icon. Times come from the current state, while the length also needs the earlier
 * state in which the session started. Without a current state nothing is rendered; with an unknown
 * status just the icon is left.
 */
import {View} from 'react-native';
import type {TemplateProps} from '../../shell/attachments/attachmentViews';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {Icon} from '../../ui-foundation/icons/Icon';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import type {MessageDescriptor} from '../../ui-foundation/intl/types';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {recordMessages, useRecordTimes} from './recordTimes';

interface StateRecord {
  status?: string;
  /** Milliseconds since the epoch. */
  createdTime?: number;
}

interface SessionRecord {
  currentState?: StateRecord;
  previousStates?: readonly StateRecord[];
}

const messages = defineMessages({
  requestingCoBrowsing: 'Requesting Co-browsing…',
  startedAt: 'Started at {time}',
  ongoingCoBrowsing: 'Ongoing Co-browsing',
  joinedAt: 'Joined at {time}',
  endedCoBrowsing: 'Co-browsing ended',
  failedCoBrowsing: 'Co-browsing failed',
  failedAt: 'Failed at {time}',
});

interface StateDetails {
  title: MessageDescriptor;
  /** Says when it was, or how long it took. */
  description: MessageDescriptor;
  color: string;
}

const GREY = 'rgb(160,160,167)';
/**
 * Used both as a key of the table and to find the start of the session among the earlier states,
 * so the two can't drift apart.
 */
const STARTED = 'COBROWSING_STARTED';

/**
 * The key type admits undefined so that a missing status can be looked up as it is; it finds no
 * row, just like an unknown one.
 */
const detailsByStatus = new Map<string | undefined, StateDetails>([
  [
    'COBROWSING_OFFER_ACCEPTED',
    {title: messages.requestingCoBrowsing, description: messages.startedAt, color: GREY},
  ],
  [STARTED, {title: messages.ongoingCoBrowsing, description: messages.joinedAt, color: 'rgb(54,120,79)'}],
  [
    'COBROWSING_ENDED',
    {title: messages.endedCoBrowsing, description: recordMessages.callLasted, color: GREY},
  ],
  [
    'COBROWSING_FAILED',
    {title: messages.failedCoBrowsing, description: messages.failedAt, color: 'rgb(202, 45,78)'},
  ],
]);

/**
 * Gives the card's title without rendering the card, from the same table, so the two agree. The
 * result is undefined when the state is missing or its status has no row.
 */
export const getSessionTitle = ({currentState}: SessionRecord): MessageDescriptor | undefined =>
  detailsByStatus.get(currentState?.status)?.title;

const ICON_SIZE = 36;

const styles = StyleSheet.generate(({colors, on, textTypes}) => ({
  row: {flexDirection: 'row', alignItems: 'center', flexShrink: 1, padding: 12},
  icon: {marginEnd: 12},
  texts: {flexShrink: 1},
  title: {...textTypes.body_S_bold, color: on.sheet(colors.textPrimary)},
  description: {...textTypes.subheadline_S_light, color: on.sheet(colors.textSecondary), marginTop: 2},
}));

/** Tells how far a co-browse session has got. */
export function CoBrowseMessageCard({attachment}: TemplateProps<SessionRecord>) {
  const {currentState, previousStates = []} = attachment;
  const {formatMessage} = useIntl();
  const {formatTime, formatLength} = useRecordTimes();
  // Has to follow the hooks above, which React expects in the same order on every render.
  if (!currentState) return null;

  const {status, createdTime} = currentState;
  const details = detailsByStatus.get(status);
  // The first started state in the list counts. Started at 10000 and ended at 130000, the session
  // lasted 120000 milliseconds. Without such a state this is undefined, which doesn't matter to
  // the descriptions that show just {time}.
  const begun = previousStates.find(state => state.status === STARTED)?.createdTime;
  return (
    <View style={styles.row}>
      <Accessibility.View
        style={styles.icon}
        accessibilityConfig={{
          accessible: true,
          accessibilityLabel: formatMessage(A11Y_MESSAGES.ally_coBrowseGraphic),
        }}
      >
        <Icon name="solidcobrowsingcircle" size={ICON_SIZE} color={details?.color} />
      </Accessibility.View>
      {details && (
        <View style={styles.texts}>
          <Accessibility.Text style={styles.title}>{formatMessage(details.title)}</Accessibility.Text>
          <Accessibility.Text style={styles.description}>
            {formatMessage(details.description, {
              time: formatTime(createdTime),
              duration: formatLength(begun, createdTime),
            })}
          </Accessibility.Text>
        </View>
      )}
    </View>
  );
}
