import {useRef} from 'react';
import {ConversationHeader} from '../../conversation/header/ConversationHeader';
import {ACTION} from '../../core/analytics/actions';
import type {MessageId} from '../../core/records';
import {isPlainRecord} from '../../core/utils/objects';
import {platform} from '../../platform/platform';
import {useAnalyticsEventContext} from '../../shell/contexts/analytics';
import {useIfLandscape} from '../../shell/contexts/landscape';
import {WebPage} from '../../shell/web-page/WebPage';
import {useActions} from '../../state/useActions';
import {conversationActions} from '../../sync/conversations/actionCreators';
import {useOnceGone} from '../../ui-foundation/contexts/hooks';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {RELAY, readPageMessage} from './pageScripts';
import {type SceneProps, useSelfClosing} from './useSelfClosing';
import {landscapeSides, WebPageScene} from './WebPageScene';

interface SurveyPageProps extends SceneProps {
  /** The address of the survey. */
  source: string;
  /** The message that has opened it. */
  messageId?: MessageId;
}

const messages = defineMessages({survey: 'Survey'});

const {surveySubmitted, surveyFailed, surveyCanceled} = conversationActions;
const OUTCOMES = {surveySubmitted, surveyFailed, surveyCanceled};

/** The survey itself says that it has a heading of its own. */
const withoutHint = {accessibilityConfig: {accessibilityHint: ''}};

/** A survey of the brand. The message that has opened it waits for what it reports, or for the user to leave. */
export function SurveyPage({source, messageId, ...scene}: SurveyPageProps) {
  const {formatMessage} = useIntl();
  const {ifLandscape} = useIfLandscape();
  const {trackEvent} = useAnalyticsEventContext();
  const outcomes = useActions(OUTCOMES);
  const close = useSelfClosing(scene);

  // A double tap on "Send" reports twice. Only the first outcome counts, and leaving is one as well.
  const isSettled = useRef(false);
  const settle = (outcome: keyof typeof OUTCOMES): boolean => {
    if (isSettled.current) return false;
    isSettled.current = true;
    outcomes[outcome](messageId);
    return true;
  };
  useOnceGone(() => settle('surveyCanceled'));

  const receive = (text: string) => {
    const {action, payload} = readPageMessage(text);
    if (action !== 'SURVEY_SUBMIT' && action !== 'SURVEY_CANCEL') return;
    const hasFailed = isPlainRecord(payload) && Boolean(payload.error);
    const submission = hasFailed ? 'surveyFailed' : 'surveySubmitted';
    if (!settle(action === 'SURVEY_CANCEL' ? 'surveyCanceled' : submission)) return;
    trackEvent?.({action: ACTION.SURVEY_BACK_PRESSED});
    close();
  };

  return (
    <WebPageScene
      header={<ConversationHeader titleProps={withoutHint} descriptionProps={withoutHint} />}
      contentStyle={platform.isIOS && ifLandscape(landscapeSides.page, undefined)}
    >
      <WebPage
        source={{uri: source}}
        title={formatMessage(messages.survey)}
        startInLoadingState={false}
        injectedJavaScriptBeforeContentLoaded={RELAY}
        injectedJavaScript={RELAY}
        onMessage={receive}
      />
    </WebPageScene>
  );
}
