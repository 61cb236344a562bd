// Uses the app of the README as its users would, on a pretend phone and with the local server.
import {startServer} from '../../dev/server/server';
import {startPhone} from './phone.mjs';

const [os, script] = process.argv.slice(2);
const {url} = await startServer();
const phone = startPhone({os, script, origins: {'http://localhost:8080': url}});

phone.open('ShopApp');
await phone.press(/^Open chat/i);
await phone.press(/^Start a conversation/);
await phone.see(/^Hi, I am Wren/);
await phone.type(/^Write a message/, 'A new question');
await phone.press(/^Send Message/);
await phone.see(/^A new question/);
await phone.see(/^I am not sure/);

await phone.type(/^First name/, 'Ida');
await phone.type(/^E-mail/, 'ida@example.com');
await phone.type(/^Phone/, '07700 900123');
await phone.see(/\+44 7700900123/);
await phone.press(/^Send$/);
await phone.see(/^Thank you, we have your details/);

await phone.type(/^Write a message/, 'carousel');
await phone.press(/^Send Message/);
await phone.see(/^Carousel Item 1 of 4/);
await phone.press(/^I like this one/);
await phone.see(/^I like the/);

console.log(`${os}: the chat answers, and takes a form and the choice of a card`);
process.exit();
