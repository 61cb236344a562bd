/*
 * Draws one country's flag by cropping a single picture that holds the flags in a grid. A clipped
 * window of one flag's size stays put, and the picture is shifted behind it by the row and column
 * worked out from `flagIndex`.
 */
import {memo} from 'react';
import {Image, View} from 'react-native';
import {flagsPicture} from '../../../lib/assets/pictures';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import {COUNTRIES_DATA, type Country} from '../../countries/countries';
import {FLAG_COLUMNS, FLAG_HEIGHT, FLAG_WIDTH} from '../../countries/flagSize';

const styles = StyleSheet.generate(({colors}) => ({
  window: {
    width: FLAG_WIDTH,
    height: FLAG_HEIGHT,
    overflow: 'hidden',
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.borderGray,
    // The picture's own order of flags is the same in every language.
    direction: 'ltr',
  },
}));

/**
 * Rounded up, so that a last row that is only partly filled still counts towards the picture's
 * height.
 */
const ROWS = Math.ceil(Object.keys(COUNTRIES_DATA).length / FLAG_COLUMNS);

/** The window on the picture of all flags in which this country's shows. */
export const Flag = memo(function Flag({
  country: {flagIndex},
  scale = 1,
}: {
  country: Country;
  scale?: number;
}) {
  // Flags are counted from zero, row by row. With 10 columns, say, index 23 is column 3 of row 2,
  // so the picture moves left by 3 widths and up by 2 heights.
  const left = -(flagIndex % FLAG_COLUMNS) * FLAG_WIDTH;
  const top = -Math.floor(flagIndex / FLAG_COLUMNS) * FLAG_HEIGHT;
  return (
    <View style={[styles.window, {transform: [{scale}]}]}>
      <Image
        source={flagsPicture}
        resizeMode="stretch"
        style={{
          position: 'absolute',
          left,
          top,
          width: FLAG_COLUMNS * FLAG_WIDTH,
          height: ROWS * FLAG_HEIGHT,
        }}
      />
    </View>
  );
});
