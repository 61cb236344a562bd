/*
 * Renders a video element of HTML content as a pressable box that opens the media preview.
 * HtmlVideo picks one address, works out the box from the style or the attributes, and hands the
 * same media item to VideoMedia for display and to the preview on a press.
 */
import {useRef} from 'react';
import type {View} from 'react-native';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {isElement} from '../../ui-foundation/html/document';
import {toAspectRatio} from '../../ui-foundation/html/elements';
import type {ElementRenderer, ElementRendererProps} from '../../ui-foundation/html/renderNodes';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {MediaTypes} from '../mediaTypes';
import {useOpenMediaPreview} from '../preview/openPreview';
import {VideoMedia} from '../views/VideoMedia';

const variables = StyleSheet.generateVariables(({styles}) => ({
  aspectRatio: Number(styles.cards.defaultRichMediaContainer.aspectRatio),
}));
const styles = StyleSheet.create({
  filling: {width: '100%', height: '100%'},
  black: {backgroundColor: 'black'},
});

function HtmlVideo({element, style}: ElementRendererProps) {
  const {formatMessage} = useIntl();
  const openMediaPreview = useOpenMediaPreview();
  const button = useRef<View>(null);
  // The element's own src comes first, then those of its direct child elements in document order;
  // missing and empty ones are skipped.
  const sources = [element, ...element.children.filter(isElement)].map(({attributes}) => attributes.src);
  const source = sources.find(Boolean);
  // Has to stay below the hooks, which must run in the same order on every render.
  if (!source) return null;

  // A size in the style wins; the attribute counts where the style has none.
  const {width: ownWidth = element.attributes.width, height: ownHeight = element.attributes.height} = style;
  const [width, height] = [ownWidth, ownHeight].map(size => Number.parseFloat(String(size)));
  // A missing size has become NaN, which fails the comparison just as zero does. A width of 640
  // without a height thus stays 640 wide and takes the theme's ratio.
  const aspectRatio = width > 0 && height > 0 ? toAspectRatio(width, height) : variables.aspectRatio;
  const mediaItem = {source, type: MediaTypes.VIDEO};
  return (
    <Accessibility.Pressable
      ref={button}
      accessibilityConfig={{accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_conversationVideoPlay)}}
      onPress={() => openMediaPreview([mediaItem], {mediaAccessibilityRef: button})}
      // Phones work out the height before they limit the width of the same view.
      style={{width: Number.isNaN(width) ? '100%' : width, maxWidth: '100%'}}
    >
      <VideoMedia
        mediaItem={mediaItem}
        containerStyle={[styles.black, {width: '100%', aspectRatio}]}
        mediaStyle={styles.filling}
      />
    </Accessibility.Pressable>
  );
}

/** video */
export const VideoElement: ElementRenderer = props => <HtmlVideo {...props} />;
