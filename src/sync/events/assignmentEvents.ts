/*
 * Reads the assignment events inside a chat message, updates the conversation in the store and
 * reports new agents to analytics. The store update comes first and waits for nobody; the report
 * runs detached, because it may first have to load the agents it names.
 */
import {all, call, put, race, select, spawn, take} from 'redux-saga/effects';
import {ACTION} from '../../core/analytics/actions';
import type {ChatMessage, ConversationEvent} from '../../core/records';
import {isPresent} from '../../core/utils/objects';
import {NATIVE_ACTION_TYPES, STORE_ACTION_TYPES} from '../../state/actions/types';
import type {RootState} from '../../state/rootState';
import {getUser} from '../../state/users/usersSelectors';
import {conversationActions} from '../conversations/actionCreators';
import {resolveNewUsers} from '../users/resolveUsers';
import {guarded} from '../workers';
import {chatConnectionActions} from './chatConnectionActions';
import {isLatestNews} from './latestNews';
import {isEventSupported} from './supportRules';

/** In milliseconds. The report names the agents, and holds up nobody. */
const WAIT_FOR_AGENTS = 20_000;

function* reportAssignment(message: ChatMessage, {newAgentId, oldAgentId}: ConversationEvent) {
  const {conversationId, creationTime} = message;
  const agents = [oldAgentId, newAgentId].filter(isPresent).map(sender => ({sender, conversationId}));
  // Whichever comes first ends the wait. A cleared store ends the report, so agents of one session
  // are not looked up in the state of the next.
  const [isOver]: unknown[] = yield race([
    take([STORE_ACTION_TYPES.CLEAR_STORE, NATIVE_ACTION_TYPES.CLEAR_STORE_NATIVE]),
    call(resolveNewUsers, agents, WAIT_FOR_AGENTS),
  ]);
  if (isOver) return;

  // Read after the wait, so that users resolved in the meantime are found.
  const {usersMap}: RootState = yield select();
  yield put(
    chatConnectionActions.enqueueAnalyticsEvent({
      _eventType: 'EVENT',
      conversationId,
      additional: {
        currentlyAssignedUser: getUser(usersMap, newAgentId),
        previouslyAssignedUser: oldAgentId && getUser(usersMap, oldAgentId),
        assignmentTime: creationTime,
      },
      action: ACTION.AGENT_ASSIGNED,
    }),
  );
}

function* handleAssignment(message: ChatMessage, event: ConversationEvent) {
  const {newAgentId, oldAgentId, queueId} = event;
  const {conversationId, creationTime} = message;
  // Participants are passed on even from an old event, but the two flags only from the latest.
  // With newAgentId 'a' and no queueId they become agentAssigned true and workQueueAssigned false.
  const isNews = isLatestNews(`assigned ${conversationId}`, creationTime);
  yield put(
    conversationActions.existingConversationsUpdated({
      participants: [oldAgentId, newAgentId].filter(isPresent),
      conversationId,
      ...(isNews && {agentAssigned: Boolean(newAgentId), workQueueAssigned: Boolean(queueId)}),
    }),
  );
  // Spawned, so a slow or failing report neither delays nor breaks the assignment. Cancelling the
  // parent does not reach it either, which is why it watches for the cleared store itself.
  if (newAgentId) yield spawn(guarded(reportAssignment), message, event);
}

/** A message can tell that an agent has come or gone. */
export function* assignmentEventsHandler(message: ChatMessage) {
  const events = (message.messagePayload?.events ?? []).filter(isEventSupported);
  // Each event is guarded by itself. A message without events gives an empty list, and the step
  // ends at once.
  yield all(events.map(event => call(guarded(handleAssignment), message, event)));
}
