/*
 * Keeps the bots and agents of the shop and hands them out as chat users. Pictures are stored as
 * bare file names and become full addresses only on the way out, because the origin is known only
 * to the caller.
 */
import type {ChatUser} from '../../../src/core/records';

/** The bot that also signs the messages which the client makes on the device. */
export const BOT_ID = 'P_-200';
const PARCEL_BOT_ID = 'P_310';

/**
 * Must be kept in step with the agents in `people` by hand.
 */
export const AGENT_IDS = ['P_101', 'P_102', 'P_103'] as const;

const agent = (userId: string, firstName: string, lastName: string) => ({
  userId,
  firstName,
  lastName,
  fullName: `${firstName} ${lastName}`,
  userType: 'AGENT',
});

const people: (ChatUser & {userId: string; picture?: string})[] = [
  {userId: BOT_ID, firstName: 'Wren', fullName: 'Wren', userType: 'BOT', picture: 'wren.png'},
  {userId: PARCEL_BOT_ID, firstName: 'Parcel', fullName: 'Parcel', userType: 'BOT', picture: 'parcel.png'},
  {...agent('P_101', 'Nora', 'Lindqvist'), picture: 'nora.png'},
  {...agent('P_102', 'Samir', 'Haddad'), picture: 'samir.png'},
  // Has never uploaded a picture, so that initials are seen too.
  {...agent('P_103', 'Hana', 'Okafor'), agentPersonaDetail: {image: 'NAME_INITIALS_IMAGE'}},
];

/**
 * Gives undefined for an id that is not in the list, customers included.
 */
export function findPerson(origin: string, userId: string): ChatUser | undefined {
  const person = people.find(other => other.userId === userId);
  return person && withPicture(origin, person);
}

export const botUsers = (origin: string): ChatUser[] =>
  people.filter(({userType}) => userType === 'BOT').map(person => withPicture(origin, person));

/**
 * Takes the bare file name out of the result. Without one, as for Hana, no `profileImageUrl` is
 * set at all.
 */
function withPicture(origin: string, {picture, ...person}: (typeof people)[number]): ChatUser {
  return picture ? {...person, profileImageUrl: `${origin}/pictures/${picture}`} : person;
}
