import {type ComponentType, useCallback, useEffect, useState} from 'react';
import type {LayoutChangeEvent, TextInputProps} from 'react-native';

interface ScalingOptions {
  horizontalPadding?: number;
  fontSize?: number;
  /** Told once the placeholder fits. */
  setIsPlaceholderCalculated?: (isCalculated: boolean) => void;
}

interface ScaledInputProps {
  placeholder?: string;
  multiline?: boolean;
  disableInput?: boolean;
  textInputProps?: TextInputProps;
}

const WIDTH_WITHOUT_LAYOUT = 100;

/** As many characters as fit on one line, each taken to be half as wide as the font is high. */
export const cutPlaceholder = (placeholder: string, usableWidth: number, fontSize: number): string =>
  placeholder.slice(0, Math.max(0, Math.floor(usableWidth / (fontSize / 2))));

/**
 * Cuts a placeholder of one line to the width of its text input; a longer one would wrap or run out of view. The
 * result is never empty.
 */
export function useScaledPlaceholder({
  placeholder = '',
  horizontalPadding = 0,
  multiline = false,
  fontSize = 1,
  disableInput = false,
  setIsPlaceholderCalculated,
}: Omit<ScaledInputProps, 'textInputProps'> & ScalingOptions) {
  const [width, setWidth] = useState<number>();
  const onInputLayout = useCallback(
    (event: LayoutChangeEvent) => setWidth(event.nativeEvent?.layout?.width ?? WIDTH_WITHOUT_LAYOUT),
    [],
  );

  // An input that is enabled later keeps its size, so no further layout would tell.
  const isCalculated = width !== undefined && !disableInput;
  useEffect(() => {
    if (isCalculated) setIsPlaceholderCalculated?.(true);
  }, [isCalculated, setIsPlaceholderCalculated]);

  const usableWidth = width === undefined ? 0 : width - 2 * horizontalPadding;
  const shown = multiline ? placeholder : cutPlaceholder(placeholder, usableWidth, fontSize);
  return {placeholder: shown || ' ', onInputLayout};
}

/** Gives a text input a placeholder that fits. */
export const withScaledInputPlaceholder = <Props extends ScaledInputProps>(Input: ComponentType<Props>) =>
  function ScaledInput({
    horizontalPadding,
    fontSize,
    setIsPlaceholderCalculated,
    ...props
  }: Props & ScalingOptions) {
    const {multiline, disableInput} = props;
    const scaling = {horizontalPadding, fontSize, setIsPlaceholderCalculated};
    const {placeholder, onInputLayout} = useScaledPlaceholder({
      ...scaling,
      placeholder: props.placeholder,
      multiline,
      disableInput,
    });
    const scaled = {
      ...props,
      placeholder,
      textInputProps: {...props.textInputProps, onLayout: onInputLayout},
    };
    return <Input {...(scaled as unknown as Props)} />;
  };
