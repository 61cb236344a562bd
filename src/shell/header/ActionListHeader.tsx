/*
 * Draws a back button and a one-line title in a row, and is memoised, so a parent's render with
 * the same title does not draw it again.
 */
import {memo} from 'react';
import {View} from 'react-native';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {BackButton} from '../../ui-foundation/kit/buttons/BackButton';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';

/**
 * The radius is half of the side, 16 of 32, which makes the button round. flexShrink lets a long
 * title be cut off within the row.
 */
const styles = StyleSheet.generate(({colors, textTypes}) => ({
  header: {flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12},
  backButton: {width: 32, height: 32, borderRadius: 16},
  title: {...textTypes.title_semibold, color: colors.textPrimary, flexShrink: 1},
}));

/** Above a list that an action of the first list has opened in its place. */
export const ActionListHeader = memo(function ActionListHeader({title = ''}: {title?: string}) {
  return (
    <View style={styles.header}>
      <BackButton backButtonStyles={styles.backButton} />
      <Accessibility.Text numberOfLines={1} style={styles.title}>
        {title}
      </Accessibility.Text>
    </View>
  );
});
