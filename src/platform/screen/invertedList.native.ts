import {FlatList} from 'react-native';

/** Its owner turns the list upside down, and each row back. */
export const isListTurned = true;

/** The list for content that its owner has turned upside down, so that offset 0 is at the bottom. */
export const InvertedList = FlatList;
