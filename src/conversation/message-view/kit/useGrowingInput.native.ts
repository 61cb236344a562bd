import type {Ref} from 'react';
import type {TextInput} from 'react-native';

/** A text input on a phone grows with its text by itself. */
export const useGrowingInput = (ref: Ref<TextInput> | undefined): Ref<TextInput> | undefined => ref;
