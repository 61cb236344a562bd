import {Text} from 'react-native';

/** A text of several lines that ends in "…" where it is cut off. */
export const LinesOfText = Text;
