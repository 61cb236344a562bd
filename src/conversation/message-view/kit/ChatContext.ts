import {createContext, useContext} from 'react';
import {showActionsSheet} from '../../../shell/actions-sheet/showActionsSheet';

export interface ActionSheetService {
  /** `onChoice` gets the place of the chosen option. */
  showActionSheetWithOptions(options: {options: readonly string[]}, onChoice: (index: number) => void): void;
}

interface ChatContextValue {
  actionSheet(): ActionSheetService;
  getLocale(): string;
}

const NO_SHEET: ActionSheetService = {showActionSheetWithOptions() {}};

export const ChatContext = createContext<ChatContextValue>({
  actionSheet: () => NO_SHEET,
  getLocale: () => 'en',
});

/** What a chat view lends to the views in it. */
export const useChatContext = (): ChatContextValue => useContext(ChatContext);

/** Lists the options at the bottom of the messenger. */
export const messengerActionSheet: ActionSheetService = {
  showActionSheetWithOptions: ({options}, onChoice) =>
    showActionsSheet({
      actions: options.map((label, index) => ({label, index})),
      handleAction: ({index}) => onChoice(index),
    }),
};
