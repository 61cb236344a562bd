import {LOG_GROUPS, Logger} from '../core/logger/logger';
import {namesOf} from '../core/utils/names';
import {hideAlertBox} from '../ui-foundation/kit/overlays/AlertBox';
import {goBackInFullView} from '../ui-foundation/kit/overlays/miniViews';
import {goBackInSheet} from '../ui-foundation/kit/overlays/openSheets';

const ACTION_TYPES = namesOf(
  'GO_BACK',
  'CLEAR_SESSION',
  'CLOSE_CONVERSATION',
  'DELETE_CONVERSATION',
  'CLOSE_ALL_CONVERSATIONS',
  'DELETE_ALL_CONVERSATIONS',
);
type ActionType = keyof typeof ACTION_TYPES;

type Handler = () => unknown;

const request = (type: ActionType) => () => MessengerActionRegistry.getInstance().handleAction({type});

/** As the phone's back button does, it takes away what is on top: a question, a sheet, a call, and only then a screen. */
function goBack(): void {
  if (!hideAlertBox() && !goBackInSheet() && !goBackInFullView()) request('GO_BACK')();
}

let current: MessengerActionRegistry | undefined;

/** Joins what the host asks of the open messenger with the screens that know how to do it. */
export class MessengerActionRegistry {
  static readonly ACTION_TYPES = ACTION_TYPES;

  static readonly actionHandlers = {
    goBack,
    clearSession: request('CLEAR_SESSION'),
    closeConversation: request('CLOSE_CONVERSATION'),
    deleteConversation: request('DELETE_CONVERSATION'),
    closeAllConversations: request('CLOSE_ALL_CONVERSATIONS'),
    deleteAllConversations: request('DELETE_ALL_CONVERSATIONS'),
  };

  private readonly actions = new Map<string, Map<symbol, Handler>>(
    Object.keys(ACTION_TYPES).map(type => [type, new Map()]),
  );

  static initialize(): MessengerActionRegistry {
    current = new MessengerActionRegistry();
    return current;
  }

  static getInstance(): MessengerActionRegistry {
    return current ?? MessengerActionRegistry.initialize();
  }

  registerAction({type, handler = () => {}}: {type: string; handler?: Handler}) {
    const handlers = this.actions.get(type);
    if (!handlers) return undefined;

    // The view of a failure registers itself too, so this has to work whatever the app lacks.
    const id = Symbol(type);
    handlers.set(id, handler);
    return {
      unregister: () => {
        handlers.delete(id);
      },
    };
  }

  handleAction({type}: {type: string}): void {
    const handlers = [...(this.actions.get(type)?.values() ?? [])];
    if (handlers.length === 0) {
      Logger.warn(LOG_GROUPS.MESSENGER_ACTION, `No handler available for ${type} action`);
    }
    // Of two messengers only the latest goes back.
    for (const handler of type === 'GO_BACK' ? handlers.slice(-1) : handlers) handler();
  }
}
