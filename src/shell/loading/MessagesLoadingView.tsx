/*
 * Draws grey message shapes from a fixed list, one list for each orientation, anchored to the
 * bottom of its parent. Each entry gives a side and the widths of its lines; the side decides the
 * alignment and whether an avatar is drawn. The distance from the bottom is worked out from the
 * messenger's height.
 */
import {memo} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {useMessengerLayout} from '../../ui-foundation/contexts/messengerLayout';
import {useOrientation} from '../../ui-foundation/contexts/orientation';
import {SafeAreaView} from '../../ui-foundation/kit/SafeAreaView';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {getMessagesLoadingBottomSpacing} from '../../ui-foundation/theme/tokens';
import {Placeholder} from './Placeholder';

/** Messages by their side, each with the widths of its lines. */
const PORTRAIT = [
  {position: 'left', widths: [180, 180, 110]},
  {position: 'right', widths: [40, 160, 110]},
  {position: 'left', widths: [180, 180, 180, 110]},
  {position: 'right', widths: [160, 110]},
];
/**
 * Fewer messages with longer lines, to suit a wide and low screen. Each line takes 18 (6 high, 12
 * below), so a message of four lines is 72 high before its margins of 20.
 */
const LANDSCAPE = [
  {position: 'left', widths: [380, 380, 380, 210]},
  {position: 'right', widths: [360, 210]},
];

/**
 * No bottom edge, since the bottom spacing is set explicitly in the style.
 */
const EDGES = ['left', 'right'] as const;

const variables = StyleSheet.generateVariables(({metrics}) => ({
  screenHeight: metrics.screenHeight,
}));

/**
 * The container has no top, so it grows upwards from its bottom, and what does not fit runs out at
 * the top.
 */
const styles = StyleSheet.generate(({colors}) => ({
  container: {position: 'absolute', left: 0, right: 0},
  own: {flexDirection: 'row', justifyContent: 'flex-end', margin: 20},
  ownLines: {alignItems: 'flex-end'},
  other: {flexDirection: 'row', alignItems: 'flex-start', margin: 20, marginLeft: 12},
  otherInLandscape: {marginLeft: 10},
  otherLines: {alignItems: 'flex-start', marginLeft: 12},
  avatar: {width: 36, height: 36, borderRadius: 18, marginRight: 4, backgroundColor: colors.ash},
  line: {height: 6, borderRadius: 2, marginBottom: 12},
}));

/** Stands where messages will appear. */
export const MessagesLoadingView = memo(function MessagesLoadingView({
  containerStyle,
}: {
  /**
   * Applied last, so it can replace the computed bottom as well.
   */
  containerStyle?: StyleProp<ViewStyle>;
}) {
  const {isLandscape} = useOrientation();
  // The screen's height stands in while the messenger's is undefined; any other value, 0 included,
  // is used as it is.
  const {height = variables.screenHeight} = useMessengerLayout();
  return (
    <SafeAreaView
      edges={EDGES}
      style={[styles.container, {bottom: getMessagesLoadingBottomSpacing(height)}, containerStyle]}
    >
      {(isLandscape ? LANDSCAPE : PORTRAIT).map(({position, widths}, index) => {
        // The user's own messages are on the right and carry no avatar; the others start with one.
        const isOwn = position === 'right';
        return (
          <View
            // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes
            key={index}
            style={isOwn ? styles.own : [styles.other, isLandscape && styles.otherInLandscape]}
          >
            {!isOwn && <Placeholder style={styles.avatar} />}
            <View style={isOwn ? styles.ownLines : styles.otherLines}>
              {widths.map((width, line) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes
                <Placeholder key={line} style={[styles.line, {width}]} />
              ))}
            </View>
          </View>
        );
      })}
    </SafeAreaView>
  );
});
