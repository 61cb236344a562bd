/*
 * Serves the session's own chat user and looks up the people it names; the account comes from the
 * session, so a request cannot pick another one.
 */
import {findPerson} from '../brand/people';
import {asText, HttpError, type Routes, type SignedExchange} from '../http/exchange';
import {secondsLeft} from '../world/sessions';
import {updateProfile} from './handshake';

const BASE = '/livechat/conversation';

export const userRoutes: Routes<SignedExchange> = {
  [`GET ${BASE}/getChatUser`]: ({account}) => account.user,

  [`POST ${BASE}/chatUser`]: ({account, session, body, answerHeaders}) => {
    // A body without a userId passes and means the own user.
    if (body.userId && body.userId !== account.user.userId) {
      throw new HttpError(403, 'Only the own profile can be changed');
    }
    if (account.signedIn) answerHeaders['x-time-to-expire-user-session'] = String(secondsLeft(session));
    return updateProfile(account, body);
  },

  /** Those whom the user may have met: themselves and the brand's people. Others are left out. */
  [`POST ${BASE}/chatUsers`]: ({world, account, items}) => {
    // A sender named twice is answered once.
    const ids = new Set(items.map(({sender}) => asText(sender)));
    // An unknown id becomes an empty array, which flatMap drops.
    return [...ids].flatMap(id =>
      id === account.user.userId ? account.user : (findPerson(world.origin, id) ?? []),
    );
  },
};
