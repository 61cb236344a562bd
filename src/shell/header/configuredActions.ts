import type {ActionsByVariant, HeaderActionConfig} from '../../core/customisation/schema';
import {recordsIn} from '../../core/utils/objects';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';

/** The languages' own list has the same title. */
export const {reopenLanguageDirectionTitle: changeLocaleLabel} = defineMessages({
  reopenLanguageDirectionTitle: 'Language Update',
});

/** The variant of the messenger that every app is. */
const VARIANT = 'ANY';

/** What the server sends in the place of an action is left out. */
function actionsOf(configured: ActionsByVariant | undefined): HeaderActionConfig[] {
  return recordsIn(configured?.[VARIANT]);
}

/** The actions of a screen, and those of all screens that the screen does not set itself. */
export function joinActions(
  ofScreen: ActionsByVariant | undefined,
  ofAllScreens: ActionsByVariant | undefined,
): HeaderActionConfig[] {
  const own = actionsOf(ofScreen);
  return [...own, ...actionsOf(ofAllScreens).filter(({type}) => !own.some(action => action.type === type))];
}

/** The types of the actions that stand in the header itself. What is no list names none. */
export const joinUpfrontTypes = (...configured: unknown[]): string[] =>
  configured.flatMap(types => (Array.isArray(types) ? types : []));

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
