/*
 * Puts together the bar that holds the text input: something before it, the input, something after
 * it, and an accessory row below. Each part can be replaced by a render function, and
 * renderChatComposer decides where the input row goes by calling the renderFooter it is given. The
 * keyboard's phases decide whether the bar lies over the bottom of its parent and keeps clear of
 * the inset, or stands in the flow without that space. The text itself is held by the owner; here
 * it is only passed on and measured against the limit for screen readers.
 */
import {memo, type ReactNode, useEffect, useState} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {screenReader} from '../../../platform/accessibility/screenReader';
import {keyboard} from '../../../platform/input/keyboard';
import {A11Y_MESSAGES} from '../../../ui-foundation/a11y/messages';
import {usePrevious} from '../../../ui-foundation/contexts/hooks';
import {useIntl} from '../../../ui-foundation/intl/IntlProvider';
import {type Edges, SafeAreaView} from '../../../ui-foundation/kit/SafeAreaView';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import {isInputBoxFloating} from '../chatInputConfig';
import {Actions} from './Actions';
import {Composer} from './Composer';
import {Send} from './Send';
import type {ChatInputProps} from './types';
import {useKeepInputFocus} from './useKeepInputFocus';

export interface ToolbarFlags {
  isSendEnabled?: boolean;
  disableAttachment?: boolean;
}

/**
 * Handed to renderChatComposer, which must call renderFooter and place what it returns, or there
 * is no input on the screen.
 */
export interface ComposerArea {
  /** Draws the row with the text input. */
  renderFooter: (flags?: ToolbarFlags) => ReactNode;
  /** The frame of a picked picture. */
  mediaItemStyle: StyleProp<ViewStyle>;
  composerStyle: StyleProp<ViewStyle>;
}

type Props = Partial<ChatInputProps>;

export interface InputToolbarProps extends Props {
  maxCharacters?: number;
  /** Draws the row with the text input, and what belongs above it. */
  renderChatComposer?: (area: ComposerArea) => ReactNode;
  /** What stands before the text input; otherwise a button, if it has something to do. */
  renderActions?: (props: Props) => ReactNode;
  onPressActionButton?: () => void;
  renderComposer?: (props: Props & ToolbarFlags) => ReactNode;
  /** What stands after it. */
  renderSend?: (props: Props & ToolbarFlags & {maxCharacters?: number}) => ReactNode;
  renderAccessory?: (props: Props) => ReactNode;
  primaryStyle?: StyleProp<ViewStyle>;
  accessoryStyle?: StyleProp<ViewStyle>;
}

const styles = StyleSheet.generate(({colors}) => ({
  toolbar: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    right: 0,
    borderTopWidth: StyleSheet.hairlineWidth,
    backgroundColor: colors.white,
  },
  inFlow: {position: 'relative'},
  row: {flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between'},
  accessory: {height: 44},
  mediaItem: {borderWidth: 1, borderColor: colors.ash, borderRadius: 8},
}));

/**
 * Used when the container style sets no top padding.
 */
const DEFAULT_SPACE_BELOW_MEDIA = 10;

/**
 * True from the first sign of a keyboard until the first sign of its going. The "will" and "did"
 * phases set the same value, so either of them is enough, and the second one changes nothing.
 * Other phases leave the state as it was.
 */
function useIsKeyboardComing(): boolean {
  const [isComing, setComing] = useState(false);
  // The effect returns what subscribePhases gives back, which React calls on unmount to end the
  // subscription.
  useEffect(
    () =>
      keyboard.subscribePhases(phase => {
        if (phase === 'willShow' || phase === 'didShow') setComing(true);
        if (phase === 'willHide' || phase === 'didHide') setComing(false);
      }),
    [],
  );
  return isComing;
}

/** Says so when the text grows past the limit, and when it is back within it. */
function useLimitAnnouncement(text: string, maxCharacters: number | undefined): void {
  const {formatMessage} = useIntl();
  // Negative once the text is too long; 0 is still within the limit.
  const charactersLeft = maxCharacters === undefined ? undefined : maxCharacters - text.length;
  const before = usePrevious(charactersLeft);
  useEffect(() => {
    // Speaks only when the sign changes. With a limit of 100, going from 100 to 101 characters
    // takes the rest from 0 to -1 and is announced; going on to 102 compares -1 with -2 and stays
    // silent. The first draw has no earlier value, so a text that is too long from the start is
    // not announced.
    if (before === undefined || charactersLeft === undefined || before < 0 === charactersLeft < 0) return;
    const message =
      charactersLeft < 0
        ? A11Y_MESSAGES.a11y_characterLimitExceeded
        : A11Y_MESSAGES.a11y_withinCharacterLimit;
    screenReader.announce(formatMessage(message));
  }, [before, charactersLeft, formatMessage]);
}

/** The input area below the messages. */
export const InputToolbar = memo(function InputToolbar({
  renderChatComposer = ({renderFooter}) => renderFooter(),
  renderActions,
  onPressActionButton,
  renderComposer,
  renderSend,
  renderAccessory,
  primaryStyle,
  accessoryStyle,
  containerStyle,
  maxCharacters,
  ...props
}: InputToolbarProps) {
  // The initializer runs once, so the choice between a floating and a docked input holds for as
  // long as the toolbar is mounted.
  const [ownEdges] = useState<Edges>(() => (isInputBoxFloating() ? [] : ['bottom']));
  const isKeyboardComing = useIsKeyboardComing();
  // A keyboard covers the device's bottom inset, so nothing need keep clear of it.
  const edges = isKeyboardComing ? [] : ownEdges;
  useLimitAnnouncement(props.text ?? '', maxCharacters);

  const keepsFocus = useKeepInputFocus();
  // Called as a function and not drawn as a component. It is a new function at each draw, and as a
  // component type it would make React mount the input again, losing focus with each typed
  // character.
  const renderFooter = ({isSendEnabled, disableAttachment}: ToolbarFlags = {}) => (
    <View ref={keepsFocus} style={[styles.row, primaryStyle]}>
      {renderActions
        ? renderActions(props)
        : onPressActionButton && <Actions onPressActionButton={onPressActionButton} />}
      {renderComposer ? renderComposer({...props, isSendEnabled}) : <Composer {...props} />}
      {renderSend ? (
        renderSend({...props, maxCharacters, isSendEnabled, disableAttachment})
      ) : (
        <Send {...props} maxCharacters={maxCharacters} />
      )}
    </View>
  );
  // The space above the input is used a second time as the margin below the composer area, so a
  // container style with a paddingTop of 6 gives a marginBottom of 6. Without any style flatten
  // may give undefined, hence the empty object.
  const {paddingTop = DEFAULT_SPACE_BELOW_MEDIA} = StyleSheet.flatten(containerStyle) ?? {};

  // Later styles win: `inFlow` turns the absolute position into a relative one while the keyboard
  // is there, and the container style can override both.
  return (
    <SafeAreaView edges={edges} style={[styles.toolbar, isKeyboardComing && styles.inFlow, containerStyle]}>
      {renderChatComposer({
        renderFooter,
        mediaItemStyle: styles.mediaItem,
        composerStyle: {marginBottom: paddingTop},
      })}
      {renderAccessory && <View style={[styles.accessory, accessoryStyle]}>{renderAccessory(props)}</View>}
    </SafeAreaView>
  );
});
