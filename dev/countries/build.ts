/** Makes the table of countries and the picture of their flags: `npx tsx dev/countries/build.ts`. */
import {readFileSync, writeFileSync} from 'node:fs';
import {createRequire} from 'node:module';
import {fileURLToPath} from 'node:url';
import {chromium} from '@playwright/test';
import {FLAG_COLUMNS, FLAG_HEIGHT, FLAG_WIDTH} from '../../src/forms/countries/flagSize';

const require = createRequire(import.meta.url);

/** The places in which the metadata keep what is read here. */
interface NumberingPlan {
  0: string;
  /** The lengths of all numbers, those of services included. */
  3: number[];
  /** What is dialled first within the country. */
  5: string | 0;
  /** By kind; the first two are fixed lines and mobile phones. */
  11: [pattern: string, lengths?: number[]][];
}

const metadata: {
  countries: Record<string, NumberingPlan>;
  country_calling_codes: Record<string, string[]>;
} = require('libphonenumber-js/metadata.max.json');
const source = fileURLToPath(new URL('../../src/', import.meta.url));

/** Islands without a flag of their own. */
const LEFT_OUT = ['AC', 'TA'];
const nameOf = new Intl.DisplayNames('en', {type: 'region'});

/** How many digits a number of the country has, be it a mobile phone's or not. */
function numberLengths({3: all, 11: kinds}: NumberingPlan): number[] {
  const lengths = kinds.slice(0, 2).flatMap(kind => (kind ? (kind[1] ?? all) : []));
  return [...new Set(lengths)].sort((one, other) => one - other);
}

const countries = Object.entries(metadata.countries)
  .filter(([code]) => !LEFT_OUT.includes(code))
  .map(([code, plan]) => {
    const {0: dialCode, 5: trunkPrefix} = plan;
    const row = [code.toLowerCase(), nameOf.of(code), dialCode, numberLengths(plan), trunkPrefix || ''];
    // Of the countries that share a dial code one stands for all.
    const sharing = metadata.country_calling_codes[dialCode];
    return sharing.length > 1 && sharing[0] === code ? [...row, true] : row;
  })
  .sort(([, one], [, other]) => String(one).localeCompare(String(other), 'en'));

const rows = countries.map(row => JSON.stringify(row)).join(',\n');
writeFileSync(`${source}forms/countries/countries.json`, `[\n${rows}\n]\n`);

const flags = countries.map(([code]) =>
  readFileSync(require.resolve(`flag-icons/flags/4x3/${code}.svg`)).toString('base64'),
);

const browser = await chromium.launch({executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium'});
const page = await browser.newPage();
for (const scale of [1, 2, 3]) {
  const size = {columns: FLAG_COLUMNS, width: FLAG_WIDTH * scale, height: FLAG_HEIGHT * scale};
  const picture = await page.evaluate(
    async ({flags, columns, width, height}) => {
      const canvas = document.createElement('canvas');
      canvas.width = columns * width;
      canvas.height = Math.ceil(flags.length / columns) * height;
      const context = canvas.getContext('2d');
      // Flags are wider than their window, so each loses a little on both sides.
      const cut = ((height * 4) / 3 - width) / 2;
      for (const [index, flag] of flags.entries()) {
        const image = new Image((height * 4) / 3, height);
        image.src = `data:image/svg+xml;base64,${flag}`;
        await image.decode();
        const [x, y] = [(index % columns) * width, Math.floor(index / columns) * height];
        context?.save();
        context?.beginPath();
        context?.rect(x, y, width, height);
        context?.clip();
        context?.drawImage(image, x - cut, y, width + 2 * cut, height);
        context?.restore();
      }
      return canvas.toDataURL('image/webp', 0.8);
    },
    {flags, ...size},
  );
  const name = `flags${scale === 1 ? '' : `@${scale}x`}.webp`;
  writeFileSync(`${source}lib/assets/${name}`, Buffer.from(picture.split(',')[1], 'base64'));
}
await browser.close();
console.log(`${countries.length} countries`);
