import type {SettlePair} from '../../core/records';
import type {ActionPayloads, AttachmentActionParams} from '../../state/actions/payloads';

/** One of the steps that a pressed button stands for. */
export type TemplateAction = Omit<
  ActionPayloads['@conversation/ATTACHMENT_ACTION_TRIGGERED'],
  'actionParams'
> & {
  actionParams: AttachmentActionParams & {actionType: string};
  /** Takes the outcome of this step. */
  promise: SettlePair;
};
