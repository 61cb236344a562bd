/*
 * Pins down how a message becomes one line and how placeholders are filled in. The table covers
 * markup, Markdown, blanks and attachments; the two tests after it cover inherited names and text
 * that the user typed.
 */
import {expect, test} from 'vitest';
import type {MessagePayload} from '../../core/records';
import {resolvePlaceholders} from './resolvePlaceholders';
import {summarise} from './rowTexts';

// Each row has a name, a payload and the part of the summary that matters. The type "constructor"
// is there because every plain object inherits that name: a bare lookup in a table of labels would
// find a function instead of the general label.
test.each<[string, MessagePayload | undefined, object]>([
  ['somebody types', undefined, {kind: 'typing'}],
  ['only blanks', {text: '  '}, {kind: 'empty'}],
  ['markup and a blank', {text: '<b>Hello</b> '}, {kind: 'text', text: 'Hello'}],
  ['several lines', {text: '<p>One</p><ul><li>two</li></ul>A &amp; B<br>C'}, {text: 'One two A & B C'}],
  ['Markdown', {text: '**Two** things:\n- a', markdownText: true}, {kind: 'text', text: 'Two things: a'}],
  ['a “<” that is no markup', {text: 'I <3 this'}, {kind: 'text', text: 'I <3 this'}],
  ['a picture', {attachment: {type: 'IMAGE'}}, {kind: 'attachment', label: {icon: 'solidcamera'}}],
  ['a type without a label', {attachment: {type: 'constructor'}}, {label: {message: {id: 'attachment'}}}],
  ['several files', {mediaAttachments: []}, {label: {message: {id: 'attachment'}}}],
])('the summary of %s', (_, messagePayload, summary) => {
  // toMatchObject lets a row leave out fields, as "several lines" does with its kind.
  expect(summarise({messagePayload})).toMatchObject(summary);
});

test('placeholders get their values, and nothing that a record inherits', () => {
  const values = {status: 'Late', count: 0};
  // A count of 0 must show as "0", while inherited and missing names both become empty text.
  expect(resolvePlaceholders('%%[status]: %%[count]%%[toString]%%[missing]!', values)).toBe('Late: 0!');
  expect(resolvePlaceholders({title: '%%[status]', description: undefined}, values)).toEqual({
    title: 'Late',
    description: '',
  });
});

test('what the user has typed stands as typed', () => {
  const text = 'if a<b then c>d, **and** &amp;';
  for (const attachment of [undefined, {type: 'FORM_POST_BACK'}]) {
    // With a sender, even markdownText must not make the text be read as markup or Markdown.
    const message = {sender: 'C_42', messagePayload: {text, markdownText: true, attachment}};
    expect(summarise(message)).toEqual({kind: 'text', text});
  }
});
