/*
 * Draws a plain box in place of media that cannot be shown, with a text if there is room for it.
 * The box has to be laid out before its width is known, so it first appears without the text.
 */
import {useState} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {FormattedMessage} from '../../ui-foundation/intl/FormattedMessage';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';

/** A narrower box has no room for the text. */
const NARROWEST_TEXT = 0.5;

/**
 * `VideoPlayer` shows the same text when a video fails.
 */
export const mediaMessages = defineMessages({mediaLoadingFailed: 'The media could not be loaded'});

const styles = StyleSheet.generate(({colors, textTypes}) => ({
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: colors.borderMediumGray,
  },
  text: {...textTypes.body_XS_light, color: colors.textSecondary, textAlign: 'center'},
}));
const variables = StyleSheet.generateVariables(({metrics}) => ({screenWidth: metrics.screenWidth}));

/** Stands in the place of a video that has no address. */
export function MediaErrorView({style}: {style?: StyleProp<ViewStyle>}) {
  // Zero means not measured yet. The first width above zero is kept, and later layouts don't
  // change it. On a screen 360 wide, a box of 180 gets the text and one of 179 doesn't.
  const [width, setWidth] = useState(0);
  return (
    <View
      style={[styles.box, style]}
      onLayout={({nativeEvent}) => setWidth(known => known || nativeEvent.layout.width)}
    >
      {width >= variables.screenWidth * NARROWEST_TEXT && (
        <FormattedMessage {...mediaMessages.mediaLoadingFailed} style={styles.text} />
      )}
    </View>
  );
}
