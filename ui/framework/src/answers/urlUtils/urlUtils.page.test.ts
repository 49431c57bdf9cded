import { afterEach, beforeAll, describe, expect, test, vi } from 'vitest';

import { loadSampleEnvironment, sentMessages } from '../../../../../tests/support/sampleEnvironment.ts';
import { leavePage } from '../../platform/addresses/leavePage.ts';
import { HISTORY_REPLACE_REQUESTED } from '../../platform/addresses/navigation.ts';
import { eventBus } from '../../platform/bus/eventBus.ts';
import { UrlUtils } from './urlUtils.ts';

vi.mock('../../platform/addresses/leavePage.ts', () => ({ leavePage: vi.fn() }));

const page = location.pathname + location.search;

beforeAll(() => loadSampleEnvironment('https://service.example'));
afterEach(() => history.replaceState(null, '', page));

describe('queries', () => {
  test.each([
    ['a', '?a=1&b=2&a=3', '?b=2'],
    ['a', '?a=1', '?'],
    ['a', '?ab=1', '?ab=1'],
    ['a', '?b=1?a=2', '?b=1'],
    ['a', '', ''],
    ['', '?a=1', '?a=1'],
  ])('without %j, %j is %j', (name, query, rest) => {
    expect(UrlUtils.removeQueryParameterbyName(name, query)).toBe(rest);
  });

  test.each([
    ['/p', '/p?x=1'],
    ['/p?', '/p?x=1'],
    ['/p?a=2', '/p?a=2&x=1'],
    ['/p?a=2?b=3', '/p?a=2&x=1'],
  ])('%j with x=1 is %j', (address, result) => {
    expect(UrlUtils.addQueryParameter('x=1', address)).toBe(result);
  });

  test('reads the first value, decoded', () => {
    expect(UrlUtils.getQueryParameterbyName('a', '?a=b+c%26&a=2')).toBe('b c&');
    expect(UrlUtils.getQueryParameterbyName('b', '?a=1')).toBeNull();
    history.replaceState(null, '', '?a=here');
    expect(UrlUtils.getQueryParameterbyName('a')).toBe('here');
  });
});

test('makes content paths absolute', () => {
  expect(UrlUtils.getAbsolutePath('books/9')).toBe('https://service.example/plus/books/9/');
  expect(UrlUtils.getAbsolutePath('/books/9/')).toBe('https://service.example/plus/books/9/');
  expect(UrlUtils.getAbsolutePath('')).toBeNull();
});

const consoleHome = 'https://service.example/console/home';

test.each([
  ['/library?tab=2', '/library?tab=2'],
  ['https://service.example/a', 'https://service.example/a'],
  ['https://service.example.evil.test/a', consoleHome],
  ['//evil.test/a', consoleHome],
  ['/\\evil.test', consoleHome],
  ['javascript:alert(1)', consoleHome],
  ['java\tscript:alert(1)', consoleHome],
  ['', consoleHome],
])('a return address %j leads to %j', (returnUrl, target) => {
  history.replaceState(null, '', `?${new URLSearchParams({ returnUrl })}`);
  UrlUtils.redirectToReturnUrl(false);
  expect(leavePage).toHaveBeenLastCalledWith(target);
  UrlUtils.redirectToReturnUrl(true);
  expect(leavePage).toHaveBeenLastCalledWith(consoleHome);
});

test.each([
  { url: '/book/1/contents/ch1', keepThread: false, path: '/book/1/pages/p%2F2?x=2' },
  { url: '/book/1/pages/9', keepThread: true, path: '/book/1/pages/p%2F2?threadId=7&x=2' },
  { url: '/book/1', keepThread: false, path: '/book/1/pages/p%2F2?x=2' },
])('shows a page of $url', ({ url, keepThread, path }) => {
  const replaced = vi.fn();
  const stop = eventBus.on(HISTORY_REPLACE_REQUESTED, replaced);
  const shown = { location: { search: '?chapterId=4&printPage=1&threadId=7&x=2' } };
  UrlUtils.redirectToPage({ url }, shown, 'p/2', keepThread);
  stop();
  expect(replaced).toHaveBeenCalledWith({ path });
});

test('asks the main process for a new window', () => {
  UrlUtils.redirectToLink('https://a.example');
  expect(sentMessages).toEqual([{ name: 'open-new-window', payload: 'https://a.example' }]);
});

test.each([
  [4, 'it'],
  [28, 'pt-br'],
  [3, 'en-us'],
  ['4', 'en-us'],
])('shows PDF books of language %j in %s', (id, code) => {
  expect(UrlUtils.getPdfLanguageCode(id)).toBe(code);
});
