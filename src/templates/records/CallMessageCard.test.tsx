// @vitest-environment jsdom
import {cleanup, fireEvent, render, screen} from '@testing-library/react';
import {Provider} from 'react-redux';
import {createStore} from 'redux';
import {afterEach, expect, test, vi} from 'vitest';
import {videoCallLauncher} from '../../calls/videoCallLauncher';
import {rootReducer} from '../../state/rootReducer';
import {appServices, provideAppServices} from '../../sync/appServices';
import {buildGlobalStyles} from '../../ui-foundation/theme/buildGlobalStyles';
import {CallMessageCard} from './CallMessageCard';
import {CALL_STATE_VS_DETAILS_MAP} from './callRecord';

// The card shows its link only when there is a call provider, so without these two overrides there
// might be no "Go" to click.
provideAppServices({
  ...appServices,
  getVideoCallProvider: () => 'ZOOM',
  subscribeToVideoCallProvider: () => () => {},
});
buildGlobalStyles();
afterEach(cleanup);

const text = (defaultMessage: string) => ({id: defaultMessage, defaultMessage});
const call = {callUUID: 'v', conversationId: 'v', audioOnly: true, participantName: 'Anonymous'};

// The ids differ on purpose: joining has to use "v" from the attachment, calling back "c" from the
// card's own conversation. "Anonymous" is expected because the attachment lists no participants.
test.each([
  ['JOIN_CALL', 'showVideoCall', {...call, isCallInProgress: false}],
  ['REJOIN_CALL', 'showVideoCall', {...call, isCallInProgress: true}],
  ['CALL_BACK', 'startOutboundCall', {caseId: 'c', audioOnly: true, params: {}}],
] as const)('the link %s of a call does %s', (actionType, method, params) => {
  // "X" is none of the map's own states, so the real entries stay as they are; each row of the
  // table overwrites the entry of the row before.
  CALL_STATE_VS_DETAILS_MAP.set('X', () => ({
    title: text('Missed Call'),
    description: text('Missed'),
    buttonText: text('Go'),
    actionType,
  }));
  // The mock keeps a real call from being launched. Two rows spy on showVideoCall, so the spy is
  // restored after each run to keep the count at one.
  const launch = vi.spyOn(videoCallLauncher, method).mockReturnValue(undefined);
  render(
    <Provider store={createStore(rootReducer)}>
      <CallMessageCard
        attachment={{audioOnly: true, currentState: {state: 'X'}, videoChatConversationId: 'v'}}
        conversationId="c"
        position="left"
      />
    </Provider>,
  );
  fireEvent.click(screen.getByText('Go'));
  expect(launch).toHaveBeenCalledExactlyOnceWith(params);
  launch.mockRestore();
});
