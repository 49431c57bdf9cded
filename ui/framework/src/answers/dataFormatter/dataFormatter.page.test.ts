import { beforeEach, describe, expect, test, vi } from 'vitest';

import { env } from '../../platform/environment/env.ts';
import { pageBook } from '../../platform/storage/bookStorage.ts';
import { FrameworkInternationalSupport } from '../../texts/frameworkInternationalSupport.ts';
import { DataFormatter } from './dataFormatter.ts';

beforeEach(() => {
  localStorage.clear();
  document.body.replaceChildren();
});

describe('storage', () => {
  test('keeps the values of each book apart', () => {
    localStorage.setItem('bookId', 'b1');
    DataFormatter.setObjectInStorage('curbookpageno', 12);
    DataFormatter.setObjectInStorage('orielSession', { userId: 'u1' });
    expect(localStorage.getItem('b1_curbookpageno')).toBe('12');

    localStorage.setItem('bookId', 'b2');
    expect(DataFormatter.getObjectInStorage('curbookpageno')).toBeNull();
    expect(DataFormatter.getKeyFromObject('orielSession', 'userId')).toBe('u1');
    expect(DataFormatter.getKeyFromObject('ulmetAuthenticationResponse', 'data')).toBeNull();

    localStorage.setItem('bookId', 'b1');
    expect(DataFormatter.getObjectInStorage('curbookpageno')).toBe(12);
  });

  test('reads back what was stored without a book, an absent value as null', () => {
    DataFormatter.setObjectInStorage('bookTitle', 'Physics');
    expect(DataFormatter.getObjectInStorage('bookTitle')).toBe('Physics');
    DataFormatter.setObjectInStorage('orielSession', undefined);
    expect(DataFormatter.getObjectInStorage('orielSession')).toBeNull();
    localStorage.setItem('orielSession', '{half');
    expect(DataFormatter.getObjectInStorage('orielSession')).toBeNull();
  });

  test('every navigation layout is horizontal', () => {
    DataFormatter.setObjectInStorage('navigationLayout', 'vertical');
    DataFormatter.setObjectInStorage('my_navigationLayout', 'vertical');
    expect(DataFormatter.getObjectInStorage('navigationLayout')).toBe('horizontal');
    expect(DataFormatter.getObjectInStorage('my_navigationLayout')).toBe('horizontal');
  });

  test('a book that starts on a left-hand page stores its even pages', () => {
    localStorage.setItem('bookId', 'b1');
    pageBook.id = 'b1';
    const { isVersoStat } = DataFormatter;
    DataFormatter.isVersoStat = () => true;
    DataFormatter.setObjectInStorage('curbookpageno', 13);
    DataFormatter.isVersoStat = isVersoStat;
    expect(DataFormatter.getObjectInStorage('curbookpageno')).toBe(12);
  });

  test('a full storage is told to the caller', () => {
    expect(() => DataFormatter.setObjectInStorage('large', 'x'.repeat(5_300_000))).toThrow(/quota/i);
  });
});

test('chooses the book of the role, else the first, and notes its title', () => {
  localStorage.setItem('bookId', 'old');
  const books = [{ id: 'b1' }, { id: 'b2', metadata: { role: 'student' } }];
  const products = [
    { id: 7, title: 'Physics', books },
    { id: 8, books: [] },
  ];

  expect(DataFormatter.getBookIdForProduct('7', products, 'student')).toBe('b2');
  expect(DataFormatter.getBookIdForProduct('7', products, 'editor')).toBe('b1');
  expect(localStorage.getItem('old_bookTitle')).toBe('"Physics"');
  expect(DataFormatter.getBookIdForProduct('8', products, 'student')).toBe(false);
  expect(DataFormatter.getBookIdForProduct('9', products, 'student')).toBe(false);
});

test('reads the web entry of the service directory', () => {
  const tenants = [
    { platforms: ['web'], tag: 'first' },
    { platforms: ['web', 'ios'], tag: 'last', hawkId: 'h', appId: 'a' },
    { platforms: ['ios', 'web'], tag: 'ios' },
  ];
  DataFormatter.setObjectInStorage('serviceDirectory', {
    'kestro-api': { url: 'https://a.example', tenants },
  });

  expect(DataFormatter.getServiceDirectoryDetails(null)).toEqual({
    apiURL: 'https://a.example',
    tag: 'last',
    hawkId: 'h',
    appId: 'a',
  });
  expect(DataFormatter.getServiceDirectoryDetails()).toBeNull();
});

