// @vitest-environment jsdom
import {cleanup, fireEvent, render, screen, waitFor} from '@testing-library/react';
import {afterEach, beforeEach, expect, test} from 'vitest';
import {webSettings} from '../platform/webSettings.web';
import {buildGlobalStyles} from '../ui-foundation/theme/buildGlobalStyles';
import {Form} from './Form';
import {FormAttachment} from './FormAttachment';

beforeEach(() => {
  buildGlobalStyles();
  webSettings.set({screenReader: true});
});
afterEach(cleanup);

test('after a press the user is led to the first field that is wrong, also to a group of boxes', async () => {
  const picklistValues = ['shoes', 'phones'].map(value => ({value, label: value}));
  const constraints = [{type: 'CONTAINS_ALL', values: ['phones']}];
  const fields = [
    {fieldName: 'name', name: 'Name', type: 'TEXT', defaultValue: 'Ida'},
    {fieldName: 'rules', name: 'Rules', type: 'CHECKBOX_GROUP', picklistValues, constraints},
    {fieldName: 'email', name: 'E-mail', type: 'EMAIL', mandatory: true},
  ];
  render(<Form fields={fields} buttons={[{id: 'send', title: 'Send'}]} onAction={() => {}} />);
  fireEvent.click(screen.getByText('Send'));
  await waitFor(() => expect(document.activeElement).toBe(screen.getByRole('checkbox', {name: /phones/})));
});

test('a message says what a form asks for, and nothing of how it looks', () => {
  const cover = {position: 'fixed', inset: 0};
  const field = {fieldName: 'name', type: 'TEXT', style: cover, fieldContainerStyle: cover};
  const button = {id: 'send', title: 'Send', buttonStyle: cover};
  const {container} = render(
    <FormAttachment form={{fields: [field]}} buttons={[button]} onAction={() => {}} />,
  );
  screen.getByText('Send');
  expect(container.innerHTML).not.toContain('fixed');
});

test('a form keeps its own title and button where the message has empty ones', () => {
  const form = {formTitle: 'Who are you?', fields: [{fieldName: 'name', type: 'TEXT'}]};
  render(<FormAttachment form={form} submit={{title: 'Send'}} title="" buttons={[]} onAction={() => {}} />);
  screen.getByText('Who are you?');
  screen.getByText('Send');
});

test('card numbers, codes and everything in a secure form are kept from spelling services', () => {
  const fields = ['CREDIT_CARD', 'CVV', 'PASSWORD', 'TEXT'].map(type => ({fieldName: type, type}));
  const checked = (isSecure: boolean) => {
    const {container} = render(<Form isSecure={isSecure} fields={fields} buttons={[]} />);
    const inputs = [...container.querySelectorAll('input')];
    return inputs.map(input => [input.getAttribute('spellcheck'), input.getAttribute('autocorrect')]);
  };
  const off = ['false', 'off'];
  expect(checked(true)).toEqual([off, off, off, off]);
  expect(checked(false)).toEqual([off, off, off, ['true', 'on']]);
});
