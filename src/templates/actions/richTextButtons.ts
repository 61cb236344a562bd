import type {Attachment, TemplateButton} from '../../core/records';
import {type HtmlNode, isElement, parseHtml} from '../../ui-foundation/html/document';

type Attributes = Readonly<Record<string, string>>;

const attributesOf = (node: HtmlNode): Attributes[] =>
  isElement(node)
    ? [...(node.attributes['data-lc-id'] ? [node.attributes] : []), ...node.children.flatMap(attributesOf)]
    : [];

/** The attributes of every element of an HTML text that stands for a button, in their order. */
export const getDataButtonAttributes = (html = ''): Attributes[] => parseHtml(html).flatMap(attributesOf);

function toButton(attributes: Attributes): TemplateButton | undefined {
  const {'data-lc-id': id, 'data-lc-type': type, 'data-lc-payload': payload} = attributes;
  switch (type) {
    case 'OPEN_URL':
      return {id, type, url: payload, target: '_blank', hidden: true};
    case 'TEXT_POST_BACK':
      return {id, title: payload, type: 'POST_BACK', postBackHandlerType: type, hidden: true};
    default:
      return undefined;
  }
}

/** A rich-text carousel whose cards also have the buttons that stand in their descriptions, so that they can be found. */
export function getAdaptedRichTextCarouselAttachment(attachment: Attachment = {}): Attachment {
  if (attachment.type !== 'RICH_TEXT_CAROUSEL') return attachment;
  const withHiddenButtons = (card: Attachment): Attachment => {
    const hidden = getDataButtonAttributes(card.description as string | undefined).map(toButton);
    return {...card, buttons: [...(card.buttons ?? []), ...hidden.filter(button => button !== undefined)]};
  };
  return {...attachment, cardAttachmentList: (attachment.cardAttachmentList ?? []).map(withHiddenButtons)};
}