test.each([
  [null, 'enus'],
  ['"en-US"', 'enus'],
  ['de-DE', 'dede'],
  ['xx-YY', 'enus'],
])('takes the locale text %s for %s', (stored, code) => {
  FrameworkInternationalSupport.getInstance().setTranslations({ 'en-us': {}, 'de-de': {} });
  if (stored) localStorage.setItem('currentLocale', stored);
  expect(DataFormatter.getLanguage()).toBe(code);
});

test('reads the page label, a cookie by its whole name, and the end of a cookie', () => {
  expect(DataFormatter.getCurrentPageLabel(4)).toBe(4);
  DataFormatter.setObjectInStorage('pageMapping', { 4: 'iv', 5: '' });
  expect(DataFormatter.getCurrentPageLabel(4)).toBe('iv');
  expect(DataFormatter.getCurrentPageLabel(5)).toBe(5);

  document.cookie = 'tokenOld=1';
  document.cookie = 'token=a=b%20c';
  expect(DataFormatter.getCookie('token')).toBe('a=b%20c');
  expect(DataFormatter.getCookie('tok')).toBeNull();

  vi.useFakeTimers({ now: Date.UTC(2026, 0, 1, 20) });
  expect(DataFormatter.getExpireTime()).toBe('Fri, 02 Jan 2026 06:00:00 GMT');
  vi.useRealTimers();
});

test('asks the host only when the machine says that it is offline', () => {
  const isOnline = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  Object.assign(env, { TARVIK_API_BASE_URL: `${location.origin}/package.json` });
  expect(DataFormatter.hostReachable()).toBe(true);
  Object.assign(env, { TARVIK_API_BASE_URL: 'http://127.0.0.1:1/' });
  expect(DataFormatter.hostReachable()).toBe(false);
  isOnline.mockReturnValue(true);
  expect(DataFormatter.hostReachable()).toBe(true);
  isOnline.mockRestore();
});

describe('page display', () => {
  test('sets the font size of book frames, unless the layout is fixed', () => {
    document.body.innerHTML = '<iframe class="bookFrame" srcdoc="page"></iframe>';
    const page = document.querySelector('iframe')?.contentDocument?.body;
    DataFormatter.setFontSize(120);
    expect(page?.style.fontSize).toBe('120%');
    DataFormatter.setObjectInStorage('isFixedLayout', true);
    DataFormatter.setFontSize(150);
    expect(page?.style.fontSize).toBe('120%');
  });

  test('gives an element and its headings the chosen colours', () => {
    document.body.innerHTML = '<div id="page"><h1>Title</h1></div>';
    const element = document.querySelector<HTMLElement>('#page')!;
    DataFormatter.changeContrast(element, 'white', 'black');
    const heading = getComputedStyle(element.querySelector('h1')!);
    expect([heading.color, heading.backgroundColor]).toEqual(['rgb(255, 255, 255)', 'rgb(0, 0, 0)']);
  });

  test('reads form elements', () => {
    document.body.innerHTML =
      '<input value="a"><textarea>b</textarea><select><option value="c1">c</option></select><label>d</label><p>e</p>';
    expect([...document.body.children].map(DataFormatter.readNodeValue)).toEqual(['a', 'b', 'c1', 'd', '']);
    expect(DataFormatter.readNodeValue(null)).toBeUndefined();
  });

  test('goes to an element while the page stays at its top', () => {
    document.body.innerHTML =
      '<div id="pane" style="height:100px;overflow:auto"><div style="height:900px"></div><p class="there">x</p></div>';
    DataFormatter.navigateToElement('there', 'class');
    expect(document.querySelector('#pane')!.scrollTop).toBeGreaterThan(700);
    expect(window.scrollY).toBe(0);
    DataFormatter.navigateToElement('nowhere', 'id');
  });
});
