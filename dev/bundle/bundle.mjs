// Follows the README in small host apps, with the oldest React Native that it promises and with the newest one. Checks
// their types, bundles them for Android and iOS, has Hermes compile both, and chats in both on a pretend phone.
import {statSync} from 'node:fs';
import {join} from 'node:path';
import {
  bundleHostApp,
  compileForHermes,
  hostVersions,
  makeHostApp,
  packMessenger,
  removeHostApps,
  root,
  run,
} from './hostApp.ts';

const folder = packMessenger();
try {
  for (const versions of Object.values(hostVersions)) {
    console.log(`React Native ${versions['react-native']}`);
    const app = makeHostApp(folder, versions);
    // The types of the newest React Native have faults of their own, which new apps skip as well.
    const leniently = versions === hostVersions.newest ? ['--skipLibCheck'] : [];
    run(process.execPath, [join(root, 'node_modules/typescript/bin/tsc'), '-p', app, ...leniently], app);
    for (const platform of ['android', 'ios']) {
      const script = bundleHostApp(app, platform);
      const megabytes = (statSync(compileForHermes(app, script)).size / 1e6).toFixed(1);
      console.log(`${platform}: ${megabytes} MB of Hermes byte code`);
      const chat = ['--import', 'tsx', join(root, 'tests/native/chat.mjs')];
      run(process.execPath, [...chat, platform, script], root);
    }
  }
  const latest = run('npm', ['view', 'react-native', 'dist-tags.latest'], root, 'pipe').trim();
  if (latest !== hostVersions.newest['react-native']) {
    console.log(`React Native ${latest} is out: raise the versions in dev/bundle/hostApp.ts to try it here`);
  }
} finally {
  removeHostApps(folder);
}
