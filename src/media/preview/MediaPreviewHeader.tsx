/*
 * Provides the top bar for full-screen media, with a close button on the left, a title in the
 * middle and actions on the right. The bar holds no state: the owner passes a dismiss callback and
 * functions that render the title and the actions. The close button is exported too, so it can be
 * used without the bar.
 */
import type {ReactNode} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {useHeaderConfig} from '../../ui-foundation/contexts/headerConfig';
import {useTopInset} from '../../ui-foundation/contexts/topInset';
import {Icon} from '../../ui-foundation/icons/Icon';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {SafeAreaView} from '../../ui-foundation/kit/SafeAreaView';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';

/**
 * Widens the 40 by 40 close button to a touch area of 60 by 70.
 */
const TOUCH_AREA = {top: 15, bottom: 15, left: 10, right: 10};

/**
 * The sides take one share each and the middle takes two. At a width of 400, padding and gaps use
 * 48, which leaves 88, 176 and 88. The side boxes are rendered even when empty, so the title stays
 * centred without a button or an action.
 */
const styles = StyleSheet.create({
  bar: {backgroundColor: 'black', pointerEvents: 'box-none'},
  row: {flexDirection: 'row', gap: 12, paddingVertical: 8, paddingHorizontal: 12, pointerEvents: 'box-none'},
  side: {flex: 1, flexDirection: 'row', alignItems: 'center', minHeight: 40},
  end: {justifyContent: 'flex-end'},
  middle: {flex: 2, justifyContent: 'center'},
  cancel: {width: 40, height: 40, borderRadius: 20, alignItems: 'center', justifyContent: 'center'},
});

interface CancelButtonProps {
  handleCancelSelected: () => void;
  /**
   * Applied after the button's own style, so it can override the size or the shape.
   */
  style?: StyleProp<ViewStyle>;
  buttonColor?: string;
}

export function CancelButton({handleCancelSelected, style, buttonColor = '#fff'}: CancelButtonProps) {
  const {formatMessage} = useIntl();
  return (
    <Accessibility.Button
      borderless
      id={testConstants.mediaCancelButton}
      accessibilityConfig={{accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_close)}}
      hitSlop={TOUCH_AREA}
      onPress={handleCancelSelected}
      style={[styles.cancel, style]}
    >
      <Icon name="close" size={16} color={buttonColor} />
    </Accessibility.Button>
  );
}

interface MediaPreviewHeaderProps {
  onDismiss: () => void;
  renderTitle?: () => ReactNode;
  renderAction?: () => ReactNode;
  /**
   * Comes last in the bar's style list, so a paddingTop given here replaces the top inset.
   */
  headerContainerStyle?: StyleProp<ViewStyle>;
}

/** The bar above a view that fills the screen: a way out, a title, and what can be done. */
export function MediaPreviewHeader({
  onDismiss,
  renderTitle,
  renderAction,
  headerContainerStyle,
}: MediaPreviewHeaderProps) {
  // A disabled header loses its close button alone; the title and the actions are still drawn.
  const {isHeaderDisabled} = useHeaderConfig();
  const topInset = useTopInset();
  return (
    <SafeAreaView
      edges={['left', 'right']}
      style={[styles.bar, {paddingTop: topInset}, headerContainerStyle]}
    >
      <View style={styles.row}>
        <View style={styles.side}>
          {!isHeaderDisabled && <CancelButton handleCancelSelected={onDismiss} />}
        </View>
        <View style={styles.middle}>{renderTitle?.()}</View>
        <View style={[styles.side, styles.end]}>{renderAction?.()}</View>
      </View>
    </SafeAreaView>
  );
}
