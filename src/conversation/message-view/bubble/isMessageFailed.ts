import type {ChatMessage, MessageId} from '../../../core/records';

interface FailureState {
  currentMessage?: ChatMessage;
  failedItemIds?: readonly MessageId[];
}

const uploadErrors = ({messagePayload}: ChatMessage): unknown[] =>
  Object.values(messagePayload?.mediaErrorMap ?? {}).filter(error => error != null);

/** A message has failed when it could not be sent, or none of its files could be uploaded. */
export function isMessageFailed({currentMessage, failedItemIds}: FailureState = {}): boolean {
  if (!currentMessage) return false;
  if (currentMessage.id && failedItemIds?.includes(currentMessage.id)) return true;
  const fileCount = currentMessage.messagePayload?.mediaAttachments?.length ?? 0;
  return fileCount > 0 && uploadErrors(currentMessage).length === fileCount;
}

/** Why it has failed, as far as that is known: the kind that all of its files share, when none could be uploaded. */
export function getFailureKind(message: ChatMessage, sendError: unknown): unknown {
  if (sendError !== undefined) return sendError;
  const [kind, ...others] = uploadErrors(message);
  return others.every(other => other === kind) ? kind : undefined;
}
