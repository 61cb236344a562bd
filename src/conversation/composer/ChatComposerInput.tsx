/*
 * Puts the text input inside a frame and decides which of the two a screen reader meets. If
 * isBoxSpoken() holds, the frame carries the label and reports accessibility focus; otherwise the
 * input carries the label, and the frame is left out of accessibility and passes on focus and
 * blur. Both ways end in the same onFocusChange, which remembers whether the user is here and
 * tells the parent about the first visit. The object chosen by getTarget serves both the parent,
 * through composerRef, and the initial focus.
 */
import {useEffect, useImperativeHandle, useRef, useState} from 'react';
import type {View} from 'react-native';
import {screenReader} from '../../platform/accessibility/screenReader';
import {platform} from '../../platform/platform';
import {useIsCallInProgress} from '../../shell/contexts/overlays';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {useLatest, useUpdateEffect} from '../../ui-foundation/contexts/hooks';
import {useOrientation} from '../../ui-foundation/contexts/orientation';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {useSetAccessibilityFocus} from '../../ui-foundation/kit/accessible/accessibilityFocus';
import {isBoxSpoken} from '../../ui-foundation/kit/accessible/TextInput';
import {withScaledInputPlaceholder} from '../../ui-foundation/kit/useScaledPlaceholder';
import {isSubmitOnReturnEnabled} from '../message-view/chatInputConfig';
import {ChatKitVariant} from '../message-view/kit/ChatKitVariant';
import {composerInputStyles as styles, composerInputVariables as variables} from './inputToolbarStyles';
import type {ComposerProps} from './types';
import {useComposerSubmit} from './useComposerSubmit';

interface ChatComposerInputProps extends ComposerProps {
  setIsPlaceholderCalculated?: (isCalculated: boolean) => void;
}

/**
 * Takes only the frame itself out of the reader's path. The value 'no' leaves the children
 * reachable, so the input inside can still be found.
 */
const NOT_ACCESSIBLE = {accessible: false, importantForAccessibility: 'no'} as const;

/**
 * Made once, outside the component. Wrapping during render would create a new component type each
 * time, and React would then remount the input and lose its focus.
 */
const ScaledComposer = withScaledInputPlaceholder(ChatKitVariant.Composer);

