// Installs the packed package into a small host app with the component from the README, checks its types, bundles it
// for Android and iOS, has Hermes compile both, and chats in both on a pretend phone.
import {statSync} from 'node:fs';
import {join} from 'node:path';
import {bundleHostApp, compileForHermes, makeHostApp, removeHostApp, root, run} from './hostApp.ts';

const app = makeHostApp();
try {
  run(process.execPath, [join(root, 'node_modules/typescript/bin/tsc'), '-p', app], app);
  for (const platform of ['android', 'ios']) {
    const script = bundleHostApp(app, platform);
    const megabytes = (statSync(compileForHermes(app, script)).size / 1e6).toFixed(1);
    console.log(`${platform}: ${megabytes} MB of Hermes byte code`);
    const chat = ['--import', 'tsx', join(root, 'tests/native/chat.mjs')];
    run(process.execPath, [...chat, platform, script], root);
  }
} finally {
  removeHostApp(app);
}
