import type {ViewTarget} from '../../platform/services';
import {lastMountedHost} from '../../ui-foundation/kit/overlays/lastMountedHost';
import type {SheetAction} from '../sheets/actions';

export interface ActionsSheetOptions<Action extends SheetAction = SheetAction> {
  actions?: readonly Action[];
  /** Gets the action that the user has chosen. */
  handleAction?(action: Action): void;
  onShow?: () => void;
  /** Called when the sheet has gone, whether or not something was chosen. */
  onDismiss?: () => void;
  /** The view that opened the sheet: a screen reader returns to it. */
  buttonRef?: ViewTarget;
  /** What a screen reader says for the dimmed part of the screen. */
  closeMenuAccessibilityLabel?: string;
}

export interface ActionsSheetHost {
  show(options: ActionsSheetOptions): void;
  hide(): void;
}

export const actionsSheetHosts = lastMountedHost<ActionsSheetHost>();

/** Lists actions at the bottom of the screen. A sheet that is open already shows the new ones in place. */
export function showActionsSheet<Action extends SheetAction>(options: ActionsSheetOptions<Action>): void {
  actionsSheetHosts.current()?.show(options as ActionsSheetOptions<SheetAction>);
}

/** Closes the sheet without choosing anything. */
export const hideActionsSheet = (): void => actionsSheetHosts.current()?.hide();
