/*
 * Assembles the input row from the kit's toolbar and the render functions it is given, inside a
 * frame that respects the safe area. The props for the composer are gathered in one object that
 * goes to the toolbar, the text input and the send slot, and what the toolbar hands to its
 * callbacks is laid over that object. The input reports back through setIsPlaceholderCalculated.
 * Until it does, an overlay covers the row and the box looks disabled.
 */
import {memo, type ReactNode, useState} from 'react';
import {CustomizationConfig} from '../../core/customisation/customizationConfig';
import {coveredScene} from '../../platform/accessibility/accessibility';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {useOtherConfigs} from '../../ui-foundation/contexts/ApplicationConfigContext';
import {useOrientation} from '../../ui-foundation/contexts/orientation';
import {EDGE_MODES, type Edges, MODES, SafeAreaView} from '../../ui-foundation/kit/SafeAreaView';
import {isInputBoxFloating} from '../message-view/chatInputConfig';
import {ChatKitVariant} from '../message-view/kit/ChatKitVariant';
import type {ComposerArea} from '../message-view/kit/InputToolbar';
import {ChatComposerInput} from './ChatComposerInput';
import {DisabledOverlay} from './DisabledOverlay';
import {composerInputVariables, toolbarStyles as styles} from './inputToolbarStyles';
import type {ComposerProps} from './types';

/**
 * A hidden bar takes no insets, so it reserves no room at the screen edges.
 */
const NO_EDGES: Edges = [];

export interface ChatInputToolbarProps extends ComposerProps {
  /** Draws the picked media above the text input. */
  renderChatComposer: (area: ComposerArea) => ReactNode;
  /** Draws what stands after the text input. */
  renderSend?: (props: ComposerProps) => ReactNode;
  /** Draws what stands before it. */
  renderPersistentMenu?: () => ReactNode;
  /**
   * Changes the look of the frame and nothing else here.
   */
  isInputFocused?: boolean;
  /**
   * Left out, it counts as closed, and the bar then keeps its spacing for the bottom of the
   * screen.
   */
  isKeyboardOpen?: boolean;
}

/** The bar at the bottom of a conversation: the text input, and what a brand puts around it. */
export const ChatInputToolbar = memo(function ChatInputToolbar({
  renderChatComposer,
  renderSend,
  renderPersistentMenu,
  isInputFocused,
  isKeyboardOpen,
  containerStyle,
  ...composer
}: ChatInputToolbarProps) {
  // Both levels have defaults, so a missing containerProps means a visible bar. hideInputBox is
  // split off to keep it from the frame, which gets the remaining props; the text input still
  // finds it in composer.containerProps.
  const {containerProps: {hideInputBox: isHidden = false, ...frameProps} = {}} = composer;
  // Starts as false, so the first render shows the overlay. The setter travels down through
  // ChatComposerInput to the scaled composer.
  const [isPlaceholderCalculated, setIsPlaceholderCalculated] = useState(false);
  const maxCharacters = CustomizationConfig.getChatMessageComposerMaxCharacters(useOtherConfigs());
  const {isLandscape} = useOrientation();
  const isFloating = isInputBoxFloating();

  const {hasMarginLeft, hasMarginRight} = composerInputVariables;
  // The bottom inset applies only to a floating bar with the keyboard closed. A fixed bar gets its
  // bottom spacing from the style of the box instead.
  const edges: Edges = {
    left: hasMarginLeft ? EDGE_MODES.MAXIMUM : EDGE_MODES.OFF,
    right: hasMarginRight ? EDGE_MODES.MAXIMUM : EDGE_MODES.OFF,
    bottom: isFloating && !isKeyboardOpen ? EDGE_MODES.ADDITIVE : EDGE_MODES.OFF,
  };
  // Affects the look of the box, not whether typing works. Missing textInputProps or an unset
  // editable count as disabled, so a caller has to pass editable as true.
  const isDisabled = !composer.textInputProps?.editable || !isPlaceholderCalculated;

  // A hidden bar is still rendered, so the text input keeps its state. The props from coveredScene
  // follow frameProps and win over them, and containerStyle comes last so that a caller can
  // override the look.
  return (
    <SafeAreaView
      testID={testConstants.inputBoxContainer}
      mode={MODES.MARGIN}
      edges={isHidden ? NO_EDGES : edges}
      {...frameProps}
      {...coveredScene(isHidden)}
      style={[
        styles.frame,
        isLandscape && styles.landscapeFrame,
        isFloating && !isKeyboardOpen && styles.floatingFrameWithoutKeyboard,
        isInputFocused && styles.focusedFrame,
        isHidden && styles.hiddenFrame,
        containerStyle,
      ]}
    >
      {!isPlaceholderCalculated && (
        <DisabledOverlay
          isFloating={isFloating}
          isKeyboardOpen={isKeyboardOpen}
          isBesideMenu={composer.shouldRenderPersistentMenu}
        />
      )}
      <ChatKitVariant.InputToolbar
        {...composer}
        maxCharacters={maxCharacters}
        renderChatComposer={renderChatComposer}
        renderActions={renderPersistentMenu}
        renderComposer={input => (
          <ChatComposerInput
            {...composer}
            {...input}
            maxCharacters={maxCharacters}
            setIsPlaceholderCalculated={setIsPlaceholderCalculated}
          />
        )}
        renderSend={input => renderSend?.({...composer, ...input})}
        containerStyle={[
          styles.box,
          isFloating && styles.floatingBox,
          isLandscape && styles.landscapeBox,
          !isFloating && !isKeyboardOpen && styles.fixedBoxWithoutKeyboard,
          isDisabled && styles.disabledBox,
        ]}
      />
    </SafeAreaView>
  );
});
