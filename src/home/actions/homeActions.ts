/*
 * Works out the header actions of the home screen from the brand's configuration and the present
 * state of the conversations and the user. The configured actions of home and of all screens are
 * joined, cut down to the types that home knows, and then to those that make sense now. What
 * remains is filled up with texts and icons from the action table and put in order with the
 * upfront types. No state is kept, so the same input gives the same menu.
 */
import {CustomizationConfig} from '../../core/customisation/customizationConfig';
import type {HeaderActionConfig, OtherConfigs} from '../../core/customisation/schema';
import {joinActions, joinUpfrontTypes, reorderActions} from '../../shell/header/configuredActions';
import type {HeaderAction} from '../../shell/header/runAction';
import type {MessageDescriptor} from '../../ui-foundation/intl/types';
import {type HomeActionType, homeActionTable, isHomeAction} from './homeActionTable';

type HomeActionConfig = HeaderActionConfig & {type: HomeActionType};

export interface HomeHeaderAction extends HeaderAction {
  type: HomeActionType;
}

/**
 * The guard runs before anything reads the action table, so later lookups by type cannot miss.
 */
const getHomeActions = (customization: OtherConfigs | undefined): HomeActionConfig[] =>
  joinActions(
    CustomizationConfig.getHomeScreenActionsToShowByVariant(customization),
    CustomizationConfig.getAllScreenActionsToShowByVariant(customization),
  ).filter((action): action is HomeActionConfig => isHomeAction(action.type));

const getUpfrontActions = (customization: OtherConfigs | undefined): string[] =>
  joinUpfrontTypes(
    CustomizationConfig.getAllScreenUpfrontActions(customization),
    CustomizationConfig.getHomeScreenUpfrontActions(customization),
  );

/** What decides which actions make sense at the moment. */
export interface HomeSurroundings {
  hasConversations: boolean;
  areAllClosed: boolean;
  /** The host has signed the user in, so only the host can end the session. */
  isPreAuthenticated: boolean;
}

/**
 * Without conversations only CHANGE_LOCALE is left. There is no default case, so that TypeScript
 * can point out a new type that has no rule yet.
 */
function isVisible(type: HomeActionType, now: HomeSurroundings): boolean {
  switch (type) {
    case 'CLOSE_ALL':
      return now.hasConversations && !now.areAllClosed;
    case 'DELETE_ALL':
      return now.hasConversations;
    case 'CLEAR_SESSION':
      return now.hasConversations && !now.isPreAuthenticated;
    case 'CHANGE_LOCALE':
      return true;
  }
}

/** The list of languages opens in the sheet that the action stands in, so that sheet must stay. */
const actionAdapter = (action: HomeHeaderAction): HomeHeaderAction =>
  action.type === 'CHANGE_LOCALE' ? {...action, submit: false} : action;

interface Texts {
  getLabel: (action: HeaderActionConfig) => string | undefined;
  formatMessage: (message: MessageDescriptor) => string;
}

/** The actions to offer, in the order in which they are shown. */
export function getVisibleHomeActions(
  customization: OtherConfigs | undefined,
  surroundings: HomeSurroundings,
  {getLabel, formatMessage}: Texts,
): HomeHeaderAction[] {
  const upfrontTypes = getUpfrontActions(customization);
  const visible = getHomeActions(customization)
    .filter(({type}) => isVisible(type, surroundings))
    .map(action => {
      const {icon, label, successMessage} = homeActionTable[action.type];
      // Order matters here: the success text stands before the spread, so the brand's own replaces
      // it, while id, label, icon and isUpfront stand after it and win over configured values. An
      // empty label falls back to the table's.
      return actionAdapter({
        successNotificationMessage: successMessage && formatMessage(successMessage),
        ...action,
        id: action.type,
        label: getLabel(action) || formatMessage(label),
        iconConfig: {name: icon},
        isUpfront: upfrontTypes.includes(action.type),
      });
    });
  return reorderActions(visible, upfrontTypes);
}
