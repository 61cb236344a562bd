/*
 * Draws a picture or a tick with a title beside it, and can fade the title in while the
 * surrounding frame widens. The layout of the title starts it all: from its measured width the
 * template works out how wide the frame should be at first, reports that through setInitialWidth
 * and then runs animValue to 1. The frame owns animValue and passes it in, so the title's opacity
 * and the frame can follow the same value.
 */
import {memo, useRef, useState} from 'react';
import type {Animated, LayoutChangeEvent, Text} from 'react-native';
import {useMediaAttachmentWidth} from '../../shell/attachments/messageWidths';
import {UNSPOKEN} from '../../ui-foundation/a11y/settings';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {animationCompat} from '../../ui-foundation/animation/animationCompat';
import {Icon} from '../../ui-foundation/icons/Icon';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {useInheritingRef} from '../../ui-foundation/kit/accessible/accessibilityFocus';
import {MESSAGE_PICTURE} from '../../ui-foundation/kit/images/imageCache/cachePath';
import {type ImageSource, NetworkImage} from '../../ui-foundation/kit/images/NetworkImage';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {getChatMessageSecondaryColor} from '../../ui-foundation/theme/tokens';

export interface SummaryTemplateProps {
  /** Thanks the user. */
  title?: string;
  /** Stands before the title in place of the tick. */
  image?: ImageSource | string;
  hideImage?: boolean;
  /** These come from the frame of the template; without them nothing moves. */
  shouldAnimate?: boolean;
  /**
   * Serves as the title's opacity, so 0 hides the title and 1 shows it fully.
   */
  animValue?: Animated.Value;
  setInitialWidth?: (width: number) => void;
}

/**
 * Used both for the row's padding and for the starting width in follow, which must agree.
 */
const PADDING = 12;
const DURATION = 600;

const styles = StyleSheet.generate(({colors, on, textTypes, styles: theme}) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 20,
    paddingHorizontal: PADDING,
  },
  tick: {
    width: 36,
    height: 36,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.primary,
  },
  image: {width: 40, height: 40},
  title: {
    ...textTypes.body_S_light,
    flex: 1,
    color: on.template(getChatMessageSecondaryColor(theme, colors)),
    textAlign: 'left',
  },
}));

const variables = StyleSheet.generateVariables(({styles: theme}) => ({
  tickColor: theme.button.standard.primary.fill,
}));

const {animatedViews, timing, easing} = animationCompat;

/** One line in the place of a submitted form. It appears with the frame that widens around it. */
export const SummaryTemplate = memo(function SummaryTemplate({
  title,
  image,
  hideImage = false,
  shouldAnimate = false,
  animValue,
  setInitialWidth,
}: SummaryTemplateProps) {
  const width = useMediaAttachmentWidth();
  // Keeps the value of the first render, so a later change of shouldAnimate neither starts nor
  // drops the animation midway.
  const [isAnimated] = useState(shouldAnimate);
  const hasStarted = useRef(false);
  const titleRef = useInheritingRef<Text>();

  // Without animation the frame gets its full width at once.
  const follow = ({nativeEvent}: LayoutChangeEvent) => {
    if (!isAnimated) return setInitialWidth?.(width);
    // Leaves room for all that stands before the title. With a width of 300 and the tick, the
    // title gets 300 - 24 - 36 - 8 = 232, so the frame starts at 300 - 232 - 12 = 56: the left
    // padding, the tick and the gap. A hidden picture leaves just the padding of 12.
    setInitialWidth?.(width - (nativeEvent.layout?.width ?? 0) - PADDING);
    // Further layouts still report a starting width but must not start the animation again. A ref
    // is enough, as nothing drawn depends on it.
    if (hasStarted.current) return;
    hasStarted.current = true;
    // The frame's width moves along, which only the main loop can do.
    timing(animValue, {
      toValue: 1,
      duration: DURATION,
      easing: easing.out(easing.ease),
      useNativeDriver: false,
    });
  };

  // An empty string counts as no image and gives the tick; other strings are taken as the address
  // of the picture.
  const picture = image ? (
    <NetworkImage
      {...MESSAGE_PICTURE}
      source={typeof image === 'string' ? {uri: image} : image}
      resizeMode="contain"
      style={styles.image}
    />
  ) : (
    <Icon name="check" size={18} color={variables.tickColor} />
  );
  // The row has the full width from the start, even while the frame is narrower, so the title is
  // measured at its final size. The picture is decoration and is kept from screen readers, and the
  // round background belongs to the tick alone.
  return (
    <Accessibility.View style={[styles.row, {width}]}>
      {!hideImage && (
        <Accessibility.View accessibilityConfig={UNSPOKEN} style={!image && styles.tick}>
          {picture}
        </Accessibility.View>
      )}
      <animatedViews.Text
        ref={titleRef}
        testID={testConstants.formSummary}
        allowFontScaling={false}
        onLayout={follow}
        style={[styles.title, isAnimated && {opacity: animValue}]}
      >
        {title}
      </animatedViews.Text>
    </Accessibility.View>
  );
});
