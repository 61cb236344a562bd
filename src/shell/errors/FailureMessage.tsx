/*
 * Fills ErrorView with a fixed, translated apology, a larger icon and a bold text, and leads a
 * screen reader to the message once it is mounted.
 */
import type {StyleProp, ViewStyle} from 'react-native';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {useAccessibilityAutoFocus} from './accessibilityAutoFocus';
import {ErrorView} from './ErrorView';

const messages = defineMessages({
  somethingWentWrong: 'Sorry, Something went wrong! Please try again',
});

const ICON_SIZE = 40;

/**
 * These override ErrorView's own styles: the area takes the primary background in place of the
 * template's, and the text its normal colour, so only the icon keeps the error colour.
 */
const styles = StyleSheet.generate(({colors, textTypes}) => ({
  area: {width: '100%', backgroundColor: colors.backgroundPrimary},
  text: {...textTypes.subtitle_XL_bold, color: colors.textPrimary},
}));

/** Says in the middle of a screen that it has failed. */
export function FailureMessage({containerStyle}: {containerStyle?: StyleProp<ViewStyle>}) {
  const {formatMessage} = useIntl();
  return (
    <ErrorView
      error={formatMessage(messages.somethingWentWrong)}
      surface="sheet"
      iconSize={ICON_SIZE}
      textStyle={styles.text}
      containerStyle={[styles.area, containerStyle]}
      accessibilityAutoFocusRef={useAccessibilityAutoFocus()}
    />
  );
}