/** Where the user types. */
export function ChatComposerInput({
  composerRef,
  setInputBoxInitialA11yFocus,
  setIsPlaceholderCalculated,
  ...props
}: ChatComposerInputProps) {
  const {text = '', placeholder = '', textInputProps, textInputStyle, containerProps} = props;
  const {disableInput, isConversationClosed, shouldRenderPersistentMenu} = props;
  const {formatMessage} = useIntl();
  const {isLandscape} = useOrientation();
  const {handleAction} = useComposerSubmit(props);
  // Either flag alone is enough to stop typing. The value drives the label, the announcements,
  // disableComposer and the disabled style together.
  const isTypingAllowed = !disableInput && !isConversationClosed;

  const frame = useRef<View>(null);
  const input = textInputProps?.ref;
  // The ref from textInputProps is handed over as it is, without reading a current value. The
  // empty object stands in while there is neither a frame nor an input, so callers get an object
  // in that case too.
  const getTarget = () => (isBoxSpoken() ? frame.current : (input as object | undefined)) ?? {};
  // getTarget is a new function on each render, so the handle depends on the input ref instead and
  // is kept while that stays the same.
  useImperativeHandle(composerRef, getTarget, [input]);
  useInitialFocus(getTarget, Boolean(containerProps?.hideInputBox));
  const onFocusChange = useFocusReports({
    isTypingAllowed,
    isConversationClosed,
    placeholder,
    setInputBoxInitialA11yFocus,
  });

  // Comes out falsy when typing is off or the text is empty, and the label then falls back to the
  // bare placeholder.
  const typed = isTypingAllowed && text && formatMessage(A11Y_MESSAGES.a11y_typedMessage, {message: text});
  // With the placeholder "Message" and the text "hi", a phone gets "Message . " followed by the
  // formatted typed-message text, while a browser gets just "Message".
  const label = {
    // On phones it stands in for the text, which a browser reads by itself.
    accessibilityLabel: typed && !platform.isWeb ? `${placeholder} . ${typed}` : placeholder,
    accessibilityHint: formatMessage(A11Y_MESSAGES.a11y_textField),
  };
  const spokenBox = {onAccessibilityFocusChange: onFocusChange, accessibilityConfig: label};
  const silentBox = {
    onFocus: () => onFocusChange(true),
    onBlur: () => onFocusChange(false),
    accessibilityConfig: NOT_ACCESSIBLE,
  };

  // The order of the spreads matters. What is set after props and textInputProps wins over the
  // caller's values, so a caller can't replace the submit handler or switch the composer back on.
  // The styles follow the same rule, with the disabled look last.
  return (
    <Accessibility.FocusView
      ref={frame}
      {...(isBoxSpoken() ? spokenBox : silentBox)}
      style={[styles.frame, isLandscape && !shouldRenderPersistentMenu && styles.landscapeFrame]}
    >
      <ScaledComposer
        {...props}
        disableComposer={!isTypingAllowed}
        horizontalPadding={variables.placeholderHorizontalPadding}
        fontSize={variables.textInputStyle.fontSize}
        setIsPlaceholderCalculated={setIsPlaceholderCalculated}
        textInputProps={{
          ...textInputProps,
          ...(!isBoxSpoken() && label),
          submitBehavior: isSubmitOnReturnEnabled() ? 'submit' : 'newline',
          onSubmitEditing: handleAction,
        }}
        textInputStyle={[
          textInputStyle,
          isLandscape && styles.landscapeInput,
          !isTypingAllowed && styles.disabledInput,
        ]}
      />
    </Accessibility.FocusView>
  );
}

/** A screen reader begins at the composer, unless there is none or a call has the user's attention. */
function useInitialFocus(getTarget: () => object, isHidden: boolean): void {
  const isCallInProgress = useIsCallInProgress();
  const setAccessibilityFocus = useSetAccessibilityFocus();
  // The target is read through a ref because getTarget changes on each render. As a dependency it
  // would run the effect every time and pull the reader back to the composer while the user is
  // elsewhere.
  const latestTarget = useLatest(getTarget);
  // Runs again when the box is shown after being hidden or when a call ends, so the focus that was
  // held back then is set at that moment.
  useEffect(() => {
    if (!isHidden && !isCallInProgress) setAccessibilityFocus(latestTarget.current());
  }, [isHidden, isCallInProgress, setAccessibilityFocus, latestTarget]);
}

/** Whoever is at the composer hears when typing is switched on or off. Once the conversation is closed, others say so. */
function useFocusReports({
  isTypingAllowed,
  isConversationClosed,
  placeholder,
  setInputBoxInitialA11yFocus,
}: Pick<ComposerProps, 'placeholder' | 'setInputBoxInitialA11yFocus' | 'isConversationClosed'> & {
  isTypingAllowed: boolean;
}) {
  // A ref is enough, because only the effect below reads it and a change needs no new render.
  const hasFocus = useRef(false);
  const [wasFocused, setWasFocused] = useState(false);
  const latestPlaceholder = useLatest(placeholder);
  // A closure also switches typing off, but isConversationClosed is already true in that render,
  // so nothing is announced twice. The placeholder comes from a ref, so a change of its wording
  // alone announces nothing.
  useUpdateEffect(() => {
    if (hasFocus.current && !isConversationClosed)
      screenReader.announce(latestPlaceholder.current ?? '', {queue: true});
  }, [isTypingAllowed]);

  return (isFocused: boolean) => {
    hasFocus.current = isFocused;
    // Leaving only clears the ref. For focus, blur, focus, the ref goes true, false, true, while
    // the parent is told once, on the first focus.
    if (!isFocused || wasFocused) return;
    setWasFocused(true);
    setInputBoxInitialA11yFocus?.(true);
  };
}
