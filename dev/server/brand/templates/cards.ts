/*
 * Makes the messages that show cards: single cards, carousels, product templates, and lists of
 * articles and workflows. Four products feed many of them, through `productCards` for the cards
 * and `productLinks` for the links. An entry runs when its message is asked for and takes the
 * server's origin or the conversation from the context, whereas the products and their links are
 * made once, at load, and shared. The wrapping into a message is left to `templatePayload`.
 */
import type {TemplateButton} from '../../../../src/core/records';
import {articles} from '../articles';
import {linkButton, replyButton} from './buttons';
import {invitations} from './invitations';
import {type MakePayload, type MakingContext, picture, templatePayload} from './making';

interface Product {
  /**
   * Becomes the last part of button ids such as `want-alder` and of the page address, where it is
   * not encoded. It has to be unique and made of characters that a path allows.
   */
  id: string;
  title: string;
  /**
   * Text to show, with its currency sign; nothing calculates with it.
   */
  price: string;
  /**
   * A file name with its ending, which `picture` turns into a full address.
   */
  picture: string;
}

/**
 * Entries below pick from this list by position: `productLinks[1]` is taken for the mug, and
 * `productLinks[3]` stands beside texts that name the Drift blanket. After a change of order those
 * links would lead to another product than the card shows. The titles are also put unescaped into
 * HTML, once inside a quoted attribute, so a double quote in a title would end that attribute
 * early.
 */
const products: Product[] = [
  {id: 'alder', title: 'Alder lamp', price: '£78', picture: 'lamp.png'},
  {id: 'morning', title: 'Morning mug', price: '£18', picture: 'mug.png'},
  {id: 'reed', title: 'Reed vase', price: '£42', picture: 'vase.png'},
  {id: 'drift', title: 'Drift blanket', price: '£95', picture: 'blanket.png'},
];

/**
 * Shared by the link buttons and by the HTML of the rich text carousel, so that both lead to the
 * same page for a product.
 */
const productPage = ({id}: Product) => `https://example.com/products/${id}`;

/**
 * Gives one card for each of the four products, in their order; entries that want fewer cut the
 * result with `slice`. `button` is called with the very object from `products`, which is why the
 * product list can find its link with `indexOf`. The lamp becomes a card with the id `alder`, a
 * bold title, "£78" as its description and a single button.
 */
const productCards = (context: MakingContext, button: (product: Product) => TemplateButton) =>
  products.map(product => ({
    id: product.id,
    title: `<b>${product.title}</b>`,
    description: product.price,
    previewImageUrl: picture(context, product.picture),
    buttons: [button(product)],
  }));

/** Links of a product template also stand in the attachment's own list, where their presses are looked up. */
const productLinks = products.map(product => linkButton(`see-${product.id}`, 'See it', productPage(product)));

/**
 * The keys are the names by which `findKind` looks a message up. It puts the entries of all groups
 * into one map, where a later entry replaces an earlier one of the same name, so a name must be
 * unique across the groups and not just here. The invitations are spread in last and would
 * likewise win over an equal key above them.
 */
