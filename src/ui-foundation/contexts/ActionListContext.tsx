import {createContext, useContext} from 'react';

export interface ActionListValue {
  /** Fits the sheet to the laid-out size of the scene that it shows. */
  resize?: (layout: {width: number; height: number}) => void;
  /** Tells whether the user fills something in, so that an alert leaves the sheet open. */
  holdInput?: (holdsInput: boolean) => void;
}

export const ActionListContext = createContext<ActionListValue | undefined>(undefined);

export const useActionListContext = (): ActionListValue | undefined => useContext(ActionListContext);
