/*
 * Turns calls about conversations into requests to the chat server and gives back what it answers.
 * Most go through `get` and `post`, which put the common path in front and can name the shape that
 * the answer should have. Calls that need another path or the base client use the REST client
 * directly. No state is kept here. Failures reach the caller, except those of the context updates,
 * which are only logged.
 */
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import {
  asFlag,
  asNumber,
  each,
  listOf,
  type Read,
  readConversation,
  readMessage,
  recordOf,
} from '../../core/recordReaders';
import type {ChatMessage, ConversationId, LooseRecord, MessageId} from '../../core/records';
import type {AnswerShape} from '../../core/rest/answerShape';
import type {RequestOptions} from '../../core/rest/httpClient';
import {pathSegment, restClient} from '../../core/rest/restClient';
import {serializeQueryParams} from '../../core/utils/links';
import {constructQueryString} from '../../core/utils/query';
import type {ConversationCollection} from '../../state/actions/payloads';
import type {MessagePage} from '../../state/conversations/messageList';

const BASE_PATH = '/livechat/conversation';
/** All later messages wait for it. One that takes longer is asked for again. */
const FETCH_MESSAGE_TIMEOUT = 20000;
/**
 * The two belong together: the header announces the encoding that the transform produces. Whoever
 * overrides `headers` has to bring the content type along.
 */
const FORM_REQUEST = {
  headers: {'content-type': 'application/x-www-form-urlencoded'},
  transformRequest: constructQueryString,
};

export interface ConversationEnd {
  surveyUrl?: string;
}

export interface AppointmentRequest {
  slotDefinitionId?: string;
  /**
   * Goes out as `startTime` in milliseconds, whichever of the three forms it has.
   */
  selectedDate?: Date | string | number;
  timeZone?: string;
  appointmentAssetParams?: unknown;
  messageId?: MessageId;
}

/**
 * Both fields are optional, so a caller has to check for a reservation before relying on it.
 */
export interface AppointmentReservation {
  reservationId?: string;
  slots?: unknown[];
}

export interface VoiceNoteRequest {
  messageId?: MessageId;
  /**
   * Goes out under the name `tempConversationId`.
   */
  conversationId?: ConversationId;
  text?: string;
  language?: string;
  additional?: LooseRecord;
}

/**
 * A reader for the answer is required here, while `post` can do without one.
 */
async function get<Result>(path: string, expects: Read<Result>, options?: RequestOptions): Promise<Result> {
  const response = await restClient.get<Result>(BASE_PATH + path, {expects, ...options});
  return response.data;
}

/**
 * Without `expects`, `Result` is only the caller's word for what comes back, since types are gone
 * at run time. A body that isn't needed must still be passed as undefined when a shape follows.
 */
async function post<Result = void>(
  path: string,
  body?: unknown,
  expects?: AnswerShape<Result>,
): Promise<Result> {
  const response = await restClient.post<Result>(BASE_PATH + path, body, expects && {expects});
  return response.data;
}

/** Whoever has no conversations may get no list of them. */
const readCollection = recordOf<ConversationCollection>(
  {
    results: listOf(readConversation),
    hasMore: asFlag,
    ...each(asNumber, 'totalCount', 'noOfOpenConversations'),
  },
  ({results, totalCount}) => results ?? totalCount === 0,
);

const readPage = recordOf<MessagePage>(
  {results: listOf(readMessage), hasMore: asFlag},
  ({results}) => results,
);

/** The server reads these values as they are written. */
const withQuery = (path: string, fields: LooseRecord): string =>
  `${path}?${serializeQueryParams(Object.entries(fields))}`;

const appointmentBody = (request: AppointmentRequest) => ({
  slotDefinitionId: request.slotDefinitionId,
  startTime: request.selectedDate === undefined ? undefined : new Date(request.selectedDate).getTime(),
  timeZone: request.timeZone,
  params: request.appointmentAssetParams,
  messageId: request.messageId,
});

