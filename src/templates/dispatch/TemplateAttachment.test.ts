/*
 * Checks which fields of an attachment fieldsOf lets through: three that make up the card stay,
 * five others go.
 */
import {expect, test} from 'vitest';
import {fieldsOf} from './TemplateAttachment';

test('a template reads the fields that it is made of, and takes no styles and nothing of the messenger from them', () => {
  const card = {type: 'CARD', title: 'Sale', buttons: []};
  const others = {containerStyle: {position: 'fixed'}, onAction: 'text', attachment: {}, values: {}, key: 1};
  expect(fieldsOf({...card, ...others})).toEqual(card);
});
