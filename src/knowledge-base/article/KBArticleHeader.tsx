/*
 * Draws the bar above an article, with a back button, the article's title and, where
 * shouldShowMinimize allows it, a minimize button. The title is mounted all the time and only its
 * opacity moves, so the buttons keep their places while it fades. The parent decides through
 * showTitle when it is visible.
 */
import {useEffect, useState} from 'react';
import {Animated, View} from 'react-native';
import {coveredScene} from '../../platform/accessibility/accessibility';
import {platform} from '../../platform/platform';
import {useIfLandscape} from '../../shell/contexts/landscape';
import {HeaderBackButton} from '../../shell/header/HeaderBackButton';
import {MinimizeButton} from '../../shell/header/SceneHeader';
import {shouldShowMinimize} from '../../shell/header/shouldShowMinimize';
import {useHeaderStyles} from '../../shell/header/useHeaderStyles';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {SafeAreaView} from '../../ui-foundation/kit/SafeAreaView';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {isGradientEmpty, styleVariablesGenerator} from '../../ui-foundation/theme/tokens';

/**
 * In milliseconds.
 */
const FADING_TIME = 300;
/**
 * Part of the landscape padding too. That style replaces the side padding of the header instead of
 * adding to it, so the space is counted in again: a theme spacing of 40 gives 56.
 */
const SPACE = 16;

/**
 * The toolbar look is spread last and so wins over the settings before it, but it is applied only
 * when the theme has no gradient.
 */
const styles = StyleSheet.generate(({styles, colors, on}) => ({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: SPACE,
    ...(isGradientEmpty(styles) && styles.conversationToolbar),
  },
  landscape: {
    paddingLeft: SPACE + styles.homeScreen.landscapeContainer.horizontalSpacing,
    paddingRight: SPACE + styles.homeScreen.landscapeContainer.horizontalSpacing,
  },
  row: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: 16, paddingVertical: 10},
  backButton: {marginLeft: 0, marginRight: 0},
  titleArea: {flex: 1},
  title: {
    ...styleVariablesGenerator.withDynamicFont('knowledgeBase.article.header'),
    color: on.page(colors.textPrimary),
    textAlign: 'left',
  },
}));

const variables = StyleSheet.generateVariables(({styles, colors, on}) => ({
  iconColor: on.page(colors.iconTertiary),
  buttonUnderlay: styles.knowledgeBase.article.header.iconButton.button.hoverStyles.backgroundColor,
}));

interface KBArticleHeaderProps {
  /**
   * May be missing, as before the article has arrived; an empty text is drawn then.
   */
  title?: string;
  /** The title has left the page. */
  showTitle: boolean;
}

export function KBArticleHeader({title = '', showTitle}: KBArticleHeaderProps) {
  const {headerStyles, rowEdges} = useHeaderStyles(styles.header);
  const {ifLandscape} = useIfLandscape();
  const {iconColor, buttonUnderlay} = variables;
  // Made by an initializer and kept in state, so that all renders share one value and a fade is
  // not cut off by a redraw. It starts at 0, with the title hidden.
  const [opacity] = useState(() => new Animated.Value(0));
  // Number turns true into 1 and false into 0. Starting a new fade stops the one running on the
  // same value, so a quick scroll back turns the title around from where it is, without a jump.
  useEffect(() => {
    Animated.timing(opacity, {
      toValue: Number(showTitle),
      duration: FADING_TIME,
      useNativeDriver: platform.useNativeDriver,
    }).start();
  }, [opacity, showTitle]);

  // Opacity alone would leave the title readable to a screen reader, so coveredScene gets the same
  // condition.
  return (
    <View style={[headerStyles, ifLandscape(styles.landscape, undefined)]}>
      <SafeAreaView edges={rowEdges} style={styles.row}>
        <HeaderBackButton
          iconColor={iconColor}
          buttonUnderlay={buttonUnderlay}
          containerStyle={styles.backButton}
        />
        <Animated.View style={[styles.titleArea, {opacity}]} {...coveredScene(!showTitle)}>
          <Accessibility.Text numberOfLines={2} style={styles.title}>
            {title}
          </Accessibility.Text>
        </Animated.View>
        {shouldShowMinimize() && <MinimizeButton color={iconColor} buttonUnderlay={buttonUnderlay} />}
      </SafeAreaView>
    </View>
  );
}
