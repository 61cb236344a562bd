import {createContext, useContext} from 'react';
import {accessibilityRoles} from '../../ui-foundation/a11y/roles';
import {isBlock, textOf} from '../../ui-foundation/html/document';
import {wordButtonProps} from '../../ui-foundation/html/linkProps';
import type {RichTextProps} from '../../ui-foundation/html/RichText';
import {ACTION, type ElementRenderer, type ElementRendererProps} from '../../ui-foundation/html/renderNodes';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {carouselStyles as styles} from './carouselStyles';

/** Gets the id of the button that an element in the text of a card stands for. Without it nothing can be pressed. */
export const PressActionContext = createContext<((buttonId: string) => void) | undefined>(undefined);

/** What can be pressed in a text: a line of its own, or words among others. */
function ActionElement({element, style, renderDefault, renderChildren}: ElementRendererProps) {
  const press = useContext(PressActionContext);
  const {'data-lc-id': id, 'data-lc-type': type} = element.attributes;
  const disabled = !press;
  const reading = {
    accessible: true,
    accessibilityRole: type === 'OPEN_URL' ? accessibilityRoles.link : accessibilityRoles.button,
    accessibilityLabel: textOf(element),
    accessibilityState: {disabled},
  } as const;
  const onPress = () => {
    if (id) press?.(id);
  };
  if (isBlock(element)) {
    return (
      <Accessibility.Pressable
        onPress={onPress}
        disabled={disabled}
        accessibilityConfig={reading}
        style={[styles.actionBlock, disabled && styles.frozenAction]}
      >
        {renderDefault()}
      </Accessibility.Pressable>
    );
  }
  return (
    <Accessibility.Text
      {...wordButtonProps(disabled ? undefined : onPress)}
      accessibilityConfig={reading}
      style={[styles.action, style, disabled && styles.frozenAction]}
    >
      {renderChildren()}
    </Accessibility.Text>
  );
}

const draw: ElementRenderer = props => <ActionElement {...props} />;

type ActionText = Pick<RichTextProps, 'blockTags' | 'renderers' | 'richTextStyleSheet'>;

const buttons = (): ActionText => ({
  blockTags: BLOCK_TAGS,
  renderers: {button: draw},
  richTextStyleSheet: {button: styles.action},
});
const BLOCK_TAGS = ['button'] as const;

/** How the texts of a card are drawn. In rich-text cards any element can stand for a button. */
export const getActionText = (isRichText = false): ActionText =>
  isRichText ? {...buttons(), renderers: {button: draw, [ACTION]: draw}} : buttons();
