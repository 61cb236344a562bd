/*
 * Shows the agent's screen while the context says that an agent is presenting, and renders nothing
 * otherwise. Its hooks for alerts and for resuming a session run in both cases. ScreenOverlay does
 * the sizing and placing and hands its state and animations to AgentScreenView through
 * renderComponent.
 */
import {useRef} from 'react';
import type {View} from 'react-native';
import {useSelector} from 'react-redux';
import {platform} from '../../platform/platform';
import {useIfLandscape} from '../../shell/contexts/landscape';
import {useAgentPresentContext} from '../../shell/contexts/overlays';
import {ScreenOverlay} from '../../shell/overlays/ScreenOverlay';
import {COBROWSE_TYPE} from '../../state/cobrowse/cobrowseReducer';
import {getCobrowseState} from '../../state/rootState';
import {useMessengerLayout} from '../../ui-foundation/contexts/messengerLayout';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {useResumeSession} from '../useResumeSession';
import {AgentScreenView} from './AgentScreenView';
import {useAgentPresentAlerts} from './agentScreenAlerts';

const UPRIGHT = {width: 110, height: 190};
const TURNED = {width: 190, height: 110};

const variables = StyleSheet.generateVariables(({styles}) => ({
  turnedSide: styles.homeScreen.landscapeContainer.horizontalSpacing,
}));

/** The agent's own screen, over everything that the user does in the messenger, or as a small picture beside it. */
export function AgentScreenOverlay() {
  // These hooks must stay above the early return: the alert about an ended session is due just
  // when the screen may already be gone.
  useAgentPresentAlerts();
  useResumeSession(COBROWSE_TYPE.AGENT_PRESENT);
  const {isAgentPresenting, setAgentScreenState} = useAgentPresentContext();
  const {messageId} = useSelector(getCobrowseState);
  const smallSize = useIfLandscape().ifLandscape(TURNED, UPRIGHT);
  const sides = useSides();
  // Both refs are shared: AgentScreenView attaches them to its expand button and its page, and
  // ScreenOverlay gets the same two.
  const minimisedRef = useRef<View>(null);
  const pageRef = useRef<View>(null);

  if (!isAgentPresenting) return null;
  return (
    <ScreenOverlay
      // Each session has a view of its own.
      key={messageId}
      size={smallSize}
      sides={sides}
      onStateChange={setAgentScreenState}
      minimisedRef={minimisedRef}
      expandedRef={pageRef}
      renderComponent={miniView => (
        <AgentScreenView {...miniView} smallSize={smallSize} minimisedRef={minimisedRef} pageRef={pageRef} />
      )}
    />
  );
}

/**
 * Gives the small view's side margins. On iOS both are 8 upright and turnedSide in landscape;
 * elsewhere each is 8 plus its own inset, so a left inset of 24 gives 32, and a missing inset
 * counts as 0.
 */
function useSides() {
  const {insets} = useMessengerLayout();
  const ofPhone = useIfLandscape().ifLandscape(variables.turnedSide, 8);
  const left = platform.isIOS ? ofPhone : 8 + (insets?.left ?? 0);
  const right = platform.isIOS ? ofPhone : 8 + (insets?.right ?? 0);
  return {left, right};
}
