import {useCallback, useRef} from 'react';
import type {View} from 'react-native';
import {useSelector} from 'react-redux';
import {platform} from '../../platform/platform';
import {useIfLandscape} from '../../shell/contexts/landscape';
import {useAgentPresentContext} from '../../shell/contexts/overlays';
import {COBROWSE_TYPE} from '../../state/cobrowse/cobrowseReducer';
import {getCobrowseState} from '../../state/rootState';
import {useMessengerLayout} from '../../ui-foundation/contexts/messengerLayout';
import {useMoveFocus} from '../../ui-foundation/kit/accessible/accessibilityFocus';
import {DraggableMiniView} from '../../ui-foundation/kit/overlays/DraggableMiniView';
import {
  CORNERS,
  DRAGGABLE_VIEW_STATE,
  type DraggableViewState,
  type Edges,
  marginsWithin,
} from '../../ui-foundation/kit/overlays/draggableView';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {useResumeSession} from '../useResumeSession';
import {AgentScreenView} from './AgentScreenView';
import {useAgentPresentAlerts} from './agentScreenAlerts';

const UPRIGHT = {width: 110, height: 190};
const TURNED = {width: 190, height: 110};

const variables = StyleSheet.generateVariables(({metrics, styles}) => ({
  top: metrics.navBarTopPadding,
  bottom: metrics.footerPadding,
  turnedSide: styles.homeScreen.landscapeContainer.horizontalSpacing,
}));

/** The agent's own screen, over everything that the user does in the messenger, or as a small picture beside it. */
export function AgentScreenOverlay() {
  useAgentPresentAlerts();
  useResumeSession(COBROWSE_TYPE.AGENT_PRESENT);
  const {isAgentPresenting, setAgentScreenState} = useAgentPresentContext();
  const {messageId} = useSelector(getCobrowseState);
  const smallSize = useIfLandscape().ifLandscape(TURNED, UPRIGHT);
  const dragBounds = useBounds();
  const minimisedRef = useRef<View>(null);
  const pageRef = useRef<View>(null);

  const moveFocus = useMoveFocus();
  const onStateChange = useCallback(
    (state: DraggableViewState) => {
      setAgentScreenState(state);
      if (state === DRAGGABLE_VIEW_STATE.MINIFIED_VIEW) moveFocus(minimisedRef);
      if (state === DRAGGABLE_VIEW_STATE.EXPANDED_VIEW) moveFocus(pageRef);
    },
    [setAgentScreenState, moveFocus],
  );

  if (!isAgentPresenting) return null;
  return (
    <DraggableMiniView
      // Each session has a view of its own.
      key={messageId}
      dragBounds={dragBounds}
      animationMargins={marginsWithin(dragBounds)}
      childLayout={smallSize}
      snapLocations={CORNERS}
      expandAnimationDuration={100}
      shrinkAnimationDuration={200}
      onDraggableViewStateChange={onStateChange}
      renderComponent={miniView => (
        <AgentScreenView {...miniView} smallSize={smallSize} minimisedRef={minimisedRef} pageRef={pageRef} />
      )}
    />
  );
}

function useBounds(): Edges {
  const {insets} = useMessengerLayout();
  const {ifLandscape} = useIfLandscape();
  const top = 20 + (insets?.top ?? variables.top);
  const bottom = 12 + (insets?.bottom ?? variables.bottom);
  const ofPhone = ifLandscape(variables.turnedSide, 8);
  const left = platform.isIOS ? ofPhone : 8 + (insets?.left ?? 0);
  const right = platform.isIOS ? ofPhone : 8 + (insets?.right ?? 0);
  return {top, left, right, bottom};
}
