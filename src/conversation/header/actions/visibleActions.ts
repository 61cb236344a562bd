/*
 * Turns the brand's configuration into the list of actions that the header shows. Actions for the
 * conversation screen and for all screens are joined and narrowed to known types, then filtered by
 * the state of the conversation, given label and icon, and put in order. The finished list is
 * later split between bar and menu. Nothing here reads the store: the caller passes in the state
 * and the way to find a label.
 */
import {CustomizationConfig} from '../../../core/customisation/customizationConfig';
import type {HeaderActionConfig, OtherConfigs} from '../../../core/customisation/schema';
import {joinActions, joinUpfrontTypes, reorderActions} from '../../../shell/header/configuredActions';
import type {HeaderAction} from '../../../shell/header/runAction';
import {
  type ConversationActionType,
  conversationActionTable,
  isConversationAction,
} from './conversationActionTable';

type ConversationActionConfig = HeaderActionConfig & {type: ConversationActionType};

export interface ConversationHeaderAction extends HeaderAction {
  type: ConversationActionType;
}

/**
 * Configured types without a row in the action table are dropped here, so the code after it can
 * look up the table without a check.
 */
export const getConversationActions = (customization: OtherConfigs | undefined): ConversationActionConfig[] =>
  joinActions(
    CustomizationConfig.getActionsToShowByVariant(customization),
    CustomizationConfig.getAllScreenActionsToShowByVariant(customization),
  ).filter((action): action is ConversationActionConfig => isConversationAction(action.type));

/**
 * The types for all screens go in first, the reverse of the order in which the actions are joined
 * above. That is why an upfront CHANGE_LOCALE of all screens stands before an upfront SAVE of the
 * conversation.
 */
export const getUpfrontActions = (customization: OtherConfigs | undefined): string[] =>
  joinUpfrontTypes(
    CustomizationConfig.getAllScreenUpfrontActions(customization),
    CustomizationConfig.getConversationScreenUpfrontActions(customization),
  );

/** What decides which actions make sense at the moment. */
export interface ActionSurroundings {
  isClosed: boolean;
  isNewConversationLocked: boolean;
  isCallInProgress: boolean;
  /**
   * A function, because the answer may rest on the action's own disabledByDefault.
   */
  isOutgoingVideoCallSupported: (action: HeaderActionConfig) => boolean;
  isOutgoingAudioCallSupported: (action: HeaderActionConfig) => boolean;
}

/**
 * CLOSE and NEW_CONVERSATION exclude each other, as one needs an open conversation and the other a
 * closed one. Calls need an open conversation and no call in progress.
 */
function isVisible(action: ConversationActionConfig, now: ActionSurroundings): boolean {
  const canCall = !now.isClosed && !now.isCallInProgress;
  switch (action.type) {
    case 'CLOSE':
      return !now.isClosed;
    case 'NEW_CONVERSATION':
      return now.isClosed && !now.isNewConversationLocked;
    case 'VIDEO_CALL':
      return canCall && now.isOutgoingVideoCallSupported(action);
    case 'AUDIO_CALL':
      return canCall && now.isOutgoingAudioCallSupported(action);
    // DELETE, SAVE and CHANGE_LOCALE do not depend on the surroundings. A new action type also
    // lands here and is shown until it gets a case.
    default:
      return true;
  }
}

/** The list of languages opens in the sheet that the action stands in, so that sheet must stay. */
export const actionAdapter = (action: ConversationHeaderAction): ConversationHeaderAction =>
  action.type === 'CHANGE_LOCALE' ? {...action, submit: false} : action;

/** The actions to offer, in the order in which they are shown. */
export function getVisibleActions(
  customization: OtherConfigs | undefined,
  surroundings: ActionSurroundings,
  getLabel: (action: ConversationActionConfig) => string | undefined,
): ConversationHeaderAction[] {
  const upfrontTypes = getUpfrontActions(customization);
  const visible = getConversationActions(customization)
    .filter(action => isVisible(action, surroundings))
    .map(action => {
      const label = getLabel(action);
      // The configured action is spread first, so the values below replace whatever it brings
      // under the same names; the icon comes from the table.
      return actionAdapter({
        ...action,
        id: action.type,
        label,
        testId: label,
        iconConfig: {name: conversationActionTable[action.type].icon},
        isUpfront: upfrontTypes.includes(action.type),
      });
    });
  return reorderActions(visible, upfrontTypes);
}

/** The actions that stand in the header itself, and those that its menu holds. */
export function splitActions<Action extends {isUpfront?: boolean}>(
  actions: readonly Action[],
  limit: number,
) {
  // Actions beyond the limit fall through to the others, which are found by object identity. With
  // A and B upfront, C not, and a limit of 1, the header gets A and the menu B and C.
  const upfront = actions.filter(({isUpfront}) => isUpfront).slice(0, limit);
  return {upfront, others: actions.filter(action => !upfront.includes(action))};
}
