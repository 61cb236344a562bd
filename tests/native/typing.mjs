// Types into a long form on a pretend phone that is held sideways, and prints the fields that the keyboard or anything else
// covers meanwhile.
import {openMessenger} from '../../dev/phone/openMessenger.mjs';

const [os, server] = process.argv.slice(2);
const {phone, tell} = await openMessenger({
  os,
  server,
  start: 'chat',
  size: {width: 844, height: 390, fontScale: 1},
  settings: {locale: 'en', skin: 'MODERN'},
  onWarning: text => console.warn(text),
});
await tell('say', {kind: 'form with every field', userId: '42'});

const covered = [];
async function typeInto(field) {
  await phone.press(field);
  await phone.rest();
  await phone.type(field, 'a');
  await phone.rest();
  const {seen, height} = phone.look().placeOf(await phone.see(field));
  const keyboardTop = phone.settings.window.height - phone.settings.keyboardHeight;
  if (seen.height < height - 1 || seen.y + seen.height > keyboardTop + 1) covered.push(String(field));
}

await typeInto(/^E-mail,/);
await typeInto(/^Voucher/);
await phone.press(/What do you drink/);
await phone.rest();
await phone.press(/^Add Option$/);
await typeInto(/^Add Option\./);

console.log(JSON.stringify(covered));
process.exit();
