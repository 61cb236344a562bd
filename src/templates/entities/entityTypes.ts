import type {Attachment, LooseRecord} from '../../core/records';
import {ownValue} from '../../state/ownValue';
import type {IconName} from '../../ui-foundation/icons/names';

/** An article or a guided workflow that a bot has found for the user. */
export interface Entity extends LooseRecord {
  id?: string;
  title?: string;
  subtitle?: string;
  imageUrl?: string;
  /** The type of the button that opens it. */
  type?: string;
  gwId?: string;
}

export interface EntitiesAttachment extends Attachment {
  entityType?: string;
  /** The search behind the message, repeated for every further page. */
  request?: {page?: {size?: number} & LooseRecord} & LooseRecord;
  response?: {results?: Entity[]; totalCount?: number; hasMore?: boolean} & LooseRecord;
  otherConfigs?: {maxVisibleCount?: number; buttonGroup?: {columnCount?: number}};
  disableShowMore?: boolean;
  showSearchBar?: boolean;
  searchPlaceholder?: string;
}

const BUTTON_TYPES = {GUIDED_WORKFLOW_CONTENT: 'RUN_GW', KNOWLEDGE_BASE_CONTENT: 'RUN_KB'};

/** The type of the button for an entity that names none itself. */
export const getFallbackButtonType = (entityType: string | undefined): string | undefined =>
  ownValue(BUTTON_TYPES, entityType) ?? entityType;

const ICONS = {RUN_GW: 'solidrule', RUN_KB: 'knowledge-base'} as const;

export function getEntityProps(buttonType: string | undefined): {iconName?: IconName} {
  const iconName = ownValue(ICONS, buttonType);
  return iconName ? {iconName} : {};
}
