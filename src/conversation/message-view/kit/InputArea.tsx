import {
  memo,
  type ReactNode,
  type Ref,
  useCallback,
  useImperativeHandle,
  useMemo,
  useRef,
  useState,
} from 'react';
import type {StyleProp, TextInput, TextInputProps, TextStyle} from 'react-native';
import {useLatest} from '../../../ui-foundation/contexts/hooks';
import type {ChatInputProps, InputSize} from './types';

export interface InputAreaHandle {
  reset(): void;
}

export interface InputAreaProps {
  /** When given, it is shown whatever is typed. */
  text?: string;
  placeholder?: string;
  placeholderTextColor?: string;
  textInputProps?: TextInputProps;
  textInputStyle?: StyleProp<TextStyle>;
  minComposerHeight: number;
  maxComposerHeight?: number;
  maxInputLength?: number;
  /** What is typed is told, but not kept. */
  disableInput?: boolean;
  /** The input keeps its place and cannot be seen or touched. */
  inputHidden?: boolean;
  /** Hears of each change, and of the empty text when the input is cleared. */
  onInputTextChanged?: (text: string) => void;
  renderInputToolbar: (props: ChatInputProps) => ReactNode;
}

interface Props extends InputAreaProps {
  isMeasured: boolean;
  onMeasured: () => void;
  ref: Ref<InputAreaHandle>;
}

const DEFAULT_MAX_HEIGHT = 200;
const INVISIBLE = {opacity: 0};

/** Holds the typed text, so that typing draws nothing but the input again. */
export const InputArea = memo(function InputArea({
  text: givenText,
  placeholder,
  placeholderTextColor,
  textInputProps,
  textInputStyle,
  minComposerHeight,
  maxComposerHeight = DEFAULT_MAX_HEIGHT,
  maxInputLength,
  disableInput,
  inputHidden,
  onInputTextChanged,
  renderInputToolbar,
  isMeasured,
  onMeasured,
  ref,
}: Props) {
  const [typedText, setTypedText] = useState('');
  const [firstHeight, setFirstHeight] = useState<number>();
  const input = useRef<TextInput>(null);
  const latest = useLatest({givenText, disableInput, onInputTextChanged});

  const onTextChanged = useCallback(
    (text: string) => {
      latest.current.onInputTextChanged?.(text);
      if (latest.current.givenText === undefined && !latest.current.disableInput) setTypedText(text);
    },
    [latest],
  );

  const onInputSizeChanged = ({height}: InputSize) => {
    if (firstHeight !== undefined) return;
    setFirstHeight(Math.min(Math.max(height, minComposerHeight), maxComposerHeight));
    onMeasured();
  };

  useImperativeHandle(ref, () => ({
    reset() {
      input.current?.clear();
      latest.current.onInputTextChanged?.('');
      setTypedText('');
    },
  }));

  const inputProps = useMemo(
    () => ({...textInputProps, ref: input, maxLength: maxInputLength}),
    [textInputProps, maxInputLength],
  );
  const isInvisible = !isMeasured || inputHidden;
  const minHeight = Math.max(minComposerHeight, firstHeight ?? 0);

  return renderInputToolbar({
    text: givenText ?? typedText,
    onTextChanged,
    onInputSizeChanged,
    placeholder,
    placeholderTextColor,
    textInputProps: inputProps,
    textInputStyle: [textInputStyle, {minHeight, maxHeight: Math.max(minHeight, maxComposerHeight)}],
    disableInput,
    containerStyle: isInvisible ? INVISIBLE : undefined,
    containerProps: isInvisible ? {pointerEvents: 'none', hideInputBox: inputHidden} : undefined,
  });
});