export const cards: Record<string, MakePayload> = {
  // `replyButton` spreads its third argument last, so the photo button keeps the type `POST_BACK`
  // and its id as payload, but swaps the usual text handler for the one that attaches media. Its
  // size limit works out at 5,242,880 bytes. The cancel button carries a `postbackTitle` that is
  // worded differently from its label.
  card: context =>
    templatePayload('CARD', {
      title: 'Your order <b>HR-20418</b>',
      description: 'One Alder lamp. It is packed and leaves us this afternoon.',
      previewImageUrl: picture(context, 'lamp.png'),
      showSubmittedContent: true,
      buttons: [
        replyButton('order-change', 'Change the address'),
        replyButton('order-cancel', 'Cancel it', {postbackTitle: 'Please cancel my order'}),
        linkButton('order-track', 'Follow the parcel', 'https://example.com/track/HR-20418'),
        replyButton('order-photo', 'Send a photo', {
          postBackHandlerType: 'ATTACH_MEDIA_POST_BACK',
          postBackActionDetails: {maxSizeInBytes: 5 * 1024 * 1024, supportedFileExtensions: ['JPG', 'PNG']},
        }),
      ],
    }),
  'call buttons': () =>
    templatePayload('CARD', {
      title: 'Shall we talk about it?',
      description: 'Some things are easier said, or shown.',
      reSubmittable: true,
      buttons: [
        replyButton('call-video', 'Video call', {postBackHandlerType: 'START_VIDEO_CALL'}),
        replyButton('call-audio', 'Call', {postBackHandlerType: 'START_AUDIO_CALL'}),
      ],
    }),
  'reply buttons': () =>
    templatePayload('CARD', {
      title: 'What can I do for you?',
      reSubmittable: true,
      otherConfigs: {buttonGroup: {columnCount: 2}},
      buttons: [
        replyButton('menu-order', 'My order'),
        replyButton('menu-returns', 'Returns'),
        replyButton('menu-products', 'Products'),
        replyButton('menu-delivery', 'Delivery'),
        replyButton('menu-workshops', 'Workshops'),
        replyButton('menu-person', 'A person, please'),
      ],
    }),
  carousel: context =>
    templatePayload('CAROUSEL', {
      showSubmittedContent: true,
      cardAttachmentList: productCards(context, ({id, title}) =>
        replyButton(`want-${id}`, 'I like this one', {postbackTitle: `I like the ${title}`}),
      ),
    }),
  'rich text carousel': context =>
    templatePayload('RICH_TEXT_CAROUSEL', {
      cardAttachmentList: products.map(product => ({
        id: product.id,
        title: `<b>${product.title}</b>`,
        description:
          `<p>${product.price}</p><button data-lc-id="see-${product.id}" data-lc-type="OPEN_URL" ` +
          `data-lc-payload="${productPage(product)}">See it</button><button data-lc-id="take-${product.id}" ` +
          `data-lc-type="TEXT_POST_BACK" data-lc-payload="I take the ${product.title}">Take it</button>`,
        previewImageUrl: picture(context, product.picture),
        buttons: [],
      })),
    }),
  'quick select card': context =>
    templatePayload('QUICK_SELECT_CARD', {
      buttons: products.map(({id, title, picture: name}) =>
        replyButton(`pick-${id}`, title, {imageUrl: picture(context, name)}),
      ),
    }),
  'quick select pills': () =>
    templatePayload('QUICK_SELECT_PILLS', {
      buttons: ['Under £20', '£20 to £50', '£50 to £100', 'Surprise me'].map((title, index) =>
        replyButton(`budget-${index}`, title),
      ),
    }),
  'product card': context =>
    templatePayload('PRODUCT_CARD', {
      description: 'People who bought the lamp also liked:',
      cardAttachmentList: productCards(context, () => productLinks[1]).slice(1, 2),
      buttons: [replyButton('product-keep', 'Keep one for me'), productLinks[1]],
    }),
  'product showcase': context =>
    templatePayload('PRODUCT_SHOWCASE_CARD', {
      title: 'Drift blanket',
      description: 'Back in all colours:',
      previewImageUrl: picture(context, 'blanket.png'),
      otherConfigs: {layoutType: 'IMAGE_LEFT'},
      buttons: [productLinks[3]],
    }),
  'info card': context =>
    templatePayload('INFO_CARD', {
      title: 'Why people come back',
      description: 'Three things that we promise:',
      cardAttachmentList: [
        {id: 'free', title: 'Free returns', previewImageUrl: picture(context, 'returns.png')},
        {id: 'fast', title: 'Sent today', previewImageUrl: picture(context, 'parcel-box.png')},
        {id: 'hand', title: 'Made by hand', previewImageUrl: picture(context, 'mug.png')},
      ],
      buttons: [linkButton('promise', 'Our promise', 'https://example.com/promise')],
    }),
  'product banner': context =>
    templatePayload('PRODUCT_BANNER', {
      description: 'New this week',
      cardAttachmentList: productCards(context, product =>
        linkButton(`new-${product.id}`, 'See it', productPage(product)),
      ).slice(0, 2),
      buttons: [linkButton('all-new', 'Everything new', 'https://example.com/new')],
    }),
  'product list': context =>
    templatePayload('PRODUCT_LIST', {
      description: 'In your basket',
      cardAttachmentList: productCards(context, product => productLinks[products.indexOf(product)]).slice(
        0,
        2,
      ),
      buttons: [linkButton('basket', 'To the checkout', 'https://example.com/basket'), ...productLinks],
    }),
  // The results are cut at ten to agree with the page size in `request`, so the two numbers belong
  // together. `totalCount` still counts the whole list, and with ten articles or fewer the cut
  // leaves them all in. Of each article just the id and the title are passed on.
  articles: ({conversation}) =>
    templatePayload('QUILLMAR_ENTITIES', {
      title: 'This may help',
      entityType: 'KNOWLEDGE_BASE_CONTENT',
      otherConfigs: {maxVisibleCount: 3},
      request: {query: '', conversationId: conversation.id, page: {size: 10, page: 0}},
      response: {
        results: articles.slice(0, 10).map(({id, title}) => ({id, title, type: 'RUN_KB'})),
        totalCount: articles.length,
        hasMore: true,
      },
    }),
  'guided workflows': () =>
    templatePayload('QUILLMAR_ENTITIES', {
      title: 'We can do this together',
      entityType: 'GUIDED_WORKFLOW_CONTENT',
      disableShowMore: true,
      response: {
        results: [
          {id: 'workflow-parcel', title: 'Find my parcel', gwId: 'find-my-parcel'},
          {id: 'workflow-return', title: 'Send something back', gwId: 'send-back'},
        ],
        totalCount: 2,
        hasMore: false,
      },
    }),
  ...invitations,
};
