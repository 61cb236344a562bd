import {View} from 'react-native';
import {StyleSheet} from '../styles/StyleSheet';
import {type ImageSource, NetworkImage, toImageSource} from './NetworkImage';

interface StackedProfileImagesProps {
  /** The one in front first. */
  images?: readonly (ImageSource | string | undefined)[];
  size?: number;
  maxCount?: number;
}

const styles = StyleSheet.generate(({colors}) => ({
  row: {flexDirection: 'row'},
  image: {borderWidth: 2, borderColor: colors.backgroundPrimary, backgroundColor: colors.ash},
}));

/** A row of round pictures, each partly behind the one before it. */
export function StackedProfileImages({images = [], size = 32, maxCount = 3}: StackedProfileImagesProps) {
  const shown = images.flatMap(image => image || []).slice(0, maxCount);
  return (
    <View style={styles.row}>
      {shown.map((image, index) => (
        <NetworkImage
          // biome-ignore lint/suspicious/noArrayIndexKey: a short list repeats its pictures
          key={index}
          source={toImageSource(image)}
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
