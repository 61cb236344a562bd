// @vitest-environment jsdom
import {cleanup, fireEvent, render, screen, waitFor} from '@testing-library/react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {webSettings} from '../platform/webSettings.web';
import {buildGlobalStyles} from '../ui-foundation/theme/buildGlobalStyles';
import {Form} from './Form';
import {FormAttachment} from './FormAttachment';
import type {FormField} from './model/types';

// Runs before every test, so that each form is rendered with the styles built and the screen
// reader setting on.
beforeEach(() => {
  buildGlobalStyles();
  webSettings.set({screenReader: true});
});
// A form left in the document would give the next test two "Send" buttons, and getByText throws
// when it finds more than one.
afterEach(cleanup);

test('after a press the user is led to the first field that is wrong, also to a group of boxes', async () => {
  const picklistValues = ['shoes', 'phones'].map(value => ({value, label: value}));
  // No box is ticked at the start, so the group lacks "phones" and is wrong from the beginning.
  const constraints = [{type: 'CONTAINS_ALL', values: ['phones']}];
  // The order matters: the name is filled in and passes, the group is the first wrong field, and
  // the empty mandatory e-mail after it is wrong too but must not win.
  const fields = [
    {fieldName: 'name', name: 'Name', type: 'TEXT', defaultValue: 'Ida'},
    {fieldName: 'rules', name: 'Rules', type: 'CHECKBOX_GROUP', picklistValues, constraints},
    {fieldName: 'email', name: 'E-mail', type: 'EMAIL', mandatory: true},
  ];
  render(<Form fields={fields} buttons={[{id: 'send', title: 'Send'}]} onAction={() => {}} />);
  fireEvent.click(screen.getByText('Send'));
  // The focus may move only after the click has been handled, hence the wait. It is expected on
  // the box the constraint asks for, not on the first box of the group.
  await waitFor(() => expect(document.activeElement).toBe(screen.getByRole('checkbox', {name: /phones/})));
});

test('a field that is hidden is not checked, and sent as it came; what was entered is there again when it comes back', () => {
  // Spread into a field, this shows it only while the `byMail` box is ticked.
  const byMail = {additional: {visibilityCriteria: {byMail: true}}};
  const fields = [
    {fieldName: 'byMail', name: 'By mail', type: 'CHECKBOX'},
    {fieldName: 'email', name: 'E-mail', type: 'EMAIL', mandatory: true, ...byMail},
    {fieldName: 'ref', name: 'Reference', type: 'TEXT', defaultValue: 'HR-20418', ...byMail},
    {fieldName: 'name', name: 'Name', type: 'TEXT', defaultValue: 'Ida'},
  ];
  const send = vi.fn();
  render(<Form fields={fields} buttons={[{id: 'send', title: 'Send'}]} onAction={send} />);
  const pressBox = () => fireEvent.click(screen.getByRole('checkbox'));
  pressBox();
  // An unfinished address keeps the form from being sent as long as the field is visible.
  fireEvent.change(screen.getByLabelText(/E-mail/), {target: {value: 'ida@'}});
  fireEvent.click(screen.getByText('Send'));
  expect(send).not.toHaveBeenCalled();
  pressBox();
  fireEvent.click(screen.getByText('Send'));
  // With the box unticked, the wrong e-mail neither blocks the form nor appears among the values,
  // while the hidden reference still goes out with its default.
  expect(send.mock.calls[0][0].payload.values).toEqual({byMail: false, ref: 'HR-20418', name: 'Ida'});
  pressBox();
  // Ticking the box again brings back the draft, not an empty field.
  expect(screen.getByDisplayValue('ida@')).toBeDefined();
});

test('a message says what a form asks for, and nothing of how it looks', () => {
  // A style that would lay an element over the whole screen. It is tried on the field, its
  // container and the button.
  const cover = {position: 'fixed', inset: 0};
  const field = {fieldName: 'name', type: 'TEXT', style: cover, fieldContainerStyle: cover};
  const button = {id: 'send', title: 'Send', buttonStyle: cover};
  const {container} = render(
    <FormAttachment attachment={{form: {fields: [field]}, buttons: [button]}} onAction={() => {}} />,
  );
  // Throws when there is no button, so the check below can't pass merely because nothing was
  // rendered.
  screen.getByText('Send');
  expect(container.innerHTML).not.toContain('fixed');
});