/** Everything that the chat server does with conversations. Each call gives the body of the answer or rejects with the request's error. */
export const conversationService = {
  // The flag is always written out, as `true` or `false`.
  fetchAllConversations: (countOpenConversations = false) =>
    get(`/fetch?fetchNumberOfOpenConversations=${countOpenConversations}`, readCollection),

  // `async` matters although nothing is awaited: anything thrown while the path is built becomes a
  // rejection, so callers have one way to handle failures. The same holds for the other calls with
  // an id in their path.
  fetchConversationById: async (conversationId: ConversationId) =>
    get(`/fetch/${pathSegment(conversationId)}`, readConversation),

  fetchConversationByCaseId: async (caseId: string) =>
    get(`/fetch/case/${pathSegment(caseId)}`, readConversation),

  // Spreading a falsy value adds nothing. `{size: 20}` without a cursor gives a query of
  // `conversationId` and `size` alone, and a size of 0 is left out as well.
  fetchConversation: (
    conversationId: ConversationId,
    {size, cursor}: {size?: number; cursor?: string} = {},
  ) =>
    get(
      withQuery('/fetchMessages', {conversationId, ...(size && {size}), ...(cursor && {cursor})}),
      readPage,
    ),

  fetchMessage: (conversationId: ConversationId, messageId: MessageId) =>
    get('/fetchMessage', readMessage, {params: {conversationId, messageId}, timeout: FETCH_MESSAGE_TIMEOUT}),

  sendConversationMessage: (chatMessage: ChatMessage) => {
    // Takes `__private` off a copy, so that it isn't sent while the caller's message keeps it.
    const {__private, ...message} = chatMessage;
    return post<ChatMessage>('/send', message);
  },

  initConversation: (body: LooseRecord) => post('/new', body, readConversation),

  closeConversation: (conversationId: ConversationId) =>
    post<ConversationEnd>(withQuery('/closeConversation', {conversationId})),
  closeAllConversation: () => post<ConversationEnd>('/closeAll'),
  // `deleteWorker` takes a not-found error from this call as done, so the error has to come
  // through unchanged.
  deleteConversation: (conversationId: ConversationId) =>
    post<ConversationEnd>(withQuery('/delete', {conversationId})),
  deleteAllConversation: () => post<ConversationEnd>('/deleteAll'),

  updateDisclaimer: async (conversationId: ConversationId, disclaimerStatus: string) =>
    post(withQuery(`/updateDisclaimer/${pathSegment(conversationId)}`, {disclaimerStatus})),

  // The attachment's fields come last and win over the id and the query if they bear the same
  // names.
  fetchFaq: (conversationId: ConversationId, query: string, faqAttachment?: LooseRecord) =>
    post<unknown>('/suggestions', {conversationId, query, ...faqAttachment}),

  fetchOpenConversationCount: () => post<number>('/fetchNumberOfOpenConversations', undefined, 'number'),

  fetchQuillmarEntities: (body: LooseRecord) =>
    post<{results?: LooseRecord[]; hasMore?: boolean}>('/search-entities', body, 'record'),

  fetchMessageFeedbackConfig: () => post<LooseRecord>('/message-feedback/config'),
  submitMessageFeedback: (body: LooseRecord) => post('/message-feedback/submit-feedback', body),

  markSurveyOpened: async (messageId: MessageId) =>
    restClient.post(`${BASE_PATH}/markSurveyOpened/${pathSegment(messageId)}`),

  getVoiceNoteForChatMessage: ({messageId, conversationId, text, language, additional}: VoiceNoteRequest) =>
    post<{audioUrl?: string}>('/generateVoiceNote', {
      messageId,
      tempConversationId: conversationId,
      text,
      language,
      additional,
    }),

  /** Gives what is left of the session's life. */
  isSessionActive: async (chatSessionToken: string) => {
    // The token in question is the one passed in, sent as a field of the form.
    const body = {'x-chat-token': chatSessionToken};
    const response = await restClient.baseRestClient.post<number>(`${BASE_PATH}/isActive`, body, {
      ...FORM_REQUEST,
      expects: 'number',
    });
    return response.data;
  },

  // The appointment paths lie beside `BASE_PATH` and not under it, so `post` can't be used: it
  // would put `/livechat/conversation` in front.
  fetchAppointmentTimeSlots: async (request: AppointmentRequest) => {
    const response = await restClient.post<unknown[]>(
      '/livechat/appointment/slots',
      appointmentBody(request),
    );
    return response.data;
  },

  reserveAppointmentTimeSlot: async (request: AppointmentRequest & {selectedSlot?: unknown}) => {
    // Repeats the fields of the slot search and adds the chosen slot, so a change to
    // `appointmentBody` affects both requests.
    const body = {...appointmentBody(request), selectedSlot: request.selectedSlot};
    const response = await restClient.post<AppointmentReservation>('/livechat/appointment/reserve', body);
    return response.data;
  },

  /** Goes to the address that the form itself names, never with the chat's own headers. */
  sendSecureData: async (
    url: string,
    headers: Record<string, string> | undefined,
    data: string | LooseRecord,
  ) => {
    // Ready text goes into a field named `data`, so 'card' becomes `{data: 'card'}`. A record
    // brings its own field names.
    const fields = typeof data === 'string' ? {data} : data;
    // `headers` replaces the one from `FORM_REQUEST` as a whole, so the content type is spread in
    // again. The form's own headers come last and win under the same name.
    const response = await restClient.baseRestClient.post<string>(url, fields, {
      ...FORM_REQUEST,
      baseURL: '',
      isSecret: true,
      headers: {...FORM_REQUEST.headers, ...headers},
    });
    return response.data;
  },

  /** Nobody waits for the two context updates. */
  updateConversationContext: ({
    conversationId,
    context,
  }: {
    conversationId: ConversationId;
    context: unknown;
  }): void => {
    forget(post(withQuery('/updateConversationDetails', {conversationId}), {context}));
  },
  // Uses the same path as the update above, but with `updateLatest` in the query in place of an
  // id.
  updateLatestConversationContext: ({
    context,
    updateLatest,
  }: {
    context: unknown;
    updateLatest: unknown;
  }): void => {
    forget(post(withQuery('/updateConversationDetails', {updateLatest}), {context}));
  },
};

/**
 * Ends a request that nobody waits for. Without this `catch` its failure would be an unhandled
 * rejection. The caller has returned by then and learns nothing of it.
 */
function forget(request: Promise<unknown>): void {
  request.catch(error =>
    Logger.warn(LOG_GROUPS.CONVERSATION_ACTION, 'The conversation could not take over its context', error),
  );
}
