import type { FrameMessage } from '@velmora/annotations/library';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';

import { installFrameScript } from '../../../../tests/support/frameScript.ts';
import { getFrameApi } from './frameApi.ts';
import type { LearningContext, PopupItem } from './learningContext.ts';

installFrameScript();

type Message = FrameMessage<Record<string, unknown>>;

const ADDRESS = new URL('testPage.xhtml', import.meta.url).href.split('?')[0]!;

let messages: Message[];
let life: AbortController;
const names = () => messages.map(({ type }) => type);
const dataOf = (type: string) => messages.findLast((message) => message.type === type)?.data;

beforeEach(() => {
  messages = [];
  life = new AbortController();
  const receive = ({ data }: MessageEvent) => {
    if (typeof data === 'string') messages.push(JSON.parse(data) as Message);
  };
  window.addEventListener('message', receive, life);
});

afterEach(() => {
  life.abort();
  document.body.replaceChildren();
});

async function openPage(context: LearningContext = {}, address = ADDRESS) {
  const frame = document.createElement('iframe');
  frame.className = 'bookFrame';
  frame.style.cssText = 'width: 600px; height: 400px; border: 0';
  frame.src = address;
  document.body.append(frame);
  await expect.poll(names).toContain('frameLoaded');
  const api = getFrameApi(frame.contentWindow)!;
  api.dispatcher.receive({ type: 'context', data: context });
  await expect.poll(() => names().at(-1)).toMatch(/^(scrollToContentPrintPage|pageNumberBlocksNotLoaded)$/);
  const page = frame.contentDocument!;
  return { page, api, find: (id: string) => page.getElementById(id)! };
}

test.each(['application/xhtml+xml', 'text/html'])('is there before a page is (%s)', async (type) => {
  const markup = '<html xmlns="http://www.w3.org/1999/xhtml"><head></head><body><p>Text</p></body></html>';
  const { api } = await openPage({}, URL.createObjectURL(new Blob([markup], { type })));
  expect(messages).toMatchObject([
    { id: 1, sender: 'HalvarMirratFrame', type: 'init', data: {} },
    { id: 2, type: 'frameLoaded', data: [] },
    { id: 3, type: 'pageNumberBlocksNotLoaded' },
  ]);
  expect(api.getElementBasedOnXpath('/p[1]')?.textContent).toBe('Text');
});

test('opens pictures of figures by pointer and keys, but for those in links', async () => {
  const { find, page } = await openPage();
  // A mark of the reader's.
  page.querySelector('figcaption b')!.className = 'annotator-hl';
  find('wave').click();
  await expect.poll(names).toContain('imageCaption_AI');
  expect(dataOf('image')).toMatchObject({ alt: 'A wave', title: 'Seen from afar' });
  const caption = new DOMParser().parseFromString(String(dataOf('image')?.caption), 'text/html').body;
  expect(caption.textContent).toBe('A wave, explained');
  expect(caption.querySelector('.annotator-hl')).toBeNull();
  expect(caption.querySelector('a')).toHaveAttribute('href', 'OPS/other.xhtml');
  expect(dataOf('imageCaption_AI')).toMatchObject({ contextFigureId: 'Figure 1', contextTitle: 'A wave' });
  find('wave').focus();
  await userEvent.keyboard('{Enter}');
  await expect.poll(() => names().filter((name) => name === 'image')).toHaveLength(2);
  expect(find('linked').hasAttribute('role')).toBe(false);
  expect(find('wordless')).toHaveAccessibleName('Page');
  messages.length = 0;
  find('wordless').click();
  await expect.poll(() => dataOf('image')).toMatchObject({ alt: '' });
});

