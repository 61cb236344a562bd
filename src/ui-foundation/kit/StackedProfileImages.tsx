/*
 * Shows the first few pictures of a list as overlapping circles. Size, overlap and stacking order
 * are all worked out from `size` and the position in the row.
 */
import {View} from 'react-native';
import {NetworkImage} from './NetworkImage';
import {StyleSheet} from './StyleSheet';

interface StackedProfileImagesProps {
  /** Addresses, the one in front first. */
  images?: readonly (string | undefined)[];
  size?: number;
  maxCount?: number;
}

const styles = StyleSheet.generate(({colors}) => ({
  row: {flexDirection: 'row'},
  image: {borderWidth: 2, borderColor: colors.backgroundPrimary, backgroundColor: colors.ash},
}));

/** A row of round pictures, each partly behind the one before it. */
export function StackedProfileImages({images = [], size = 32, maxCount = 3}: StackedProfileImagesProps) {
  // Blanks go before the cut, so they use up no place: of [undefined, a, b, c, d] with a maximum
  // of 3, a, b and c remain. They get zIndex 3, 2 and 1, and at size 32 each later one moves 8
  // under its neighbour, making a row 80 wide.
  const shown = images.filter(Boolean).slice(0, maxCount);
  return (
    <View style={styles.row}>
      {shown.map((uri, index) => (
        <NetworkImage
          key={uri}
          source={{uri}}
          resizeMode="cover"
          renderLoader={() => null}
          style={[
            styles.image,
            {width: size, height: size, borderRadius: size / 2, zIndex: shown.length - index},
            index > 0 && {marginStart: -size / 4},
          ]}
        />
      ))}
    </View>
  );
}
