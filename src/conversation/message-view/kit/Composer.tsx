import {useRef} from 'react';
import type {StyleProp, TextStyle} from 'react-native';
import {Accessibility} from '../../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import type {ChatInputProps, InputSize} from './types';
import {useGrowingInput} from './useGrowingInput';

export interface ComposerProps extends Partial<Omit<ChatInputProps, 'containerStyle' | 'containerProps'>> {
  disableComposer?: boolean;
  multiline?: boolean;
  textInputStyle?: StyleProp<TextStyle>;
}

const styles = StyleSheet.create({
  input: {flex: 1, margin: 0, textAlignVertical: 'center'},
});

/** An input that is higher than its first line shows that line in its middle, also where only a top can be set. */
function centreOneLine({minHeight, lineHeight}: TextStyle): TextStyle {
  const space = Number(minHeight) - Number(lineHeight);
  return space > 0 ? {paddingTop: space / 2, paddingBottom: space / 2} : {};
}

/** The text input of the chat. It tells its size once it is laid out, and then whenever its content's size changes. */
export function Composer({
  text = '',
  placeholder,
  placeholderTextColor,
  onTextChanged,
  onInputSizeChanged,
  textInputProps,
  textInputStyle,
  disableComposer = false,
  multiline = true,
}: ComposerProps) {
  const known = useRef<InputSize>(undefined);
  const report = ({width, height}: InputSize) => {
    if (known.current?.width === width && known.current.height === height) return;
    known.current = {width, height};
    onInputSizeChanged?.({width, height});
  };
  const style = StyleSheet.flatten([styles.input, textInputStyle, textInputProps?.style]);
  const inputRef = useGrowingInput(textInputProps?.ref);

  return (
    <Accessibility.TextInput
      value={text}
      onChangeText={onTextChanged}
      placeholder={placeholder}
      placeholderTextColor={placeholderTextColor}
      multiline={multiline}
      underlineColorAndroid="transparent"
      {...textInputProps}
      ref={inputRef}
      editable={!disableComposer && textInputProps?.editable !== false}
      style={[style, centreOneLine(style)]}
      onContentSizeChange={event => {
        textInputProps?.onContentSizeChange?.(event);
        report(event.nativeEvent.contentSize);
      }}
      onLayout={event => {
        textInputProps?.onLayout?.(event);
        if (!known.current) report(event.nativeEvent.layout);
      }}
    />
  );
}
