import {FlatList} from 'react-native';

/** The list for content that its owner has turned upside down, so that offset 0 is at the bottom. */
export const InvertedList = FlatList;
