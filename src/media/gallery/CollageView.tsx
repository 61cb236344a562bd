/*
 * Draws the files of a message as rows of tiles. `getCollageRows` decides from the number of files
 * and the width which tile goes where and how large it is, and `renderMedia` fills each tile at
 * that size.
 */
import {View} from 'react-native';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {GAP, getCollageRows, LAST_TILE} from './mediaComponentLayout';
import type {MediaLayoutProps} from './mediaLayout';

/**
 * The overlay ignores touches, so a tap on the count reaches the file underneath.
 */
const styles = StyleSheet.generate(({colors, styles: {message}}) => ({
  row: {flexDirection: 'row', gap: GAP},
  tile: {
    borderRadius: message.multiAttachment.borderRadius,
    overflow: 'hidden',
    backgroundColor: colors.backgroundSecondary,
  },
  overlay: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
    pointerEvents: 'none',
  },
  count: {fontSize: 18, color: colors.textWhite},
}));

/** Up to four tiles. The last one tells how many more there are. */
export function CollageView({mediaItems, width, renderMedia}: MediaLayoutProps) {
  // With `LAST_TILE` at 3, seven files give 7 - 4 = 3 and the text "+3". Four files or fewer give
  // zero or less, and the overlay is left out.
  const further = mediaItems.length - (LAST_TILE + 1);
  const furtherCount = `+${further}`;
  return getCollageRows(mediaItems.length, width).map(row => (
    <View key={row[0].index} style={styles.row}>
      {row.map(({index, ...size}) => (
        // Once a file has left, its tile must not show it in place of the next one.
        <View key={`${index} of ${mediaItems.length}`} style={[styles.tile, size]}>
          {renderMedia(mediaItems[index], index, size)}
          {index === LAST_TILE && further > 0 && (
            <View style={styles.overlay}>
              <Accessibility.Text style={styles.count}>{furtherCount}</Accessibility.Text>
            </View>
          )}
        </View>
      ))}
    </View>
  ));
}
