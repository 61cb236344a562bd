/*
 * Renders the record of a call in the chat: an icon on a disc, a title, a description and, where
 * it applies, a link. The name of the current state is the key to everything: one lookup gives the
 * texts and the link, another the icon and its colour. A record without a state renders nothing,
 * and one with an unknown state keeps just the bare disc. The link hands over to
 * videoCallLauncher, which either opens this call or starts a new one.
 */
import {memo} from 'react';
import {View} from 'react-native';
import {useSelector} from 'react-redux';
import {videoCallLauncher} from '../../calls/videoCallLauncher';
import {ACTION} from '../../core/analytics/actions';
import type {ConversationId} from '../../core/records';
import type {TemplateProps} from '../../shell/attachments/attachmentViews';
import {useTrackAnalyticsEvent} from '../../shell/contexts/globalAnalytics';
import {useCallProvider, useIsCallInProgress} from '../../shell/contexts/overlays';
import type {RootState} from '../../state/rootState';
import {getChatUserId} from '../../state/users/usersSelectors';
import {UNSPOKEN} from '../../ui-foundation/a11y/settings';
import {Icon} from '../../ui-foundation/icons/Icon';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {AnimatedRings} from '../../ui-foundation/kit/motion/AnimatedRings';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {withOpacity} from '../../ui-foundation/theme/colors';
import {
  CALL_ACTION_TYPES,
  CALL_STATE_VS_DETAILS_MAP,
  type CallDetails,
  type CallRecord,
  getCreatorName,
  getCustomerName,
  getIconStyles,
  getStartTime,
} from './callRecord';
import {recordMessages, useRecordTimes} from './recordTimes';

interface CallFields extends CallRecord {
  /** The user's id in the call. */
  currentParticipantId?: string;
  /**
   * Names the call itself when the link opens it. The conversationId prop of the card is another
   * thing: it becomes the caseId of a call back.
   */
  videoChatConversationId?: string;
}

const messages = defineMessages({defaultParticipantName: 'Anonymous'});

const DISC = 36;
const ICON = 20;

const styles = StyleSheet.generate(({colors, on, textTypes}) => ({
  row: {flexDirection: 'row', alignItems: 'center', padding: 16},
  disc: {
    width: DISC,
    height: DISC,
    borderRadius: DISC / 2,
    marginEnd: 16,
    alignItems: 'center',
    justifyContent: 'center',
  },
  texts: {flexShrink: 1},
  title: {...textTypes.body_light, color: on.sheet(colors.textPrimary), marginBottom: 4},
  line: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center'},
  description: {...textTypes.body_XS_light, flexShrink: 1, color: on.sheet(colors.textSecondary)},
  link: {paddingVertical: 4, paddingEnd: 6},
  linkText: {...textTypes.body_XS_light, color: on.sheet(colors.buttonTint)},
}));

/**
 * The palette is kept whole because StateIcon picks the colour of its disc by name while
 * rendering.
 */
const variables = StyleSheet.generateVariables(({colors}) => ({
  colors,
  rings: [0.6, 0.5, 0.4].map(opacity => withOpacity(colors.qlr_clr_green, opacity)),
}));

