/*
 * Shows a guided workflow in a web page and follows it from loading to its end. useWorkflow asks
 * for the address and keeps the stage, which leaves 'loading' once and for good. The page reports
 * through the injected relay: receive turns its loaded event into a stage, and its closed or
 * completed event into closing the scene. A failed address, a page error or the time limit leads
 * to the error screen instead.
 */
import {useEffect, useRef, useState} from 'react';
import {View} from 'react-native';
import {useStore} from 'react-redux';
import {ConversationHeader} from '../../conversation/header/ConversationHeader';
import {ACTION} from '../../core/analytics/actions';
import type {ConversationId} from '../../core/records';
import {to} from '../../core/utils/to';
import {coveredScene} from '../../platform/accessibility/accessibility';
import {useAnalyticsEventContext} from '../../shell/contexts/analytics';
import {useIfLandscape} from '../../shell/contexts/landscape';
import {SomethingWentWrongScreen} from '../../shell/errors/SomethingWentWrongScreen';
import {WebPage} from '../../shell/web-page/WebPage';
import {getCaseNumber} from '../../state/conversations/chatConversation';
import {getChatConversationById} from '../../state/conversations/chatConversationSelectors';
import type {RootState} from '../../state/rootState';
import {getGWUrl} from '../../templates/entities/guidedWorkflow';
import {useApplicationConfig} from '../../ui-foundation/contexts/ApplicationConfigContext';
import {useFormattedDynamicMessage} from '../../ui-foundation/intl/IntlProvider';
import {Loader} from '../../ui-foundation/kit/motion/Loader';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {getJSForTextInput, RELAY, readPageMessage} from './pageScripts';
import {type SceneProps, useSelfClosing} from './useSelfClosing';
import {landscapeSides, WebPageScene} from './WebPageScene';

interface GuidedWorkflowPageProps extends SceneProps {
  gwId: string;
  /** The conversation whose case number the workflow gets. */
  conversationId?: ConversationId;
}

export const GW_ACTIONS = {
  GW_LOADED: '@quillmar/GUIDED_WORKFLOW_LOADED',
  GW_CLOSED: '@quillmar/GUIDED_WORKFLOW_CLOSED',
  GW_COMPLETED: '@quillmar/GUIDED_WORKFLOW_COMPLETED',
} as const;

/**
 * In milliseconds: ten seconds for both fetching the address and loading the page.
 */
const LONGEST_LOADING = 10_000;
const PAGE_SCRIPT = getJSForTextInput(RELAY);

const styles = StyleSheet.generate(({colors}) => ({
  loader: {flex: 1, backgroundColor: colors.backgroundPrimary},
  page: {flex: 1},
  /** Loads behind the loader. */
  outOfSight: {position: 'absolute', width: 0, height: 0, overflow: 'hidden'},
}));

type Stage = 'loading' | 'loaded' | 'failed';

/** The address of the workflow, and how far its page has come. Whatever happens first while it loads decides. */
function useWorkflow({gwId, conversationId}: GuidedWorkflowPageProps) {
  const gwConfig = useApplicationConfig()?.gwConfig;
  const store = useStore<RootState>();
  const [url, setUrl] = useState<string>();
  // Without a config there is nothing to load: it starts as failed, and the effect below sets no
  // timer.
  const [stage, setStage] = useState<Stage>(gwConfig ? 'loading' : 'failed');
  // Compares with the current stage inside the update, so late news changes nothing. A page that
  // reports itself loaded after the time limit stays failed, and the timer running out after
  // loading does no harm.
  const settle = (next: Stage) => setStage(current => (current === 'loading' ? next : current));

  // biome-ignore lint/correctness/useExhaustiveDependencies: a workflow runs as it was begun
  useEffect(() => {
    if (!gwConfig) return;
    const timeout = setTimeout(() => settle('failed'), LONGEST_LOADING);
    // Read once from the store instead of being selected, so a later change of the conversation
    // doesn't restart the workflow.
    const caseNumber = getCaseNumber(getChatConversationById(store.getState(), conversationId));
    // An error and an empty address are treated alike: both fail.
    void to(getGWUrl(gwId, gwConfig, caseNumber)).then(([address]) => {
      if (address) setUrl(address);
      else settle('failed');
    });
    return () => clearTimeout(timeout);
  }, []);
  return {url, stage, settle};
}

/** A guided workflow of the brand. It shows once it is ready, and closes when it ends. */
export function GuidedWorkflowPage(props: GuidedWorkflowPageProps) {
  const {url, stage, settle} = useWorkflow(props);
  const {ifLandscape} = useIfLandscape();
  const {trackEvent} = useAnalyticsEventContext();
  const title = useFormattedDynamicMessage()(
    useApplicationConfig()?.otherConfigs?.conversationScreen?.header ?? {},
    'title',
  );
  const close = useSelfClosing(props);
  const hasEnded = useRef(false);

  const receive = (text: string) => {
    const {eventName} = readPageMessage(text);
    if (eventName === GW_ACTIONS.GW_LOADED) settle('loaded');
    const isEnd = eventName === GW_ACTIONS.GW_CLOSED || eventName === GW_ACTIONS.GW_COMPLETED;
    // A page may report both closed and completed. The ref changes at once, without waiting for a
    // render, so the second report neither tracks nor closes again.
    if (!isEnd || hasEnded.current) return;
    hasEnded.current = true;
    trackEvent?.({action: ACTION.GUIDED_WORKFLOW_BACK_PRESSED});
    close();
  };

  const isLoaded = stage === 'loaded';
  return (
    <WebPageScene header={<ConversationHeader />} contentStyle={ifLandscape(landscapeSides.page, undefined)}>
      {stage === 'failed' && <SomethingWentWrongScreen />}
      {stage === 'loading' && <Loader size={30} backgroundStyle={styles.loader} />}
      {url && stage !== 'failed' && (
        <View style={isLoaded ? styles.page : styles.outOfSight} {...coveredScene(!isLoaded)}>
          <WebPage
            source={{uri: url}}
            title={title}
            startInLoadingState={false}
            setBuiltInZoomControls={false}
            injectedJavaScriptBeforeContentLoaded={RELAY}
            injectedJavaScript={PAGE_SCRIPT}
            onMessage={receive}
            onError={() => settle('failed')}
          />
        </View>
      )}
    </WebPageScene>
  );
}