test('tells where links lead', async () => {
  const { find, page } = await openPage();
  // What no handler takes goes on to the reader.
  const left: string[] = [];
  page.addEventListener('click', (event) => {
    if (!event.defaultPrevented) left.push((event.target as Element).id);
    event.preventDefault();
  });
  const ids = ['termref', 'manyClasses', 'pageref', 'plain', 'xref', 'lms', 'outside', 'linked'];
  messages.length = 0;
  for (const id of ids) find(id).click();
  await expect.poll(() => messages.length).toBeGreaterThan(6);
  const inPage = { src: `${ADDRESS}#deep` };
  const outOfPage = new URL('OPS/other.xhtml', ADDRESS).href;
  expect(messages).toMatchObject([
    { type: 'scroll', data: inPage },
    { type: 'ewl', data: { type: 'termref more', title: 'term', src: `${ADDRESS}#deep` } },
    { type: 'ewl', data: { type: 'pageref', title: 'page 9', src: `${outOfPage}#page-9` } },
    { type: 'scroll', data: inPage },
    { type: 'xrefContent', data: { href: 'OPS/other.xhtml#there', src: `${outOfPage}#there` } },
    { type: 'lms', data: { guid: 'lms' } },
    { type: 'scroll', data: inPage },
  ]);
  expect(left).toEqual(['outside']);
});

test('explains terms, notes and sources, and leaves links without an explanation to the reader', async () => {
  const item: PopupItem = { id: 'wave', term: 'wave', meaning: 'A disturbance' };
  const read: string[] = [];
  const client = {
    fetch: async (address = 'the glossary') => void read.push(address.split('/').at(-1)!),
    get: (id: string) => (['wave', 'tide'].includes(id) ? item : undefined),
  };
  const { find } = await openPage({ clients: { glossary: client, reference: client } });
  // One of the words has no link.
  expect(new Set(read)).toEqual(new Set(['glossary.xhtml', 'notes.xhtml', 'the glossary']));
  const popup = () => dataOf('referencePopup');
  find('known').click();
  await expect.poll(popup).toMatchObject({ kind: 'glossary', item });
  messages.length = 0;
  find('Tide').click();
  await expect.poll(popup).toMatchObject({ kind: 'glossary', item });
  find('endnote').click();
  await expect.poll(popup).toMatchObject({ kind: 'footnotes', item });
  find('source').click();
  await expect.poll(popup).toMatchObject({ kind: 'biblioref', item });
  find('footnote').click();
  await expect.poll(popup).toMatchObject({ kind: 'footnotes', item: { id: 'note', term: 'Note' } });
  const { meaning } = popup()!.item as PopupItem;
  expect(meaning.replaceAll(/\s+/g, ' ')).toMatch(/One <a .*OPS\/other.xhtml".*and another\.<\/p>$/);
  find('unknown').click();
  await expect.poll(() => dataOf('xrefContent')?.src).toMatch(/glossary\.xhtml#storm$/);
});

test('shows where printed pages begin, again after the text has moved', async () => {
  const { page, find } = await openPage({ features: { enablePrintPageNumbers: true } });
  expect(names()).toContain('scrollToContentPrintPage');
  const blocks = () => [...page.querySelectorAll<HTMLElement>('.pageNumberBlock')];
  expect(blocks().map(({ textContent }) => textContent)).toEqual(['7', '8']);
  const [first, second] = blocks().map(({ style }) => Number.parseInt(style.top, 10));
  expect(second! - first!).toBe(20);
  find('page-7').parentElement!.insertAdjacentHTML('beforebegin', '<p style="height: 300px"></p>');
  await expect.poll(() => Number.parseInt(blocks()[0]!.style.top, 10) - first!).toBeGreaterThan(299);
});

test('tells of scrolling ten times a second at most, and of the page’s end', async () => {
  const { page } = await openPage();
  messages.length = 0;
  const view = page.defaultView!;
  for (const top of [50, 150, 300]) view.scrollTo(0, top);
  await expect.poll(() => messages).toHaveLength(1);
  expect(dataOf('scrollEvent')).toMatchObject({
    currentScrollPosition: 300,
    lastScrollPosition: 0,
    isScrollingDown: true,
    isAtPageEnd: false,
  });
  view.scrollTo(0, 1e6);
  await expect.poll(() => dataOf('scrollEvent')?.isAtPageEnd).toBe(true);
});
