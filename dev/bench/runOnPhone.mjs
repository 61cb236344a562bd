// Prints as JSON how much script an app has run at some moments.

import {startPhone} from '../../tests/native/phone.mjs';
import {startServer} from '../server/server.ts';

const [script, entry] = process.argv.slice(2);
const {url} = await startServer();
const phone = startPhone({os: 'android', script, origins: {'http://localhost:8080': url}});
/**
 * Adds up the characters of the modules that have run so far, so each later figure includes the
 * earlier ones.
 */
const runSoFar = () => phone.global.modulesRun.reduce((sum, code) => sum + code.length, 0);

phone.open('ShopApp');
await phone.see(/^Open chat/i);
const sizes = {start: runSoFar()};
// The bare app has the same button, but pressing it opens nothing to wait for.
if (entry !== 'bare.js') {
  await phone.press(/^Open chat/i);
  await phone.see(/^Start a conversation/);
  sizes.home = runSoFar();
  await phone.press(/^Start a conversation/);
  await phone.see(/^Hi, I am Wren/);
  sizes.conversation = runSoFar();
}
console.log(JSON.stringify(sizes));
process.exit();
