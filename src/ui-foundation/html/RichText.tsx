import {useMemo, useState} from 'react';
import {type StyleProp, StyleSheet, type TextProps, type TextStyle, View, type ViewProps} from 'react-native';
import {parseLineBreaks} from '../intl/text';
import {StyleSheet as KitStyleSheet} from '../kit/styles/StyleSheet';
import {fontScalingConfig, getDynamicFontScale, SCALED_FONTS} from '../theme/fontScale';
import {useThemeMode} from '../theme/ThemeContext';
import {parseHtml} from './document';
import {elementRenderers, featureElements} from './elements';
import {type ElementRenderer, renderNodes} from './renderNodes';
import {applyThemeTokensToHtml} from './themeTokens';

export interface RichTextProps extends Omit<ViewProps, 'id'> {
  richText?: string;
  textStyle?: StyleProp<TextStyle>;
  /** For links that stand on what a brand can colour. */
  linkColor?: string;
  /** Renderers by tag; they win over the usual ones. That of `ACTION` draws whatever stands for a button. */
  renderers?: Readonly<Record<string, ElementRenderer>>;
  /** Tags that stand on lines of their own here. */
  blockTags?: readonly string[];
  /** Styles by tag, below those that the HTML sets itself. */
  richTextStyleSheet?: Readonly<Record<string, StyleProp<TextStyle>>>;
  defaultTextProps?: TextProps;
  /** Names of style properties that the HTML cannot set. */
  ignoredStyles?: readonly string[];
  id?: string;
}

/** The theme's font names, for what the HTML may choose from. */
export const richTextStyles = KitStyleSheet.generateVariables(({fonts}) => ({fontNames: fonts.fontNames}));

/** With large system fonts, sizes that were written for usual ones would make the text small again. */
const hasLargeFonts = (): boolean =>
  fontScalingConfig.isFontScalingEnabled() && SCALED_FONTS.includes(getDynamicFontScale());

const NO_RENDERERS = {};

const AROUND = 4;

const styles = StyleSheet.create({
  /** Whatever the HTML does, it does in its own place. Low letters fit in, and the ring around a link that has the focus. */
  place: {
    overflow: 'hidden',
    margin: -AROUND,
    padding: AROUND,
    // Phones give what has no width all the height that there is.
    minWidth: 2 * AROUND + 1,
  },
});

/** HTML as native texts, lists and images. What is not on our list of tags and attributes is left out. */
export function RichText({
  richText,
  textStyle,
  linkColor,
  renderers = NO_RENDERERS,
  blockTags,
  richTextStyleSheet = NO_RENDERERS,
  defaultTextProps,
  ignoredStyles = [],
  id,
  ...props
}: RichTextProps) {
  const themeMode = useThemeMode();
  const [fixed] = useState(() => ({
    sizes: hasLargeFonts() ? ['fontSize', 'lineHeight'] : [],
    systemFonts: Object.values(richTextStyles.fontNames),
  }));
  const nodes = useMemo(() => {
    const html = parseLineBreaks(String(richText ?? ''), '<br />');
    return parseHtml(applyThemeTokensToHtml(html, themeMode), blockTags);
  }, [richText, themeMode, blockTags]);

  return (
    <View testID={id} {...props}>
      <View style={styles.place}>
        {renderNodes(nodes, {
          renderers: {...elementRenderers, ...featureElements, ...renderers},
          tagStyles: richTextStyleSheet,
          ignoredStyles: [...fixed.sizes, ...ignoredStyles],
          systemFonts: fixed.systemFonts,
          textProps: {allowFontScaling: false, ...defaultTextProps},
          textFlowStyle: StyleSheet.flatten(textStyle) ?? {},
          linkColor,
          isInText: false,
        })}
      </View>
    </View>
  );
}
