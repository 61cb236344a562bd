import type {SettlePair} from '../../core/records';
import type {ActionPayloads, AttachmentActionParams} from '../../state/actions/payloads';
import type {TemplatePostback} from '../../state/templates/postbackOptions';

/** One of the steps that a pressed button stands for. */
export type TemplateAction = Omit<
  ActionPayloads['@conversation/ATTACHMENT_ACTION_TRIGGERED'],
  'actionParams'
> & {
  actionParams: AttachmentActionParams & {actionType: string};
  /** Takes the outcome of this step. */
  promise: SettlePair;
};

export function toPostback({actionParams, appContext}: TemplateAction, values: unknown): TemplatePostback {
  const {attachment, additional, messageId, actionId: postbackId, actionType: postbackType} = actionParams;
  return {attachment, values, additional, appContext, messageId, postbackId, postbackType};
}
