/*
 * Renders a themed push button in two layers: an outer pressable that handles presses, and a
 * memoized body with an icon or image and a label. Theme branches are turned into flat style
 * entries with keys such as `button.md` or `label.primary.disabled`, and rendering only looks up
 * those that fit the props. The pressed state starts in the pressable and flows down through its
 * children function, so the body and the label can both react to it.
 */
import {memo, type ReactNode} from 'react';
import type {ImageStyle, StyleProp, TextProps, TextStyle, ViewStyle} from 'react-native';
import {compactObject, EMPTY_OBJECT} from '../../../core/utils/objects';
import {testConstants} from '../../a11y/testIds';
import {Icon} from '../../icons/Icon';
import type {IconName} from '../../icons/names';
import {styleVariablesGenerator} from '../../theme/tokens';
import {AccessiblePressable, type AccessiblePressableProps, type PressState} from '../accessible/Pressable';
import {touchAreaFor} from '../accessible/touchArea';
import type {PressRecord} from '../accessible/types';
import {AccessibleText, AccessibleView} from '../accessible/views';
import {MESSAGE_PICTURE} from '../images/imageCache/cachePath';
import {NetworkImage} from '../images/NetworkImage';
import {StyleSheet} from '../styles/StyleSheet';
import type {KitStyle, StyleBranch, StyleVariables} from '../styles/styleTypes';
import {ROOM_FOR_LOW_LETTERS} from '../styles/styleUtils';
import {BUTTON_SIZES, BUTTON_VARIANTS, type ButtonSize, type ButtonVariant} from './buttonTypes';

/**
 * Either a finished style or a function of the pressed state; `resolve` turns both into a style.
 */
type StateStyle<Style> = StyleProp<Style> | ((state: PressState) => StyleProp<Style>);

export interface ButtonContentProps {
  variant?: ButtonVariant;
  size?: ButtonSize;
  label?: ReactNode;
  iconName?: IconName;
  /** Wins over the icon. */
  imageUrl?: string;
  disabled?: boolean;
  pressed?: boolean;
  /** Wins over the disabled look. */
  selected?: boolean;
  /** Looks disabled, but can still be pressed. */
  showDisabledStyle?: boolean;
  labelProps?: TextProps;
  labelStyle?: StateStyle<TextStyle>;
  labelContainerStyle?: StateStyle<ViewStyle>;
  imageStyle?: StyleProp<ImageStyle>;
}

/**
 * `pressed` is left out because the pressable reports it; a caller can't set it.
 */
export interface StyledButtonProps<Data = unknown> extends Omit<ButtonContentProps, 'pressed'> {
  onPress?: (record: PressRecord<Data>) => void;
  /** For the pressable itself: `id`, `data`, `throttleDuration`, `accessibilityConfig`. */
  buttonProps?: AccessiblePressableProps<Data>;
  buttonContainerStyle?: StateStyle<ViewStyle>;
}

/**
 * Links the state names used in style keys to the theme's branches. The pressed look is read from
 * the `:hover` branch.
 */
const STATES = {disabled: ':disabled', selected: ':selected', pressed: ':hover'} as const;

type StandardButton = StyleVariables['styles']['button']['standard'];

/**
 * A missing branch yields undefined for each key instead of throwing, so a variant or state that
 * the theme doesn't describe is allowed.
 */
const pick = (branch: object | undefined, ...keys: string[]): KitStyle =>
  compactObject(Object.fromEntries(keys.map(key => [key, (branch as StyleBranch | undefined)?.[key]])));

/**
 * Makes eight entries for a variant: body and label in the plain look, and both again for each of
 * three states. For `primary` these run from `button.primary` to `label.primary.pressed`.
 */
function variantStyles(standard: StandardButton, variant: ButtonVariant): Record<string, KitStyle> {
  const own = standard[variant];
  const entries: Record<string, KitStyle> = {
    [`button.${variant}`]: {
      gap: 6,
      flexDirection: 'row',
      ...pick(standard.default, 'justifyContent', 'alignItems', 'borderWidth'),
      ...pick(own, 'backgroundColor', 'borderColor'),
    },
    [`label.${variant}`]: {...pick(own, 'color'), ...pick(standard.default, 'textAlign', 'fontFamily')},
  };
  for (const [state, key] of Object.entries(STATES)) {
    // Opacity is copied for the disabled state alone; one set in the selected or pressed branch
    // has no effect.
    const opacity = state === 'disabled' ? ['opacity'] : [];
    entries[`button.${variant}.${state}`] = pick(own?.[key], 'backgroundColor', 'borderColor', ...opacity);
    entries[`label.${variant}.${state}`] = pick(own?.[key], 'color');
  }
  return entries;
}

const BODY_KEYS = [
  'minHeight',
  'minWidth',
  'paddingLeft',
  'paddingRight',
  'paddingTop',
  'paddingBottom',
  'borderRadius',
];

/**
 * These keys share one object with those of the variants and are merged in after them, so a size
 * must not have the same name as a variant: its entry would replace the other.
 */
