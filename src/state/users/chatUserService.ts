import {listOf, readUser} from '../../core/recordReaders';
import type {ChatUser, ConversationId, LooseRecord, UserId} from '../../core/records';
import {restClient} from '../../core/rest/restClient';

const BASE_PATH = '/livechat/conversation';
/** Names that take longer are asked for again. */
const LOOK_UP_TIMEOUT = 20000;

const SAVED_FIELDS = [
  'userId',
  'userType',
  'firstName',
  'lastName',
  'fullName',
  'profileImageUrl',
  'email',
  'phoneNo',
  'customContext',
  'locale',
  'customUser',
];

/** Without an id it could be anybody. */
function readKnownUser(answer: unknown): ChatUser | undefined {
  const user = readUser(answer);
  return user?.userId ? user : undefined;
}

export interface UserQuery {
  sender?: UserId;
  conversationId?: ConversationId;
}

export const chatUserService = {
  async getChatUsers(items: readonly UserQuery[]): Promise<ChatUser[]> {
    const response = await restClient.post<ChatUser[]>(`${BASE_PATH}/chatUsers`, items, {
      timeout: LOOK_UP_TIMEOUT,
      expects: listOf(readUser),
    });
    return response.data;
  },

  async getCurrentChatUser(): Promise<ChatUser> {
    const response = await restClient.get<ChatUser>(`${BASE_PATH}/getChatUser`, {expects: readKnownUser});
    return response.data;
  },

  /** Sends the fields that the server keeps of a user, and never another, such as the signature. */
  async updatedUserContextService(user: LooseRecord): Promise<ChatUser> {
    const saved = SAVED_FIELDS.flatMap(field => (user[field] === undefined ? [] : [[field, user[field]]]));
    const response = await restClient.post<ChatUser>(`${BASE_PATH}/chatUser`, Object.fromEntries(saved));
    return response.data;
  },
};