/** Tells what has become of a call, and leads whoever was cut off back into it. */
export const CallMessageCard = memo(function CallMessageCard({
  attachment: call,
  conversationId,
}: TemplateProps<CallFields>) {
  const {currentState, participantInfoList} = call;
  const {formatMessage} = useIntl();
  const {formatTime, formatLength} = useRecordTimes();
  const chatUserId = useSelector(({usersMap}: RootState) => getChatUserId(usersMap));
  const isCallRunning = useIsCallInProgress();
  const hasProvider = Boolean(useCallProvider());
  // Stands below the hooks, since React needs them to run in the same order on every render.
  if (!currentState?.state) return null;

  // This id decides whether a ringing call reads as incoming or outgoing, and whether the viewer
  // is offered the way back in.
  const currentParticipantId = call.currentParticipantId || chatUserId;
  // An entry is a function because its texts depend on the viewer and on audioOnly. The resolved
  // id comes after the spread, so that it replaces the one in the record.
  const details = CALL_STATE_VS_DETAILS_MAP.get(currentState.state)?.({...call, currentParticipantId});
  // Needs a text, a provider and no other call running. A ringing call has an action but no text,
  // so it gets no link.
  const hasLink = Boolean(details?.buttonText) && hasProvider && !isCallRunning;
  const time = formatTime(currentState.createdTime);
  // One set of values serves both title and description; each message takes the placeholders it
  // has. The duration runs from the connected state among the previous ones to the current state:
  // connected at 1000 and ended at 61000, it spans 60000 milliseconds.
  const values = {
    time,
    name: getCustomerName(participantInfoList),
    duration: formatLength(getStartTime(call), currentState.createdTime),
  };
  // The record of an ended call gets the time put before its length below. That case is recognised
  // by comparing descriptor objects, so the map must hold the very object from recordMessages, not
  // a copy with the same text.
  const description = details && formatMessage(details.description, values);
  return (
    <View style={styles.row}>
      <StateIcon {...getIconStyles(call.audioOnly, currentState)} />
      {details && (
        <View style={styles.texts}>
          <Accessibility.Text style={styles.title}>{formatMessage(details.title, values)}</Accessibility.Text>
          <View style={styles.line}>
            <Accessibility.Text style={styles.description}>
              {details.description === recordMessages.callLasted ? `${time} • ${description}` : description}
              {hasLink && '\u00a0• '}
            </Accessibility.Text>
            {hasLink && <CallLink {...details} call={call} caseId={conversationId} />}
          </View>
        </View>
      )}
    </View>
  );
});

/**
 * For an unknown state the props are empty: there is then no icon, no colour and no rings. The
 * disc is left out of speech.
 */
function StateIcon({name, stateIndicatorColor, isRinging}: ReturnType<typeof getIconStyles>) {
  const icon = name && <Icon name={name} size={ICON} color={variables.colors.white} />;
  return (
    <Accessibility.View
      style={[styles.disc, stateIndicatorColor && {backgroundColor: variables.colors[stateIndicatorColor]}]}
      accessibilityConfig={UNSPOKEN}
    >
      {isRinging ? (
        <AnimatedRings colors={variables.rings} minSize={35} maxSize={50}>
          {icon}
        </AnimatedRings>
      ) : (
        icon
      )}
    </Accessibility.View>
  );
}

interface CallLinkProps extends Pick<CallDetails, 'actionType' | 'buttonText'> {
  call: CallFields;
  /** The conversation that the message stands in. */
  caseId?: ConversationId;
}

function CallLink({actionType, buttonText, call, caseId}: CallLinkProps) {
  const {audioOnly, participantInfoList, videoChatConversationId: id} = call;
  const {formatMessage} = useIntl();
  const trackEvent = useTrackAnalyticsEvent();
  const onPress = () => {
    // Calling back starts a new call from the conversation the card stands in, and returns before
    // the event below is tracked. Every other action opens the existing call.
    if (actionType === CALL_ACTION_TYPES.CALL_BACK) {
      videoCallLauncher.startOutboundCall({caseId, audioOnly: Boolean(audioOnly), params: {}});
      return;
    }
    // Joining and rejoining differ just in isCallInProgress. The one id serves as both callUUID
    // and conversationId.
    videoCallLauncher.showVideoCall({
      audioOnly,
      isCallInProgress: actionType === CALL_ACTION_TYPES.REJOIN_CALL,
      callUUID: id,
      conversationId: id,
      participantName: getCreatorName(participantInfoList) || formatMessage(messages.defaultParticipantName),
    });
    // An audioOnly that is missing counts as video here.
    trackEvent({action: ACTION[`${audioOnly ? 'AUDIO' : 'VIDEO'}_CALL_JOIN_BACK_CTA_CLICKED`]});
  };
  return (
    <Accessibility.Button style={styles.link} hitSlop={10} onPress={onPress}>
      <Accessibility.Text style={styles.linkText}>
        {buttonText && formatMessage(buttonText)}
      </Accessibility.Text>
    </Accessibility.Button>
  );
}