const sizeStyles = (standard: StandardButton, size: ButtonSize): Record<string, KitStyle> => ({
  [`button.${size}`]: pick(standard[size], ...BODY_KEYS),
  [`label.${size}`]: styleVariablesGenerator.withDynamicFont(`button.standard.${size}`),
  [`buttonImage.${size}`]: pick(standard[size]?.icon, 'height', 'width', 'borderRadius'),
});

const styles = StyleSheet.generate(({styles: theme}): Record<string, KitStyle> => {
  const standard = theme.button.standard;
  return {
    ...Object.assign({}, ...Object.values(BUTTON_VARIANTS).map(variant => variantStyles(standard, variant))),
    ...Object.assign({}, ...Object.values(BUTTON_SIZES).map(size => sizeStyles(standard, size))),
    mayShrink: {flexShrink: 1},
    label: {flexShrink: 1, ...ROOM_FOR_LOW_LETTERS},
  };
});

const variables = StyleSheet.generateVariables(({colors, on, styles: theme}) => ({
  iconColor: on.button(colors.iconPrimary),
  // An icon takes a single size, so the shorter side is used to fit the box: 20 by 16 gives 16.
  // Without a size, or without an icon in the theme for it, the result is 0.
  iconSize: (size: ButtonSize | undefined) => {
    const {height = 0, width = 0} = (size && theme.button.standard[size]?.icon) || {};
    return Math.min(height, width);
  },
}));

/** The styles of the button's body or its label; later ones win. */
function partStyle(part: 'button' | 'label', props: ButtonContentProps): KitStyle[] {
  const {variant, size, disabled, showDisabledStyle, selected, pressed} = props;
  const own = `${part}.${variant}`;
  // Being selected cancels the disabled look, whichever of the two props asked for it. It doesn't
  // make a disabled button pressable.
  const isDisabled = !selected && (disabled || showDisabledStyle);
  // Order decides: size, variant, then states. A pressed `md` button of variant `primary` with
  // `showDisabledStyle` gets `button.md`, `button.primary`, `button.primary.disabled` and
  // `button.primary.pressed`, so a pressed background covers the disabled one while the disabled
  // opacity stays unless a later style sets it.
  return [
    styles[`${part}.${size}`],
    styles[own],
    ...(isDisabled ? [styles[`${own}.disabled`]] : []),
    ...(selected ? [styles[`${own}.selected`]] : []),
    ...(pressed ? [styles[`${own}.pressed`]] : []),
  ];
}

const resolve = <Style,>(style: StateStyle<Style>, pressed: boolean): StyleProp<Style> =>
  typeof style === 'function' ? (style as (state: PressState) => StyleProp<Style>)({pressed}) : style;

/**
 * The memo compares props shallowly, so a style object or function created anew by the caller on
 * each render makes the content render again.
 */
const ButtonContent = memo(function ButtonContent(props: ButtonContentProps) {
  const {label, size, imageUrl, iconName, imageStyle, labelProps, pressed = false} = props;
  const {labelStyle = EMPTY_OBJECT, labelContainerStyle = EMPTY_OBJECT} = props;
  // The caller's styles follow the theme's and win over them. `labelProps` is spread after `id`
  // and `style`, so a `style` in it replaces the label's whole look instead of adding to it. A
  // label that is a string serves as its own test identifier.
  return (
    <AccessibleView
      style={[partStyle('button', props), resolve(labelContainerStyle, pressed)] as StyleProp<ViewStyle>}
    >
      {imageUrl ? (
        <NetworkImage
          {...MESSAGE_PICTURE}
          source={{uri: imageUrl}}
          style={[styles[`buttonImage.${size}`] as ImageStyle, imageStyle]}
        />
      ) : (
        iconName && <Icon name={iconName} color={variables.iconColor} size={variables.iconSize(size)} />
      )}
      <AccessibleText
        id={typeof label === 'string' ? label : testConstants.styledButtonLabel}
        style={
          [styles.label, partStyle('label', props), resolve(labelStyle, pressed)] as StyleProp<TextStyle>
        }
        {...labelProps}
      >
        {label}
      </AccessibleText>
    </AccessibleView>
  );
});

/** The messenger's push button. Its whole look comes from the theme. */
export function StyledButton<Data = unknown>({
  onPress,
  disabled = false,
  buttonProps,
  buttonContainerStyle = EMPTY_OBJECT,
  ...contentProps
}: StyledButtonProps<Data>) {
  // The touch area comes from the size entry because the pressable's own style says nothing of the
  // body's height: a `minHeight` of 36 adds 4 above and below. `buttonProps` is spread last, so an
  // `onPress`, `style` or `disabled` in it replaces the one above, while the body's look still
  // follows the outer `disabled`.
  return (
    <AccessiblePressable<Data>
      onPress={onPress}
      disabled={disabled}
      hitSlop={touchAreaFor(styles[`button.${contentProps.size}`] as ViewStyle)}
      style={({pressed}) => [styles.mayShrink as ViewStyle, resolve(buttonContainerStyle, pressed)]}
      {...buttonProps}
    >
      {({pressed}) => <ButtonContent {...contentProps} disabled={disabled} pressed={pressed} />}
    </AccessiblePressable>
  );
}
