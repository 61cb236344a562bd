import type {TemplateButton} from '../../core/records';

/** What a card reads of its attachment. */
export interface CardFields {
  title?: string;
  description?: string;
  previewImageUrl?: string;
  buttons?: readonly TemplateButton[];
  otherConfigs?: {buttonGroup?: {columnCount?: number}};
  submitted?: boolean;
  showSubmittedContent?: boolean;
  clickedButtonId?: string;
  shouldFreeze?: boolean;
}

/** A text from outside, which may be missing, or a number. */
export const toText = (value: unknown): string =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : '';
