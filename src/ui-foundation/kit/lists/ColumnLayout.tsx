import {Children, type ReactNode} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {StyleSheet} from '../styles/StyleSheet';

interface ColumnLayoutProps {
  columnCount?: number;
  gap?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

const styles = StyleSheet.create({columns: {flexDirection: 'row'}, column: {flex: 1, minWidth: 0}});

/** Spreads its children over columns of equal width, one after the other. */
export function ColumnLayout({columnCount = 2, gap = 8, style, children}: ColumnLayoutProps) {
  const items = Children.toArray(children);
  return (
    <View style={[styles.columns, {gap}, style]}>
      {Array.from({length: columnCount}, (_, column) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a column is nothing but its place
        <View key={column} style={[styles.column, {gap}]}>
          {items.filter((_item, index) => index % columnCount === column)}
        </View>
      ))}
    </View>
  );
}
