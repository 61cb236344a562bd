/*
 * Works out the style of a template's frame and whether its change from form to summary is
 * animated. The style has three layers: the look of the kind's frame, a size by type, and the
 * moving width and opacity. The view inside is handed animValue and setInitialWidth, and the width
 * it reports through the latter starts the visible part.
 */
import {useRef, useState} from 'react';
import type {Animated, StyleProp, ViewStyle} from 'react-native';
import type {Attachment} from '../../core/records';
import {useChatMessageMaxWidth, useMediaAttachmentWidth} from '../../shell/attachments/messageWidths';
import {getAttachmentKind} from '../../state/messages/attachmentKinds';
import {animationCompat} from '../../ui-foundation/animation/animationCompat';
import {ChatTemplateStyles} from '../frame/templateStyles';
import {isAttachmentSubmitted} from './isAttachmentSubmitted';

const {isAnimationEnabled, sharedValue, interpolate} = animationCompat;

const MAP_PROPORTION = 0.7;

/** Where a type has a size of its own. */
function sizeOf({type, cardAttachmentList = []}: Attachment, width: number, maxWidth: number): ViewStyle {
  switch (type) {
    case 'QUICK_SELECT_CARD':
    case 'QUICK_SELECT_PILLS':
      return {width: maxWidth};
    case 'GEO_LOCATION':
      // A width of 200 gives a map 140 high.
      return {width, height: MAP_PROPORTION * width};
    case 'CAROUSEL':
    case 'RICH_TEXT_CAROUSEL':
      // Several cards get no width from here; a single card, or an empty list, is held to the
      // given width.
      return cardAttachmentList.length > 1 ? {} : {width};
    default:
      return {width};
  }
}

interface AnimatedStyles {
  containerStyle: StyleProp<ViewStyle>;
  /** The form has become its summary before the user's eyes: the frame closes around the tick, and widens again. */
  shouldAnimate: boolean;
  animValue?: Animated.Value;
  setInitialWidth: (width: number) => void;
}

export function useAnimatedStyles(attachment: Attachment): AnimatedStyles {
  const width = useMediaAttachmentWidth();
  const maxWidth = useChatMessageMaxWidth();
  const animValue = sharedValue(0);
  const [initialWidth, setInitialWidth] = useState(0);

  const isSubmitted = isAttachmentSubmitted(attachment);
  // Written during the render, so it already holds true when the form turns into its summary. A
  // form that is submitted from its first render leaves it false, and its summary appears without
  // movement.
  const wasSeenOpen = useRef(false);
  if (!isSubmitted) wasSeenOpen.current = true;
  const isNarrowed = attachment.type !== 'FEEDBACK_FORM';
  const shouldAnimate = isAnimationEnabled && isNarrowed && isSubmitted && wasSeenOpen.current;

  const style = ChatTemplateStyles[getAttachmentKind(attachment.type)?.frame ?? 'container'];
  // With a measured width of 120 and a full width of 260, the frame is 120 wide at 0, 190 at 0.5
  // and 260 at 1.
  const moving = shouldAnimate && {
    // Until the summary has been measured there is nothing to see.
    opacity: initialWidth ? 1 : 0,
    width: initialWidth
      ? interpolate(animValue, {inputRange: [0, 1], outputRange: [initialWidth, width]})
      : width,
  };
  // Later entries win, so the moving width has to come after the fixed one. Without animation the
  // last entry is false, which React Native ignores.
  const containerStyle = [style, sizeOf(attachment, width, maxWidth), moving] as StyleProp<ViewStyle>;
  return {containerStyle, shouldAnimate, animValue, setInitialWidth};
}
