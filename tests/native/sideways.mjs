// On a pretend phone that is held sideways: reads messages, types into a long form, opens an agent's screen and an article, and
// prints what cannot be seen or reached meanwhile, be it for the keyboard, the phone's own bars or anything else.
import {openMessenger} from '../../dev/phone/openMessenger.mjs';

const [os, server] = process.argv.slice(2);
const open = start =>
  openMessenger({
    os,
    server,
    start,
    size: {width: 844, height: 390, fontScale: 1},
    settings: {locale: 'en', skin: 'MODERN'},
    onWarning: text => console.warn(text),
  });
const {phone, tell} = await open('chat');
const missing = [];
/**
 * Waits until the text is on the screen before it asks for the place, so the checks below need no
 * wait of their own for it.
 */
const placeOf = async text => phone.look().placeOf(await phone.see(text));
const write = text => tell('say', {text, as: 'agent', userId: '42'});

await write('Look at this');
await phone.see(/^Look at this/);
// This message has no text to wait for, so the phone is left to rest before the one above it is
// measured.
await write('<div></div>');
await phone.rest();
if ((await placeOf(/^Look at this/)).seen.height === 0) missing.push('what stands above an empty message');
await write(`<ol><li>${'A step that is longer than a line. '.repeat(9)}</li></ol>`);
if ((await placeOf(/^1\)$/)).frame.text.brokenWords.length) missing.push('the number of a step');
await write('<table><tr><td>Oslo</td><td>Tomorrow</td></tr></table>');
if ((await placeOf(/^Oslo$/)).frame.text.brokenWords.length) missing.push('the cells of a table');

await tell('say', {kind: 'form with every field', userId: '42'});
async function typeInto(field) {
  await phone.press(field);
  await phone.rest();
  await phone.type(field, 'a');
  await phone.rest();
  // The check comes after typing and a rest, when the keyboard is up and the form has had time to
  // scroll the field into view.
  if (!phone.isWhole(await phone.see(field))) missing.push(String(field));
}

await phone.press(/What do you drink/);
await phone.rest();
/**
 * Remembered before the options open, to be compared once they are closed again.
 */
const {y: placeBefore} = await placeOf(/^The house rules/);
await phone.press(/^Add Option$/);
await typeInto(/^Add Option\./);
// Two layers are open, the field for a new option above the list of options, and each needs its
// own Cancel.
for (const _ of ['the field', 'the options']) {
  await phone.press(/^Cancel$/);
  await phone.rest();
}
// Any difference counts, so closing both has to leave the form scrolled exactly as it was.
if ((await placeOf(/^The house rules/)).y !== placeBefore) missing.push('what was being read');

await phone.press(/What do you drink/);
await phone.press(/^Search$/);
await phone.type(/^Search$/, 'xyzzy');
await phone.see(/^No results found$/);
await phone.rest();
if (!phone.isWhole(await phone.see(/^No results found$/))) missing.push('that no option was found');
await phone.press(/^Cancel$/);
await phone.rest();

await typeInto(/^E-mail,/);
await typeInto(/^Voucher/);

/**
 * Takes the phone apart for its settings and adds the button to `missing` when it reaches under
 * the bars at the left, right or top. With a window 844 wide and a right inset of 40, a button may
 * end at 804 at the latest. The bottom is not looked at.
 */
async function lookFor(button, {settings, look, see}) {
  const {x, y, width} = look().placeOf(await see(button));
  const {window, insets} = settings;
  if (x < insets.left || x + width > window.width - insets.right || y < insets.top)
    missing.push(String(button));
}

await tell('say', {kind: 'agent screen', userId: '42'});
await phone.press(/^Look at my screen/);
await lookFor(/^Close agent screen/, phone);
await lookFor(/^Minimize screen/, phone);

const {phone: reader} = await open('articles');
await reader.press(/^Returns/);
await reader.press(/^How to send/);
await reader.see(/^Was this/);
await lookFor(/^(Navigate|Go) /, reader);
const {x: startOfText} = reader.look().placeOf(await reader.see(/^Related Articles/));
// Text that begins further in than two left insets suggests that the inset was added twice; with
// an inset of 40, a start at 81 is reported.
if (startOfText > 2 * reader.settings.insets.left) missing.push('the sides of an article, left free twice');

// An empty list means that every check passed.
console.log(JSON.stringify(missing));
process.exit();
