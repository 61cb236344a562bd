export {FlatList as InvertedList} from 'react-native';
