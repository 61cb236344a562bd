import type {TemplateButton} from '../../core/records';
import type {InteractiveTemplateProps} from '../../shell/attachments/attachmentViews';
import type {CardFields} from '../card/cardFields';

/** One of the products, or of the small cards, that a template shows. */
export interface ProductEntry {
  title?: unknown;
  description?: unknown;
  previewImageUrl?: string;
  buttons?: readonly TemplateButton[];
}

interface ProductFields {
  title?: unknown;
  description?: unknown;
  previewImageUrl?: string;
  cardAttachmentList?: ProductEntry[];
  otherConfigs?: CardFields['otherConfigs'] & {layoutType?: string};
}

export type ProductTemplateProps = InteractiveTemplateProps<ProductFields>;
