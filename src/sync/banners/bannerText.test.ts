/*
 * Checks the way from a message to the words of its banner: first which body or key a message
 * without text gets, then how such a result reads with the German table. The second set of cases
 * runs both steps in a row, so it also fails when the keys no longer fit the lookup.
 */
import {expect, test} from 'vitest';
import type {Attachment} from '../../core/records';
import german from '../../locales/tables/de.json';
import {formatIntlMessage} from '../../ui-foundation/intl/formatMessage';
import type {MessageDescriptor, MessageValues} from '../../ui-foundation/intl/types';
import {describeMessage, getBannerText} from './bannerText';

// The post back carries a title and is still named by its type. The form has an empty title, so a
// later title field is taken, without its markup.
test.each<[Attachment | undefined, object]>([
  [undefined, {body_loc_key: 'text_message'}],
  [{type: 'IMAGE'}, {body_loc_key: 'generic_attachment', body_loc_config: {type: 'Image'}}],
  [
    {type: 'TEXT_POST_BACK', title: 'Yes'},
    {body_loc_key: 'generic_attachment', body_loc_config: {type: 'Text post back'}},
  ],
  [
    {type: 'APPOINTMENT', numDays: 3},
    {body_loc_key: 'appointment_attachment', body_loc_config: {numDays: 3}},
  ],
  [{type: 'FORM', title: '', formTitle: '<i>Your visit</i>'}, {body: 'Your visit'}],
  [{url: 'x'}, {body_loc_key: 'attachment_message'}],
])('words for a message without text: %j', (attachment, expected) => {
  // Markup with nothing in it has to count as no text.
  expect(describeMessage({id: 'm', messagePayload: {text: '<p></p>', attachment}})).toEqual(expected);
  // Files come in a list of their own.
  const files = attachment && {mediaAttachments: [attachment]};
  expect(describeMessage({id: 'm', messagePayload: {...files}})).toEqual(expected);
});

// The post back keeps its English words, as a type without a label does.
test.each<[Attachment, string]>([
  [{type: 'IMAGE'}, 'Bild geteilt'],
  [{type: 'PRODUCT_CARD'}, `${german.productCard} geteilt`],
  [{type: 'TEXT_POST_BACK'}, 'Text post back geteilt'],
  [{type: 'APPOINTMENT', numDays: 3}, 'Vereinbare einen Termin in den nächsten 3 Tagen'],
])('a banner names %j in the language of the user', (attachment, text) => {
  const notification = describeMessage({id: 'm', messagePayload: {attachment}});
  const format = (descriptor: MessageDescriptor, values?: MessageValues) =>
    formatIntlMessage(descriptor, values, german);
  expect(getBannerText(notification, format)).toBe(text);
});