test('a form keeps its own title and button where the message has empty ones', () => {
  const form = {formTitle: 'Who are you?', fields: [{fieldName: 'name', type: 'TEXT'}]};
  // The empty title and the empty list are present, not absent, so a fallback for missing values
  // alone would not be enough here.
  const attachment = {form, submit: {title: 'Send'}, title: '', buttons: []};
  render(<FormAttachment attachment={attachment} onAction={() => {}} />);
  screen.getByText('Who are you?');
  screen.getByText('Send');
});

test('a form that was sent shows what was sent, but no secrets, and nothing in place of an answer', () => {
  const fields = ['NAME', 'TEXT', 'CREDIT_CARD', 'CVV'].map(name => ({
    fieldName: name,
    name,
    type: name === 'NAME' ? 'TEXT' : name,
    placeholder: 'Your answer',
  }));
  // The text and the code were sent empty, which tells an empty answer apart from a hidden one.
  const filledForm = {plainFieldValues: {NAME: 'Ida', TEXT: '', CREDIT_CARD: '4111 1111 1111 1111', CVV: ''}};
  const attachment = {form: {fields}, submit: {title: 'Send'}, submitted: true, filledForm};
  const {container} = render(<FormAttachment attachment={attachment} onAction={() => {}} />);
  // Takes what a user would see: the value or, failing that, the placeholder. "Your answer" would
  // show up here if it stood in for an empty answer.
  const shown = [...container.querySelectorAll('input')].map(
    input => input.value || input.placeholder.trim(),
  );
  // The card number keeps its grouping under the mask, and an empty code gets no mask, since there
  // is nothing to hide.
  expect(shown).toEqual(['Ida', '', 'XXXX XXXX XXXX XXXX', '']);
});

test('a form that can be sent again holds what it sent, and no masks in its place', () => {
  const fields = [{fieldName: 'word', name: 'Password', type: 'PASSWORD'}];
  // Unlike in the test before, `submitted` is not set, so the form can still be sent.
  const attachment = {
    form: {fields},
    submit: {title: 'Send'},
    filledForm: {plainFieldValues: {word: 'ida42'}},
  };
  const send = vi.fn();
  render(<FormAttachment attachment={attachment} onAction={send} />);
  fireEvent.click(screen.getByText('Send'));
  // A mask put into the field's value would be sent in place of the password.
  expect(send.mock.calls[0][0].payload.values).toEqual({word: 'ida42'});
});

test('a form that the server has changed has the options and defaults of its new fields', () => {
  const form = (fields: FormField[]) => <Form fields={fields} buttons={[]} />;
  const {rerender} = render(form([{fieldName: 'name', type: 'TEXT'}]));
  const phone = {fieldName: 'phone', type: 'PHONE', format: 'WITH_DIAL_CODE'};
  const picklistValues = [{value: 'tea', label: 'Tea'}];
  // The default of a group comes as the JSON text of a list.
  const drinks = {fieldName: 'drinks', type: 'CHECKBOX_GROUP', picklistValues, defaultValue: '["tea"]'};
  // The same mounted form gets entirely different fields, so options and defaults prepared at the
  // first render alone would be missing.
  rerender(form([phone, drinks]));
  expect(screen.getByRole('checkbox', {name: /Tea/, checked: true})).toBeDefined();
  // The phone has no default, yet its input must begin with a plus sign and a digit.
  expect(screen.getByDisplayValue(/^\+\d/)).toBeDefined();
});

test('card numbers, codes and everything in a secure form are kept from spelling services', () => {
  const fields = ['CREDIT_CARD', 'CVV', 'PASSWORD', 'TEXT'].map(type => ({fieldName: type, type}));
  const checked = (isSecure: boolean) => {
    // Searching the render's own container keeps the second form's inputs apart from those of the
    // first, which is still mounted.
    const {container} = render(<Form isSecure={isSecure} fields={fields} buttons={[]} />);
    const inputs = [...container.querySelectorAll('input')];
    return inputs.map(input => [input.getAttribute('spellcheck'), input.getAttribute('autocorrect')]);
  };
  const off = ['false', 'off'];
  expect(checked(true)).toEqual([off, off, off, off]);
  // Outside a secure form only the plain text field may be checked.
  expect(checked(false)).toEqual([off, off, off, ['true', 'on']]);
});
