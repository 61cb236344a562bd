// Uses the app of the README as its users would, on a pretend phone and with the local server.
import {startServer} from '../../dev/server/server';
import {startPhone} from './phone.mjs';

const [os, script] = process.argv.slice(2);
const {url} = await startServer();
const origins = {'http://localhost:8080': url};

const unbuilt = startPhone({os, script, origins, missing: ['RNGetRandomValues']});
unbuilt.open('ShopApp');
await unbuilt.press(/^Open chat/i);
await unbuilt.see(/^Service initiation failed/);

const phone = startPhone({os, script, origins});
phone.open('ShopApp');
await phone.press(/^Open chat/i);
await phone.press(/^Start a conversation/);
await phone.see(/^Hi, I am Wren/);
await phone.type(/^Write a message/, 'A new question');
await phone.press(/^Send Message/);
await phone.see(/^A new question/);
await phone.see(/^I am not sure/);

await phone.press(/^First name/);
await phone.seeScrolling();
await phone.type(/^First name/, 'Ida');
await phone.type(/^E-mail/, 'ida@example.com');
await phone.type(/^Phone/, '07700 900123');
await phone.see(/\+44 7700900123/);
await phone.press(/^Send$/);
await phone.see(/^Thank you, we have your details/);

// The keyboard stays open, and the first press counts.
await phone.press(/^Write a message/);
await phone.type(/^Write a message/, 'carousel');
await phone.press(/^Send Message/);
await phone.see(/^Carousel Item 1 of 4/);
await phone.press(/^I like this one/);
await phone.see(/^I like the/);
// The answer to it would take the buttons of the next message away.
await phone.rest(3000);

await fetch(`${url}/dev/say`, {method: 'POST', body: JSON.stringify({kind: 'long'})});
await phone.press(/^Bad Response/);
await phone.press(/^was wrong/);
await phone.press(/^Anything else/);
await phone.rest();
if (!phone.isWhole(await phone.see(/^Anything else/)))
  throw new Error('The field for anything else is out of sight');
await phone.press(/^Send$/);
await phone.miss(/^What went wrong/);

await fetch(`${url}/dev/respond`, {
  method: 'POST',
  body: JSON.stringify({path: '/livechat/conversation/send', status: 0}),
});
await phone.type(/^Write a message/, 'Nobody hears this');
await phone.press(/^Send Message/);
await phone.see(/^Couldn't send/);

// The app has no package that finds it.
await phone.miss(/^Share Current Location/);
await phone.press(/^Add Attachment/);
await phone.press(/^Choose File/);
await phone.see(/^Remove Attachment/);

await phone.press(/^Chat actions menu/);
await phone.press(/^Delete conversation/);
await phone.see(/^Delete this conversation/);
await phone.miss(/^Write a message/);

console.log(`${os}: the chat answers, takes a form and the choice of a card, and copes with a dead line`);
process.exit();
