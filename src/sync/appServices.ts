import type {ConversationId, LooseRecord, MessageId} from '../core/records';

type Worker = () => Generator;

export interface ShownCall extends LooseRecord {
  conversationId?: ConversationId;
  caseId?: string;
  audioOnly?: boolean;
  callUUID?: string;
  conversation?: unknown;
  participant?: unknown;
  participantName?: string;
}

export interface OutboundCall {
  caseId?: string;
  audioOnly: boolean;
  params: {sourceButtonId?: string; messageId?: MessageId; messageText?: string};
}

/** What the workers and managers of this folder ask of the folders above it. */
export interface AppServices {
  navigate(sceneName: string, params?: LooseRecord): void;
  isOnTop(conversationId: ConversationId): boolean;

  startOutboundCall(call: OutboundCall): void;
  showVideoCall(call: ShownCall): void;
  hideVideoCall(onHidden?: () => void): void;
  /** The provider that the host has chosen for calls. */
  getVideoCallProvider(): string | undefined;
  /** Returns the function that ends the subscription. */
  subscribeToVideoCallProvider(listener: () => void): () => void;
  callRootWorker: Worker;

  cobrowseRootWorker: Worker;
  /** Nothing until a co-browse package was started. */
  getCoBrowseVendor(): object | undefined;
  /** Ends the co-browse session that runs, if there is one, for both sides. */
  endCobrowseSession: Worker;
  /** Runs on by itself after the user has agreed to a co-browse session. */
  handleCobrowseSessionPostback(params: {messageId?: MessageId}): Generator;

  clearTTSCache(): void;
  clearTTSCacheForConversation(conversationId: ConversationId): void;
}

/** Filled as soon as there is a client. */
export const appServices = {} as AppServices;

/** Called by `app/client`, the one place that knows every folder. */
export function provideAppServices(services: AppServices): void {
  Object.assign(appServices, services);
}
