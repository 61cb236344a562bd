import type {TemplateButton} from '../../../../src/core/records';

/** A button that answers in the user's name with its title. */
export const replyButton = (
  id: string,
  title: string,
  more: Partial<TemplateButton> = {},
): TemplateButton => ({
  id,
  title,
  type: 'POST_BACK',
  postBackHandlerType: 'TEXT_POST_BACK',
  payload: id,
  ...more,
});

export const linkButton = (id: string, title: string, url: string): TemplateButton => ({
  id,
  title,
  type: 'OPEN_URL',
  url,
});

/** The button that sends a form. */
export const submitButton = (title: string, postBackHandlerType: string): TemplateButton => ({
  id: 'submit',
  title,
  type: 'POST_BACK',
  postBackHandlerType,
});
