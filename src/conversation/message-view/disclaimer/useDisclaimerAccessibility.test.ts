import {expect, test} from 'vitest';
import {findLinks} from './useDisclaimerAccessibility';

test('the links of a notice are listed with their texts', () => {
  const notice = `By <b>writing</b> you agree. <a class="x" href='/terms'>Our <i>terms</i></a>, <a href="/data">data</a>`;
  expect(findLinks(notice).map(({url, label}) => [url, label])).toEqual([
    ['/terms', 'Our terms'],
    ['/data', 'data'],
  ]);
});
