import type {Ref} from 'react';
import type {View} from 'react-native';

/** On a phone a press on a button takes nothing from the text input. */
export const useKeepInputFocus = (): Ref<View> | undefined => undefined;
