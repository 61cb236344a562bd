/*
 * Draws one square of the tray, with the preview left to renderMediaItem and a round remove button
 * over its corner. The component keeps no state: a press hands the item's id to removeMediaItem,
 * and the square goes when the list above it no longer holds the item. Without renderMediaItem the
 * square is blank but can still be removed.
 */
import {memo, type ReactNode} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import type {MediaItem} from '../../media/mediaPayload';
import {AccessibilityComponents} from '../../shell/AccessibilityComponents';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {Icon} from '../../ui-foundation/icons/Icon';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';

export type RenderMediaItem = (media: {
  mediaItem: MediaItem;
  mediaItemStyle: StyleProp<ViewStyle>;
  /**
   * The tray passes true, so a renderer can tell this use from others where the media may be
   * opened.
   */
  isPreviewDisabled: boolean;
}) => ReactNode;

interface ComposerMediaItemProps {
  mediaItem: MediaItem;
  renderMediaItem?: RenderMediaItem;
  /**
   * The id is passed on as it stands, even when undefined, so the callback has to accept that.
   */
  removeMediaItem: (id: string | undefined) => void;
  /** The side of the square. */
  size: number;
  /**
   * Laid over the square's width and height, so a size given here wins for the preview but not for
   * the outer view.
   */
  mediaItemStyle?: StyleProp<ViewStyle>;
}

const variables = StyleSheet.generateVariables(({colors}) => ({iconSize: 8, iconColor: colors.white}));

/**
 * Half of 20 as the radius makes the button a circle. Being absolute, it takes no room from the
 * preview.
 */
const styles = StyleSheet.generate(({colors}) => ({
  remove: {
    position: 'absolute',
    top: 6,
    right: 6,
    width: 20,
    height: 20,
    borderRadius: 10,
    backgroundColor: colors.iconBlack,
    alignItems: 'center',
    justifyContent: 'center',
  },
}));

/** One picked item, with a button that takes it back. */
export const ComposerMediaItem = memo(function ComposerMediaItem({
  mediaItem,
  renderMediaItem,
  removeMediaItem,
  size,
  mediaItemStyle,
}: ComposerMediaItemProps) {
  const {formatMessage} = useIntl();
  const square = {width: size, height: size};
  // The button comes after the preview so that it is drawn on top and gets the press.
  return (
    <View style={square}>
      {renderMediaItem?.({mediaItem, mediaItemStyle: [square, mediaItemStyle], isPreviewDisabled: true})}
      <AccessibilityComponents.Pressable
        id={testConstants.closeIcon}
        onPress={() => removeMediaItem(mediaItem.id)}
        accessibilityConfig={{accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_removeAttachment)}}
        style={styles.remove}
      >
        <Icon name="close" size={variables.iconSize} color={variables.iconColor} />
      </AccessibilityComponents.Pressable>
    </View>
  );
});
