/*
 * Draws an error icon with a message below it, both in the error colour that suits the skin and
 * the surface. The colours are prepared for each surface by StyleSheet, and getErrorColor picks
 * one when it is called, so other views can use the same choice. Styles given by the caller come
 * last and win over the defaults.
 */
import type {Ref} from 'react';
import type {StyleProp, Text, TextStyle, ViewStyle} from 'react-native';
import {isModernSkin} from '../../core/skins';
import {currentClient} from '../../sync/currentClient';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {Icon} from '../../ui-foundation/icons/Icon';
import {ICON_NAMES} from '../../ui-foundation/icons/names';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {getTemplateBackgroundColor} from '../../ui-foundation/theme/tokens';

interface ErrorViewProps {
  /**
   * Also becomes part of the text's id, so the id changes with the message.
   */
  error?: string;
  /** What it stands on, where the container's style gives another background. */
  surface?: Parameters<typeof getErrorColor>[0];
  /**
   * Sets the icon's height and line height as well, so its box is as tall as the glyph.
   */
  iconSize?: number;
  /**
   * Laid over the error colour: a `color` in here changes the message but not the icon.
   */
  textStyle?: StyleProp<TextStyle>;
  /**
   * A background given here should be matched by `surface`, as the colour is not derived from the
   * style.
   */
  containerStyle?: StyleProp<ViewStyle>;
  /** Put on the message, so that a screen reader can be led to it. */
  accessibilityAutoFocusRef?: Ref<Text>;
}

const styles = StyleSheet.generate(({colors, styles, textTypes}) => ({
  container: {
    alignItems: 'center',
    paddingVertical: 12,
    backgroundColor: getTemplateBackgroundColor(styles, colors),
  },
  text: {...textTypes.body_S_light, marginTop: 8, textAlign: 'center', flexShrink: 1},
}));

/**
 * Two colours on three surfaces make six values. A modern skin on a sheet, for example, reads
 * red.sheet, and another skin reads textError.sheet.
 */
const errorColors = StyleSheet.generateVariables(({colors, on}) => {
  const onEach = (color: string) => ({
    page: on.page(color),
    sheet: on.sheet(color),
    template: on.template(color),
  });
  return {red: onEach(colors.red), textError: onEach(colors.textError)};
});

/** The colour in which the running skin says that something went wrong, by what it stands on. */
export const getErrorColor = (surface: keyof typeof errorColors.red): string =>
  errorColors[isModernSkin(currentClient.getSkin()) ? 'red' : 'textError'][surface];

export function ErrorView({
  error = '',
  surface = 'template',
  iconSize = 20,
  textStyle,
  containerStyle,
  accessibilityAutoFocusRef,
}: ErrorViewProps) {
  // Looked up at each render, since the skin comes from the client and not from a prop.
  const color = getErrorColor(surface);
  return (
    <Accessibility.View style={[styles.container, containerStyle]}>
      <Accessibility.View id={testConstants.errorIconView}>
        <Icon
          name={ICON_NAMES.ERROR}
          size={iconSize}
          color={color}
          style={{height: iconSize, lineHeight: iconSize}}
        />
      </Accessibility.View>
      <Accessibility.Text
        ref={accessibilityAutoFocusRef}
        id={`${testConstants.errorIconText}${error}`}
        style={[styles.text, {color}, textStyle]}
      >
        {error}
      </Accessibility.Text>
    </Accessibility.View>
  );
}
