import {all, call, put, select} from 'redux-saga/effects';
import {ACTION} from '../../core/analytics/actions';
import type {ChatMessage, ConversationEvent} from '../../core/records';
import {isPresent} from '../../core/utils/objects';
import type {RootState} from '../../state/rootState';
import {getUser} from '../../state/users/usersSelectors';
import {conversationActions} from '../conversations/actionCreators';
import {guarded} from '../workers';
import {chatConnectionActions} from './chatConnectionActions';
import {isEventSupported} from './supportRules';

function* handleAssignment({conversationId, creationTime}: ChatMessage, event: ConversationEvent) {
  const {newAgentId, oldAgentId, queueId} = event;
  yield put(
    conversationActions.existingConversationsUpdated({
      participants: [oldAgentId, newAgentId].filter(isPresent),
      conversationId,
      agentAssigned: Boolean(newAgentId),
      workQueueAssigned: Boolean(queueId),
    }),
  );
  if (!newAgentId) return;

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

/** A message can tell that an agent has come or gone. */
export function* assignmentEventsHandler(message: ChatMessage) {
  const events = (message.messagePayload?.events ?? []).filter(isEventSupported);
  yield all(events.map(event => call(guarded(handleAssignment), message, event)));
}
