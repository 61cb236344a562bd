import type {VideoCallUser} from './zoomProvider';

/** Who is in the meeting, and who fills the screen. */
export interface UserList {
  /** The user first. */
  users: readonly VideoCallUser[];
  mySelfUserId: string;
  fullScreenUserId: string;
}

export const EMPTY_LIST: UserList = {users: [], mySelfUserId: '', fullScreenUserId: ''};

/** Leaves out the user's other devices, which join under the same id or, without ids, under the same name. */
function dropSelfDuplicates(users: readonly VideoCallUser[], mySelf: VideoCallUser): VideoCallUser[] {
  const isNobodyElse = (field: 'customUserId' | 'userName') => (user: VideoCallUser) =>
    user[field] !== mySelf[field] || user.userId === mySelf.userId;
  const others = users.filter(isNobodyElse('customUserId'));
  return others.length < users.length ? others : users.filter(isNobodyElse('userName'));
}

/** The other side fills the screen while somebody is there, unless `keptId` names one who still is. */
export function listUsers(
  mySelf: VideoCallUser,
  remoteUsers: readonly VideoCallUser[],
  keptId?: string,
): UserList {
  const users = [
    mySelf,
    ...dropSelfDuplicates(remoteUsers, mySelf).filter(({userId}) => userId !== mySelf.userId),
  ];
  const focused = users.find(({userId}) => userId === keptId) ?? users[1] ?? mySelf;
  return {users, mySelfUserId: mySelf.userId, fullScreenUserId: focused.userId};
}
