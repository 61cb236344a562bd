import {startPhone} from '../../tests/native/phone.mjs';
import {startServer} from '../server/server.ts';
import {bundleForPhone} from './bundle.mjs';

/** The address that the app is built with. */
const KNOWN = 'http://localhost:8080';
const WARNING = 2;

export const START_SCREENS = {
  home: {},
  chat: {scope: 'CONVERSATION', landingScreen: 'LAST_CONVERSATION'},
  'new chat': {scope: 'CONVERSATION', landingScreen: 'NEW_CONVERSATION'},
  articles: {landingScreen: 'KNOWLEDGE_BASE_LIST'},
};

/** Opens the messenger on a pretend phone, for the user 42, and starts a server for it if there is none at `server`. */
export async function openMessenger({os, isRTL, size, settings, start = 'home', server, onWarning}) {
  const script = await bundleForPhone(os);
  const url = server ?? (await startServer()).url;
  const tell = async (handle, body) => {
    const answer = await fetch(`${url}/dev/${handle}`, {
      method: body ? 'POST' : 'GET',
      body: body && JSON.stringify(body),
    });
    const text = await answer.text();
    if (!answer.ok) throw new Error(text);
    return text && JSON.parse(text);
  };

  const phone = startPhone({
    os,
    script,
    isRTL,
    size,
    origins: {[KNOWN]: url},
    onWarning: (text, level) => level >= WARNING && onWarning(text),
  });
  phone.open('Phone', {
    settings: {
      appId: 'hazel-and-reed',
      environmentUrl: KNOWN,
      user: {id: '42', hash: await tell('signature?userId=42')},
      ...settings,
      ...START_SCREENS[start],
    },
  });
  await phone.rest();
  return {phone, tell, addressOf: address => address.replace(KNOWN, url)};
}
