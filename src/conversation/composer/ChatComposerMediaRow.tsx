/*
 * Shows the media for the next message as a wrapping grid of squares that scrolls when it gets too
 * tall, with the footer beneath. The items come from the composer context or, when that is empty,
 * from the props. The width measured by onLayout feeds getTrayGrid, which gives the size of the
 * squares, and the item count with the limit feeds getTrayFlags, whose result goes to
 * renderFooter. The footer is drawn even when there are no items.
 */
import {memo, type ReactNode, useMemo, useState} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import {ApplicationConfig} from '../../core/config/applicationConfig';
import {EMPTY_ARRAY} from '../../core/utils/objects';
import type {MediaItem} from '../../media/mediaPayload';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {useApplicationConfig} from '../../ui-foundation/contexts/ApplicationConfigContext';
import {useKeyboardVisibility} from '../../ui-foundation/contexts/keyboard';
import {useOrientation} from '../../ui-foundation/contexts/orientation';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {EDGE_MODES, type Edges, SafeAreaView} from '../../ui-foundation/kit/SafeAreaView';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import type {ToolbarFlags} from '../message-view/kit/InputToolbar';
import {useChatComposer} from './ChatComposerProvider';
import {ComposerMediaItem, type RenderMediaItem} from './ComposerMediaItem';
import {getComposerItemsPayload} from './composerItems';
import {composerInputVariables} from './inputToolbarStyles';
import {getTrayFlags, getTrayGrid} from './trayRules';

interface ChatComposerMediaRowProps {
  /** Shown while nothing is picked. */
  mediaItems?: readonly MediaItem[];
  /**
   * Goes on the scroll view, while containerStyle goes on the content inside it. Both come after
   * the row's own styles and can override them, except that a tray moved out of the way stays so.
   */
  composerStyle?: StyleProp<ViewStyle>;
  mediaItemStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  /** Draws what follows the picked items. */
  renderFooter?: (flags: ToolbarFlags) => ReactNode;
  renderMediaItem?: RenderMediaItem;
  /** A button stands at the start of the row below. */
  isPersistentMenuVisible?: boolean;
}

/**
 * With a height of 800 the tray grows to 240 and scrolls beyond that.
 */
const SHARE_OF_WINDOW = 0.3;

/**
 * A scroll view grows by default, so flexGrow 0 keeps the tray from taking spare room when it
 * holds few items.
 */
const styles = StyleSheet.create({
  grid: {flexGrow: 0},
  content: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', rowGap: 10},
  /** Nothing but the text input has room above a keyboard in landscape; the items keep what they have loaded. */
  outOfTheWay: {position: 'absolute', opacity: 0},
});

/** What the user has picked for the next message, above the row with the text input. */
export const ChatComposerMediaRow = memo(function ChatComposerMediaRow({
  mediaItems: givenItems = EMPTY_ARRAY,
  composerStyle,
  mediaItemStyle,
  containerStyle,
  renderFooter,
  renderMediaItem,
  isPersistentMenuVisible: isBesideMenu = false,
}: ChatComposerMediaRowProps) {
  const {mediaItems: pickedItems, removeMediaItem} = useChatComposer();
  // The payload is rebuilt only when the lists change. New item objects on each layout or keyboard
  // change would defeat the memo of ComposerMediaItem and redraw every square.
  const items = useMemo(
    () => (pickedItems.length > 0 ? getComposerItemsPayload(pickedItems) : givenItems),
    [pickedItems, givenItems],
  );
  const limit = ApplicationConfig.getMaxAttachmentCount(useApplicationConfig());

  const {isLandscape, dimensions} = useOrientation();
  const [laidOutWidth, setLaidOutWidth] = useState<number>();
  const {isKeyboardVisible} = useKeyboardVisibility();

  // Before the first layout there is no measured width, so the first render sizes the squares by
  // the window and the next one corrects them.
  const width = laidOutWidth ?? dimensions.width;
  // Only itemSize is taken out; the rest of the result is used as a style of the content. In
  // portrait beside a menu, a width of 360 gives squares of 112.
  const {itemSize, ...grid} = getTrayGrid({width, isLandscape, isBesideMenu});
  // An open keyboard leaves the tray the height of one square, and further rows are reached by
  // scrolling.
  const maxHeight = isKeyboardVisible ? itemSize : SHARE_OF_WINDOW * dimensions.height;
  // In this state the tray stays mounted but invisible, so it must also let touches through, or it
  // would catch presses meant for what lies beneath it.
  const isOutOfTheWay = isKeyboardVisible && isLandscape;

  const {hasMarginLeft, hasMarginRight, hasLandscapeSpacing} = composerInputVariables;
  // In landscape with spacing of its own, the row leaves out both side insets, whatever the margin
  // flags say.
  const isClear = isLandscape && hasLandscapeSpacing;
  const edges: Edges = {
    left: isClear || hasMarginLeft ? EDGE_MODES.OFF : EDGE_MODES.ADDITIVE,
    right: isClear || hasMarginRight ? EDGE_MODES.OFF : EDGE_MODES.ADDITIVE,
  };
  return (
    <SafeAreaView
      testID={testConstants.chatComposer}
      edges={edges}
      onLayout={({nativeEvent}) => setLaidOutWidth(nativeEvent.layout.width)}
    >
      {items.length > 0 && (
        <Accessibility.ScrollView
          showsVerticalScrollIndicator={false}
          pointerEvents={isOutOfTheWay ? 'none' : 'auto'}
          style={[styles.grid, {maxHeight}, composerStyle, isOutOfTheWay && styles.outOfTheWay]}
          contentContainerStyle={[styles.content, grid, containerStyle]}
        >
          {items.map(item => (
            <ComposerMediaItem
              key={item.id}
              mediaItem={item}
              size={itemSize}
              mediaItemStyle={mediaItemStyle}
              renderMediaItem={renderMediaItem}
              removeMediaItem={removeMediaItem}
            />
          ))}
        </Accessibility.ScrollView>
      )}
      {renderFooter?.(getTrayFlags(items.length, limit))}
    </SafeAreaView>
  );
});
