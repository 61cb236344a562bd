import type {Attachment, TemplateButton} from '../../core/records';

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

export const findButtonInCard = (
  card: Pick<Attachment, 'buttons'> | undefined,
  buttonId: string | undefined,
): TemplateButton | undefined => card?.buttons?.find(({id}) => id === buttonId);

/** Of two buttons with one id, that of the first card. */
export function findButtonInCarousel(
  cards: readonly Attachment[] | undefined,
  buttonId: string | undefined,
): TemplateButton | undefined {
  for (const card of cards ?? []) {
    const button = findButtonInCard(card, buttonId);
    if (button) return button;
  }
  return undefined;
}
