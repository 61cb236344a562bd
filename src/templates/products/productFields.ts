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

export interface ProductTemplateProps extends InteractiveTemplateProps {
  title?: unknown;
  description?: unknown;
  previewImageUrl?: string;
  buttons?: readonly TemplateButton[];
  cardAttachmentList?: readonly ProductEntry[];
  otherConfigs?: CardFields['otherConfigs'] & {layoutType?: string};
}
