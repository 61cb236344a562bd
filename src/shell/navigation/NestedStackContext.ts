import {createContext, type RefObject} from 'react';
import type {StackNavigatorHandle} from './navigationService';

/** Where the stack inside a sheet makes itself known to the sheet. */
export const NestedStackContext = createContext<RefObject<StackNavigatorHandle | null> | undefined>(
  undefined,
);
