import {
  memo,
  type ReactNode,
  type Ref,
  type RefObject,
  useCallback,
  useEffect,
  useImperativeHandle,
  useMemo,
  useRef,
  useState,
} from 'react';
import type {StyleProp, TextInput, TextInputProps, TextStyle} from 'react-native';
import {keyboard} from '../../../platform/input/keyboard';
import {platform} from '../../../platform/platform';
import {generateUUID} from '../../../state/messages/makers';
import type {DraftPlace} from '../../../sync/sending/drafts';
import type {ChatUiUser} from '../../../templates/frame/transformUser';
import {useLatest} from '../../../ui-foundation/contexts/hooks';
import {composerInputVariables, toolbarStyles} from '../../composer/inputToolbarStyles';
import {useDraft} from '../../composer/useDraft';
import {InputToolbar, type InputToolbarProps} from './InputToolbar';
import type {ChatEntry, ChatInputProps, InputSize} from './types';

export interface InputAreaHandle {
  reset(): void;
}

/** Everything else goes on to the toolbar. */
export interface InputAreaProps extends Omit<InputToolbarProps, keyof ChatInputProps> {
  /** When given, it is shown whatever is typed. */
  text?: string;
  placeholder?: string;
  placeholderTextColor?: string;
  textInputProps?: TextInputProps;
  textInputStyle?: StyleProp<TextStyle>;
  textInputRef?: RefObject<TextInput | null>;
  minComposerHeight?: number;
  /** Of the chat, above the keyboard. */
  chatHeight?: number;
  maxComposerHeight?: number;
  maxInputLength?: number;
  /** Keeps what is typed when the view goes. */
  draft?: DraftPlace<string>;
  /** What is typed is told, but not kept. What stood there waits out of sight. */
  disableInput?: boolean;
  /** The input keeps its place and cannot be seen or touched. */
  inputHidden?: boolean;
  /** Nothing can be typed while the keyboard moves. */
  isKeyboardInternallyHandled?: boolean;
  /** Hears of each change, and of the empty text when the input is cleared. */
  onInputTextChanged?: (text: string) => void;
  /** Gets what the user sends, each with an id, the time and who they are. */
  onSend?: (messages: ChatEntry[]) => void;
  messageIdGenerator?: () => string;
  user?: ChatUiUser;
  renderInputToolbar?: (props: ChatInputProps) => ReactNode;
}

interface Props extends InputAreaProps {
  isMeasured: boolean;
  onMeasured: () => void;
  ref: Ref<InputAreaHandle>;
}

const DEFAULT_MIN_HEIGHT = platform.isIOS ? 33 : 41;
const DEFAULT_MAX_HEIGHT = 200;
/** The rest is for the messages. */
const LARGEST_PART = 0.5;
const INVISIBLE = {opacity: 0};

function useIsKeyboardMoving(isHandled: boolean): boolean {
  const [isMoving, setMoving] = useState(false);
  useEffect(() => {
    if (!isHandled) return;
    return keyboard.subscribePhases(phase => setMoving(phase === 'willShow' || phase === 'willHide'));
  }, [isHandled]);
  return isHandled && isMoving;
}

/** Holds the typed text, so that typing draws nothing but the input again. */
export const InputArea = memo(function InputArea({
  text: givenText,
  placeholder,
  placeholderTextColor = composerInputVariables.textInputPlaceholder,
  textInputProps,
  textInputStyle = composerInputVariables.textInputStyle,
  textInputRef,
  minComposerHeight = DEFAULT_MIN_HEIGHT,
  maxComposerHeight = DEFAULT_MAX_HEIGHT,
  chatHeight = Number.POSITIVE_INFINITY,
  maxInputLength,
  draft,
  disableInput,
  inputHidden,
  isKeyboardInternallyHandled = true,
  onInputTextChanged,
  onSend,
  messageIdGenerator = generateUUID,
  user,
  renderInputToolbar,
  isMeasured,
  onMeasured,
  ref,
  ...toolbar
}: Props) {
  const [typedText, changeText] = useDraft(draft, '');
  const [firstHeight, setFirstHeight] = useState<number>();
  const ownInput = useRef<TextInput>(null);
  const input = textInputRef ?? ownInput;
  const isLocked = useIsKeyboardMoving(isKeyboardInternallyHandled);
  const latest = useLatest({
    givenText,
    disableInput,
    isLocked,
    onInputTextChanged,
    onSend,
    messageIdGenerator,
    user,
  });

  const onTextChanged = useCallback(
    (text: string) => {
      if (latest.current.isLocked) return;
      latest.current.onInputTextChanged?.(text);
      if (latest.current.givenText === undefined && !latest.current.disableInput) changeText(() => text);
    },
    [latest, changeText],
  );

  const onInputSizeChanged = ({height}: InputSize) => {
    if (firstHeight !== undefined) return;
    setFirstHeight(Math.min(Math.max(height, minComposerHeight), maxComposerHeight));
    onMeasured();
  };

  const reset = useCallback(() => {
    input.current?.clear();
    latest.current.onInputTextChanged?.('');
    changeText(() => '');
  }, [input, latest, changeText]);
  useImperativeHandle(ref, () => ({reset}), [reset]);

  const send = useCallback<ChatInputProps['onSend']>(
    (messages = [], resetInput = false) => {
      const {user, messageIdGenerator, onSend} = latest.current;
      if (resetInput) reset();
      onSend?.(
        [messages]
          .flat()
          .map(message => ({...message, user, createdAt: Date.now(), _id: messageIdGenerator()})),
      );
    },
    [latest, reset],
  );

  const maxLength = isLocked ? 0 : maxInputLength;
  const inputProps = useMemo(
    () => ({...textInputProps, ref: input, maxLength}),
    [textInputProps, input, maxLength],
  );
  const isInvisible = !isMeasured || inputHidden;
  const minHeight = Math.max(minComposerHeight, firstHeight ?? 0);
  const maxHeight = Math.max(minHeight, Math.min(maxComposerHeight, chatHeight * LARGEST_PART));

  const props: ChatInputProps = {
    ...toolbar,
    // The height that is measured first is that of an empty input.
    text: givenText ?? (disableInput || !isMeasured ? '' : typedText),
    onTextChanged,
    onInputSizeChanged,
    onSend: send,
    placeholder,
    placeholderTextColor,
    textInputProps: inputProps,
    textInputStyle: [textInputStyle, {minHeight, maxHeight}],
    disableInput,
    containerStyle: isInvisible ? INVISIBLE : undefined,
    containerProps: isInvisible ? {pointerEvents: 'none', hideInputBox: inputHidden} : undefined,
  };
  if (renderInputToolbar) return renderInputToolbar(props);
  return <InputToolbar {...props} containerStyle={[toolbarStyles.box, props.containerStyle]} />;
});
