import type {
  Attachment,
  ChatConversation,
  ChatMessage,
  ChatUser,
  HandshakeDetailsRecord,
  LooseRecord,
  MessagePayload,
  TemplateButton,
} from './records';
import {asText, compactObject, isPlainRecord, isPresent} from './utils/objects';

/** Gives what it can read of a value from outside, and nothing for another kind of value. */
export type Read<Value = unknown> = (value: unknown) => Value | undefined;

/** Some servers write numbers as texts. */
export const asNumber: Read<number> = value => {
  const number = typeof value === 'string' && value.trim() ? Number(value) : value;
  return Number.isFinite(number) ? (number as number) : undefined;
};

export const asFlag: Read<boolean> = value => (typeof value === 'boolean' ? value : undefined);

export const oneOf =
  <Name extends string>(table: Readonly<Record<string, Name>>): Read<Name> =>
  value =>
    Object.values(table).find(name => name === value);

/** What cannot be read is left out, item by item. */
export const listOf =
  <Item>(read: Read<Item>): Read<Item[]> =>
  value =>
    Array.isArray(value) ? value.map(read).filter(isPresent) : undefined;

/**
 * What cannot be read is left out, field by field. A field without a reader stays as it came, and a record that is not
 * whole without some of them is none.
 */
export const recordOf =
  <Value extends object = LooseRecord>(
    fields: {[Field in keyof Value]?: Read} = {},
    isWhole: (record: Value) => unknown = () => true,
  ): Read<Value> =>
  value => {
    if (!isPlainRecord(value)) return undefined;
    const given = Object.entries<Read>(fields as Record<string, Read>).filter(([field]) => field in value);
    const read = given.map(([field, as]) => [field, as(value[field])]);
    const record = compactObject({...value, ...Object.fromEntries(read)}) as Value;
    return isWhole(record) ? record : undefined;
  };

/** The same reader for several fields. */
export const each = <Field extends string>(read: Read, ...fields: Field[]) =>
  Object.fromEntries(fields.map(field => [field, read])) as Record<Field, Read>;

export const asRecord = recordOf();

/** Several fields of a message tell by their presence what it is. */
const someOf =
  (read: Read): Read<unknown[]> =>
  value => {
    const items = listOf(read)(value);
    return items?.length ? items : undefined;
  };

export const readUser = recordOf<ChatUser>({
  ...each(
    asText,
    'userId',
    'userType',
    'fullName',
    'firstName',
    'lastName',
    'profileImageUrl',
    'email',
    'phoneNo',
  ),
  agentPersonaDetail: recordOf({image: asText}),
  loginMethod: recordOf({type: asText}),
});

const readState = recordOf({createdTime: asNumber});

/** A switch, such as those in a brand's configuration. Whoever writes "false" means it. */
export const asSwitch: Read<boolean> = value => value !== 'false' && Boolean(value);

export const readButton = recordOf<TemplateButton>({
  ...each(asText, 'type', 'label', 'title', 'postbackTitle', 'url', 'imageUrl', 'phoneNumber', 'surveyUrl'),
  disabled: asSwitch,
});

/**
 * A time that is a text would show as another one, and Android ends the app over a label or an address that is none. The
 * rest is read by the view of each template.
 */
const readAttachment: Read<Attachment> = recordOf<Attachment>({
  ...each(asText, 'type', 'title', 'description', 'url', 'previewImageUrl', 'mediaType', 'mimeType'),
  feedbackCommentPlaceholder: asText,
  ...each(asSwitch, 'disabled', 'cancelled', 'submitted'),
  ...each(readButton, 'submit', 'postSubmit', 'surveyButton'),
  buttons: listOf(readButton),
  cardAttachmentList: value => listOf(readAttachment)(value),
  form: recordOf({fields: listOf(recordOf(each(asText, 'name', 'placeholder', 'format')))}),
  participantInfoList: listOf(recordOf(each(asText, 'snId', 'snType', 'name'))),
  currentState: readState,
  previousStates: listOf(readState),
  ...each(asNumber, 'feedbackRating', 'latitude', 'longitude'),
});

const readPayload = recordOf<MessagePayload>({
  text: asText,
  feedbackRating: asNumber,
  // Only this device knows of files that it could not upload, and where they lie.
  mediaErrorMap: () => undefined,
  attachment: readAttachment,
  quickReplies: recordOf({quickReplies: someOf(asRecord)}),
  textEntities: someOf(asRecord),
  mediaAttachments: someOf(readAttachment),
  events: someOf(recordOf(each(asText, 'newAgentId', 'oldAgentId', 'queueId'))),
});

export const readMessage = recordOf<ChatMessage>({
  ...each(asText, 'id', 'conversationId', 'clientMessageId', 'sender'),
  creationTime: asNumber,
  deleted: asFlag,
  messagePayload: readPayload,
});

export const readConversation = recordOf<ChatConversation>(
  {
    ...each(asText, 'id', 'appId', 'conversationType', 'lastMessageId', 'caseId'),
    ...each(asNumber, 'caseNumber', 'lastInteractionTime', 'unreadCount'),
    ...each(asFlag, 'closed', 'deleted', 'agentAssigned', 'workQueueAssigned'),
    ...each(asFlag, 'videoCallEnabled', 'audioCallEnabled'),
    ...each(asRecord, 'startedByContext', 'additional'),
    participants: listOf(asText),
    readStatusList: listOf(recordOf({userId: asText, unreadCount: asNumber})),
    disclaimerCard: recordOf(each(asText, 'description', 'disclaimerStatus')),
    lastMessage: readMessage,
    defaultMessages: listOf(readMessage),
  },
  ({id}) => id,
);

/** Nothing can be asked for without the token, and nobody can write without being somebody. */
export const readHandshake = recordOf<HandshakeDetailsRecord>(
  {
    ...each(asText, 'chatSessionToken', 'inboxServerUrl', 'userInbox', 'fanPublishTopic'),
    chatUser: readUser,
    botUsers: listOf(readUser),
    agentAvailabilityDetails: recordOf(each(asNumber, 'noOfAgentsAvailable', 'numberOfPendingCases')),
    filterStats: recordOf({noOfOpenConversations: asNumber}),
    ...each(asRecord, 'userPreferences', 'coBrowsingDetails', 'liveStreamEvent'),
    userIPDetails: recordOf(each(asText, 'countryShort', 'countryLong', 'city', 'region')),
  },
  ({chatSessionToken, chatUser}) => chatSessionToken && chatUser?.userId,
);
