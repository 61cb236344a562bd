/*
 * Draws two rows of three placeholder bars each, inside the shared row styles.
 */
import {View} from 'react-native';
import {Placeholder} from '../../shell/loading/Placeholder';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {rowStyles} from './rowStyles';

/**
 * The widths are shares of the column, 80, 160 and 40 in one of 200; its height adds up to 4 + 14
 * + 8 + 12 + 8 + 10 + 4 = 60.
 */
const styles = StyleSheet.create({
  lines: {flex: 1, gap: 8, paddingVertical: 4},
  name: {width: '40%', height: 14, borderRadius: 4},
  message: {width: '80%', height: 12, borderRadius: 4},
  time: {width: '20%', height: 10, borderRadius: 4},
});

/**
 * The length sets how many rows appear; the values serve only as keys.
 */
const ROWS = [0, 1];

/** Stands where conversations will appear. Few users have had more than two. */
export const RowOutlines = () =>
  ROWS.map(row => (
    <View key={row} style={rowStyles.row}>
      <View style={rowStyles.content}>
        <View style={styles.lines}>
          <Placeholder style={styles.name} />
          <Placeholder style={styles.message} />
          <Placeholder style={styles.time} />
        </View>
      </View>
    </View>
  ));
