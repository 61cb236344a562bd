import {memo, useEffect, useMemo, useRef, useState} from 'react';
import {type StyleProp, Text, TextInput, type TextStyle, View, type ViewStyle} from 'react-native';
import {hiddenFromScreenReader} from '../../platform/accessibility/accessibility';
import {platform} from '../../platform/platform';
import {A11Y_MESSAGES} from '../a11y/messages';
import {accessibilityRoles} from '../a11y/roles';
import {testConstants} from '../a11y/testIds';
import {Icon} from '../icons/Icon';
import {useIntl} from '../intl/IntlProvider';
import {stylePickers} from '../theme/stylePickers';
import {styleVariablesGenerator} from '../theme/tokens';
import {AccessiblePressable} from './accessible/Pressable';
import {isBoxSpoken, KEEPS_FOCUS} from './accessible/TextInput';
import {AccessibleView} from './accessible/views';
import {debounce} from './debounce';
import {useIsRTL} from './styles/rtl';
import {StyleSheet} from './styles/StyleSheet';

export interface SearchBarProps {
  placeholder?: string;
  onChangeText?: (text: string) => void;
  /** Tells of the text only once typing has paused. */
  debounce?: boolean;
  debounceWaitTime?: number;
  /** Without a keyboard: it has been pressed. */
  onFocus?: () => void;
  onBlur?: () => void;
  showSoftInputOnFocus?: boolean;
  style?: StyleProp<ViewStyle>;
}

const ignore = () => {};

const styles = StyleSheet.generate(({styles: theme}) => {
  const input = theme.input.default;
  return {
    bar: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      minHeight: 36,
      ...stylePickers.padding(input),
      ...stylePickers.borderRadius(input),
      borderWidth: 1,
      borderColor: input.borderColor,
      backgroundColor: input.backgroundColor,
    },
    focused: {borderColor: input.focusStyles.borderColor},
    field: {
      ...styleVariablesGenerator.withDynamicFont('input.default'),
      color: input.color,
      textAlign: 'left',
      flex: 1,
      minWidth: 0,
      paddingVertical: 0,
    },
    placeholder: {color: input.placeholderColor},
  };
});

const variables = StyleSheet.generateVariables(({styles: theme}) => ({
  placeholderColor: theme.input.default.placeholderColor,
}));

/** The bar around the field shows the focus, so the browser's own ring would be a second one. */
const NO_RING = platform.isWeb ? ({outlineStyle: 'none'} as unknown as TextStyle) : undefined;

const SearchIcon = () => (
  <View {...hiddenFromScreenReader(true)}>
    <Icon name="search" size={14} color={variables.placeholderColor} testId={testConstants.searchIcon} />
  </View>
);

/** Looks like the field, and leads to where somebody can type. */
function SearchButton({placeholder, onFocus, style}: SearchBarProps) {
  return (
    <AccessiblePressable
      id={testConstants.searchBar}
      // Not on focus, which a browser gives back to it when the user returns.
      onPress={onFocus && (() => onFocus())}
      style={({pressed}) => [styles.bar as ViewStyle, style, pressed && styles.focused]}
      accessibilityConfig={{
        // In a browser that is a region of the page, which nobody can press.
        accessibilityRole: platform.isWeb ? accessibilityRoles.button : accessibilityRoles.search,
        accessibilityLabel: placeholder,
      }}
    >
      <SearchIcon />
      <Text allowFontScaling={false} numberOfLines={1} style={[styles.field, styles.placeholder]}>
        {placeholder}
      </Text>
    </AccessiblePressable>
  );
}

function SearchField({
  placeholder = '',
  onChangeText = ignore,
  debounce: isDebounced = true,
  debounceWaitTime = 400,
  onFocus,
  onBlur,
  style,
}: SearchBarProps) {
  const {formatMessage} = useIntl();
  const isRTL = useIsRTL();
  const [text, setText] = useState('');
  const [isFocused, setIsFocused] = useState(false);
  const field = useRef<TextInput>(null);

  const report = useMemo(
    () => debounce(onChangeText, isDebounced ? debounceWaitTime : undefined),
    [onChangeText, isDebounced, debounceWaitTime],
  );
  useEffect(() => report.cancel, [report]);

  const typed = formatMessage(A11Y_MESSAGES.a11y_typedMessage, {message: text});
  const label = text ? `${placeholder}. ${typed}` : placeholder;

  return (
    <AccessibleView
      id={testConstants.searchBar}
      style={[styles.bar as ViewStyle, style, isFocused && styles.focused]}
      // The field is only as high as its text; a thumb meets the bar.
      hitSlop={4}
      onStartShouldSetResponder={() => true}
      onResponderRelease={() => field.current?.focus()}
      accessibilityConfig={{
        accessible: isBoxSpoken(),
        importantForAccessibility: isBoxSpoken() ? 'yes' : 'no',
        accessibilityRole: accessibilityRoles.search,
        accessibilityLabel: label,
      }}
    >
      <SearchIcon />
      <TextInput
        ref={field}
        allowFontScaling={false}
        // What is found stays in sight on a phone held sideways.
        disableFullscreenUI
        {...KEEPS_FOCUS}
        accessibilityLabel={platform.isWeb ? placeholder : label}
        placeholder={placeholder}
        placeholderTextColor={variables.placeholderColor}
        value={text}
        style={[styles.field, isRTL && {textAlign: 'right'}, NO_RING]}
        onChangeText={next => {
          setText(next);
          report(next);
        }}
        onFocus={() => {
          setIsFocused(true);
          onFocus?.();
        }}
        onBlur={() => {
          setIsFocused(false);
          onBlur?.();
        }}
      />
    </AccessibleView>
  );
}

/** A field to search in. Where it brings no keyboard, it is a button to somewhere else. */
export const SearchBar = memo(function SearchBar({showSoftInputOnFocus = true, ...props}: SearchBarProps) {
  return showSoftInputOnFocus ? <SearchField {...props} /> : <SearchButton {...props} />;
});
