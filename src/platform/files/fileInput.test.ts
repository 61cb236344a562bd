// @vitest-environment jsdom
import {expect, test} from 'vitest';
import {chooseFiles} from './fileInput.web';

test('a film from an iPhone is a film also where the system of a browser does not know it', async () => {
  const choosing = chooseFiles({accept: 'video/*', multiple: true});
  // chooseFiles adds its input to the page before it returns, so there is nothing to wait for.
  const input = document.querySelector('input') as HTMLInputElement;
  // Neither file has a type. The ending .MOV is matched in any case, while .xyz stays without one.
  const files = [new File([], 'IMG_1.MOV'), new File([], 'notes.xyz')];
  Object.defineProperty(input, 'files', {value: files});
  input.dispatchEvent(new Event('change'));
  expect((await choosing).map(({name, type}) => [name, type])).toEqual([
    ['IMG_1.MOV', 'video/quicktime'],
    ['notes.xyz', ''],
  ]);
});
