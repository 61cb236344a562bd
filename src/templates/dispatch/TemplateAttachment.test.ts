import {expect, test, vi} from 'vitest';
import {withFields} from './TemplateAttachment';

test('the fields of an attachment win over data, but not over what a view calls or what React reads', () => {
  const onAction = vi.fn();
  const fields = {disabled: true, title: 7, onAction: 'text', children: {}, key: 1, ref: 'x'};
  expect(withFields({disabled: false, onAction}, fields)).toEqual({disabled: true, title: 7, onAction});
});
