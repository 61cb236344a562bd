/*
 * Makes cards and carousels that put the drawing of messages to the test: many kinds of button,
 * fields of the wrong type, pictures that are none, long words, right-to-left text and rows from
 * no card to twenty. The entries of `specialCards` are functions, so that picture addresses are
 * worked out from the context of the world that asks. Small helpers build the buttons, and `days`
 * fills the rows with cards whose contents repeat in cycles of different length.
 */
import type {Attachment, TemplateButton} from '../../../../src/core/records';
import {linkButton, replyButton} from './buttons';
import {type MakePayload, type MakingContext, picture, templatePayload} from './making';

/**
 * A constant, unlike the cards, because nothing in it depends on the context. Its type stays
 * POST_BACK; it is the handler type that sets it apart as a button for dialling.
 */
const dialButton: TemplateButton = {
  id: 'call-shop',
  title: 'Call the shop',
  type: 'POST_BACK',
  postBackHandlerType: 'DIAL',
  phoneNumber: '+44 20 7946 0991',
};

/**
 * The id serves as `params` too. `more` comes last, so a caller can add fields such as
 * `disablePostback` or replace the ones set here.
 */
const appButton = (id: string, title: string, more: TemplateButton = {}): TemplateButton => ({
  id,
  title,
  type: 'EXTERNAL',
  params: id,
  ...more,
});

/**
 * Used in turn by index, except that each fifth day goes without: days 1 to 4 take the four in
 * order, day 5 has none, and day 6 (index 5, 5 % 4 = 1) shows mug.png.
 */
const pictures = ['lamp.png', 'mug.png', 'vase.png', 'blanket.png'];
/**
 * Three lengths in turn, so that neighbouring cards differ in height. The long one falls on days
 * 3, 6, 9 and so on; with three texts against four pictures, the same pair comes back only after
 * twelve days.
 */
const weather = [
  'Sun.',
  'Rain, which never stopped anybody from having tea.',
  'Snow up to the knees. '.repeat(5),
];

/** Days of very different length, some of them without a picture. */
const days = (context: MakingContext, count: number): Attachment[] =>
  Array.from({length: count}, (_, index) => ({
    id: `day-${index + 1}`,
    title: `Day ${index + 1}`,
    description: weather[index % weather.length],
    previewImageUrl: index % 5 === 4 ? undefined : picture(context, pictures[index % pictures.length]),
    buttons: [replyButton(`take-day-${index + 1}`, `Take day ${index + 1}`)],
  }));

/**
 * Fixes the count now and waits for the context until the message is made. A count of 0 gives an
 * empty list, not a missing one; 20 gives days 1 to 20, of which 5, 10, 15 and 20 have no picture.
 */
const carouselOf =
  (count: number): MakePayload =>
  context =>
    templatePayload('CAROUSEL', {showSubmittedContent: true, cardAttachmentList: days(context, count)});

/** What a brand can also send: every kind of button, odd contents, rows of any length. */
export const specialCards: Record<string, MakePayload> = {
  'every button': context =>
    templatePayload('CARD', {
      title: 'Every button',
      reSubmittable: true,
      buttons: [
        appButton('show-basket', 'Show my basket'),
        appButton('open-scanner', 'Scan a code', {disablePostback: true}),
        dialButton,
        replyButton('check-stock', 'Is it in stock?', {makeExternalCall: true}),
        replyButton('sold-out', 'Sold out', {disabled: true}),
        replyButton('with-icon', 'With an icon', {iconName: 'gallery'}),
        replyButton('with-picture', 'With a picture', {
          imageUrl: picture(context, 'lamp.png'),
          themeVsStyledFieldValues: {DARK: {imageUrl: picture(context, 'mug.png')}},
        }),
        linkButton('script', 'A dangerous link', 'javascript:alert(1)'),
      ],
    }),
  'stock card': () =>
    templatePayload('CARD', {
      title: 'Shall I look in the stock room?',
      showSubmittedContent: true,
      buttons: [replyButton('look', 'Yes, please look', {makeExternalCall: true})],
    }),
  'odd card': () =>
    templatePayload('CARD', {
      title: 2025,
      children: {not: 'a child'},
      ref: 'no ref',
      key: 7,
      onAction: 'no function',
      buttons: [{...replyButton('odd', 'Still works'), children: [{}], ref: 1, onPress: 'no function'}],
    }),
  'broken card': () =>
    templatePayload('QUILLMAR_ENTITIES', {
      title: 'Never seen',
      entityType: 'KNOWLEDGE_BASE_CONTENT',
      response: {results: 'no list'},
    }),
  'broken pictures': ({world}) => {
    // The address names a sound, so an image element cannot draw it. The card and its button share
    // it, which shows both places coping with a picture that fails to load.
    const noPicture = `${world.origin}/generated/voice-note.wav`;
    return templatePayload('CARD', {
      title: 'Its picture is none',
      previewImageUrl: noPicture,
      buttons: [replyButton('fine', 'Never mind', {imageUrl: noPicture})],
    });
  },
  'german card': () =>
    templatePayload('CARD', {
      title: 'Sendungsverfolgungsbenachrichtigung',
      description: 'Möchten Sie die Lieferadressänderungsbestätigung zugeschickt bekommen?',
      buttons: [
        replyButton('change', 'Lieferadressänderungsformular'),
        replyButton('terms', 'Versandkostenrückerstattungsbedingungen'),
        replyButton('no', 'Nein'),
      ],
    }),
  'arabic card': context =>
    templatePayload('CARD', {
      title: 'طلبك في الطريق',
      description: 'يصل يوم الخميس بين 9:00 و12:00.',
      previewImageUrl: picture(context, 'parcel-box.png'),
      buttons: [replyButton('ok', 'حسنًا'), replyButton('later', 'في وقت لاحق من فضلك')],
    }),
  'no cards': carouselOf(0),
  'one card': carouselOf(1),
  'two cards': carouselOf(2),
  'twelve cards': carouselOf(12),
  'twenty cards': carouselOf(20),
  'rich text address': () =>
    templatePayload('RICH_TEXT_CAROUSEL', {
      cardAttachmentList: ['Ink', 'Moss'].map(colour => ({
        id: colour,
        title: colour,
        description:
          `In <span data-lc-id="see &amp; ${colour}" data-lc-type="OPEN_URL" ` +
          `data-lc-payload="https://example.com/?size=1&amp;colour=${colour}">all sizes</span>.`,
      })),
    }),
  'list with buttons in its cards': context =>
    templatePayload('PRODUCT_LIST', {
      description: 'The last one of each',
      otherConfigs: {layoutType: 'IMAGE_BOTTOM'},
      cardAttachmentList: days(context, 2),
    }),
};
