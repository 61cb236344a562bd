import type {ComponentProps} from 'react';
import type {AccessibilitySettingsList} from '../../ui-foundation/a11y/settings';
import type {SceneNavigation} from '../../ui-foundation/contexts/NavigationContext';
import type {Icon} from '../../ui-foundation/icons/Icon';

/** One row of a sheet. Callers add fields of their own; they get the chosen action back whole. */
export interface SheetAction {
  label?: string;
  /** Without a name there is no icon. */
  iconConfig?: Partial<ComponentProps<typeof Icon>>;
  testId?: string;
  accessibilityConfig?: AccessibilitySettingsList;
}

/** The sheet's own scenes, for actions that lead to a further list. */
export interface ActionListNavigation {
  navigation?: SceneNavigation;
}

export type HandleAction<Action extends SheetAction = SheetAction> = (
  action: Action,
  context: ActionListNavigation,
) => void;
