/*
 * Makes the plain text messages, from a short sentence to markup, other scripts and quick replies.
 * The entries are functions, so a payload is built when one is called. Some pass their payload
 * through `autoAnswer`, and those with choices add them as extra fields of the text payload.
 */
import {autoAnswer, type MakePayload, textPayload} from './making';

/**
 * The id is also the payload, so a reply can be told apart by either, whatever its title says.
 */
const quickReply = (id: string, title: string) => ({id, type: 'TEXT', title, payload: id});

export const texts: Record<string, MakePayload> = {
  text: () => textPayload('Of course. What would you like to know?'),
  // The blank lines between the paragraphs are part of one single text, which keeps this one
  // message and not three.
  long: () =>
    autoAnswer(
      textPayload(
        [
          'The Alder lamp comes in two heights, 42 and 58 cm. The shade is pressed felt, which makes the light soft ' +
            'without swallowing it, and the cable is long enough to reach the socket that is always behind the sofa.',
          'If you read beside it, take the taller one: the light falls over your shoulder instead of into your eyes. ' +
            'If it is for a shelf, the smaller one is plenty.',
          'Both take an ordinary E14 bulb, and we put one in the box.',
        ].join('\n\n'),
      ),
    ),
  // Two hard cases for finding links in text: a query with an ampersand followed by a comma, and
  // an address without a scheme followed by a full stop.
  links: () =>
    textPayload(
      'The size guide is at https://example.com/sizes?lamp=alder&unit=cm, the shop at www.example.com.',
    ),
  // The tags stand in the text itself, with no flag beside them, unlike markdown below.
  html: () =>
    textPayload(
      'Your order <b>HR-20418</b> has <i>three</i> parts:<ul><li>Alder lamp</li><li>Felt shade</li>' +
        '<li>A bulb, E14</li></ul>It leaves us <a href="https://example.com/track/HR-20418">today</a>.',
    ),
  // `markdownText` marks the text as markdown; the line breaks in it matter, since the list needs
  // its items on lines of their own.
  markdown: () =>
    autoAnswer(
      textPayload(
        '**Before you oil the board**\n\n1. Wash it and let it dry\n2. Sand it lightly, `240` grit\n3. Oil, wait, wipe\n\n' +
          'More in [our guide](https://example.com/boards).',
        {markdownText: true},
      ),
    ),
  // Mixes right-to-left words with a Latin order number and times, which run the other way.
  arabic: () => textPayload('أهلاً بك! طلبك رقم HR-20418 في الطريق، وسيصل يوم الخميس بين 9:00 و12:00.'),
  emoji: () => textPayload('🌿☕️'),
  // The replies sit two levels deep, as `quickReplies.quickReplies`, because the outer object has
  // room for settings such as `disableManualResponse`.
  menu: () =>
    textPayload('What can I do for you?', {
      quickReplies: {
        quickReplies: [
          quickReply('menu-delivery', 'Delivery'),
          quickReply('menu-sizes', 'Sizes'),
          quickReply('menu-wood', 'Care of wood'),
          quickReply('menu-person', 'A person, please'),
        ],
      },
    }),
  'quick replies': () =>
    textPayload('When should we deliver it?', {
      quickReplies: {
        quickReplies: [
          quickReply('morning', 'In the morning'),
          quickReply('afternoon', 'In the afternoon'),
          quickReply('evening', 'After six'),
        ],
      },
    }),
  'no typing': () =>
    textPayload('Please choose one of these, so that nothing goes wrong.', {
      disableManualResponse: true,
      quickReplies: {
        quickReplies: [quickReply('yes', 'Yes, send it'), quickReply('no', 'No, wait')],
        disableManualResponse: true,
      },
    }),
};
