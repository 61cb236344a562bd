// Goes through the main screens on a pretend phone with the server at this address, and prints what is wrong on each.
import {openMessenger} from '../../dev/phone/openMessenger.mjs';
import {findFaults} from './faults.mjs';

const [os, server, width, height, font] = process.argv.slice(2);
const warnings = [];
const {phone} = await openMessenger({
  os,
  server,
  size: {width: Number(width), height: Number(height), fontScale: Number(font)},
  settings: {locale: 'en', skin: 'MODERN'},
  onWarning: text => warnings.push(text),
});
const screens = {};
const look = async name => {
  await phone.rest();
  screens[name] = findFaults(phone.look());
};

await phone.see(/^Your conversations/);
await look('home');
await phone.press(/^Of course/);
await phone.see(/^Summer school/);
await look('chat');
await phone.press(/^Country, /);
await phone.see(/^Scotland/);
await look('options');
await phone.press(/^Cancel$/);
await phone.rest();
await phone.press(/^Add Attachment/);
await phone.see(/^Choose File/);
await look('attachments');

console.log(JSON.stringify({screens, warnings}));
process.exit();
