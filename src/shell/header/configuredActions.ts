import type {ActionsByVariant, HeaderActionConfig} from '../../core/customisation/schema';

/** The variant of the messenger that every app is. */
const VARIANT = 'ANY';

/** The actions of a screen, and those of all screens that the screen does not set itself. */
export function joinActions(
  ofScreen: ActionsByVariant | undefined,
  ofAllScreens: ActionsByVariant | undefined,
): HeaderActionConfig[] {
  const own = ofScreen?.[VARIANT] ?? [];
  const shared = ofAllScreens?.[VARIANT] ?? [];
  return [...own, ...shared.filter(({type}) => !own.some(action => action.type === type))];
}

/** Those that stand in the header itself come first, in the order in which the brand names them. */
export function reorderActions<Action extends {type?: string}>(
  actions: readonly Action[],
  upfrontTypes: readonly string[],
): Action[] {
  const position = ({type = ''}: Action) => {
    const index = upfrontTypes.indexOf(type);
    return index < 0 ? upfrontTypes.length : index;
  };
  return [...actions].sort((first, second) => position(first) - position(second));
}
