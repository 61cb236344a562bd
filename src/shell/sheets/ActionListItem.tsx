import {useNavigation} from '../../ui-foundation/contexts/NavigationContext';
import {ActionRow} from './ActionRow';
import type {HandleAction, SheetAction} from './actions';

interface ActionListItemProps<Action extends SheetAction> {
  action: Action;
  isLastAction?: boolean;
  isSelected?: boolean;
  handleAction?: HandleAction<Action>;
}

/** One action of an action list. Its handler also gets the navigation of the sheet, for a further list. */
export function ActionListItem<Action extends SheetAction>({
  action,
  isLastAction,
  isSelected,
  handleAction,
}: ActionListItemProps<Action>) {
  const navigation = useNavigation();
  return (
    <ActionRow
      action={action}
      isLast={isLastAction}
      isSelected={isSelected}
      onPress={() => handleAction?.(action, {navigation})}
    />
  );
}
