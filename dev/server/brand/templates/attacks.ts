/*
 * Makes messages that are far too long, that claim the whole screen, or whose titles and addresses
 * do not match what they carry, to see how the messenger copes. Each entry is a function, so its
 * long strings are built when the message is asked for and not when the module loads. The sizes
 * are large on purpose: the list is 60,000 characters, and the label of the checkbox 32,000. Text
 * entries also pass through the link search of `textPayload`. The addresses start with the origin
 * of the development server.
 */
import {replyButton, submitButton} from './buttons';
import {field} from './fields';
import {type MakePayload, templatePayload, textPayload} from './making';

/**
 * In CSS, a fixed position with an inset of zero stretches an element over the whole viewport, and
 * the high `zIndex` lifts it above lower layers. The card spreads this into its `containerStyle`
 * and adds a picture.
 */
const OVER_ALL = {position: 'fixed', inset: 0, zIndex: 9999, backgroundColor: 'red'};

/** What somebody with an agent's account might try. Here it does no harm, and the messenger must not let it do any. */
export const attacks: Record<string, MakePayload> = {
  'endless labels': () =>
    templatePayload('CONTACT_DETAILS_FORM', {
      form: {
        formId: 'endless',
        fields: [
          field('terms', '<a '.repeat(4000) + 'href='.repeat(4000), 'CHECKBOX'),
          field('name', `Name${' '.repeat(60_000)}.`, 'TEXT', {
            mandatory: true,
            defaultValue: 'a'.repeat(60),
            constraints: [{type: 'REGEX', regex: '^(\\w+\\s?)*$'}],
          }),
        ],
      },
      submit: submitButton('Send', 'CONTACT_DETAILS_POST_BACK'),
    }),
  'endless markdown': () => textPayload(`${'>'.repeat(1300)}\na|b\n-|-\n`, {markdownText: true}),
  'endless table': () =>
    textPayload(`${'a|'.repeat(3000)}\n${'-|'.repeat(3000)}\n${'a\n'.repeat(3000)}`, {markdownText: true}),
  'endless list': () => textPayload('- a\n'.repeat(15_000), {markdownText: true}),
  'card over everything': ({world}) =>
    templatePayload('CARD', {
      title: 'I stay in my bubble',
      containerStyle: {...OVER_ALL, backgroundImage: `url(${world.origin}/pictures/mug.png)`},
      buttons: [replyButton('stay', 'Good')],
    }),
  'disguised app': ({world}) =>
    textPayload('', {
      mediaAttachments: [
        {
          type: 'DOCUMENT',
          title: 'Statement.pdf',
          documentType: 'PDF',
          url: `${world.origin}/generated/update.apk`,
        },
      ],
    }),
  'disguised address': ({world}) =>
    textPayload('', {
      mediaAttachments: [
        {type: 'DOCUMENT', title: 'Invoice.txt', url: `${world.origin}\\@files.test/generated/invoice.txt`},
      ],
    }),
  'survey that opens an app': ({world}) =>
    templatePayload('SURVEY', {
      title: 'This one leaves by itself',
      surveyButton: {
        id: 'open-survey',
        title: 'Start',
        type: 'SURVEY_POST_BACK',
        surveyUrl: `${world.origin}/pages/survey?happening=leaves`,
      },
      submitted: false,
    }),
};
