import '@velmora/framework/styles';
import { runInAction } from 'mobx';
import { type ComponentProps, useState } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { renderPage } from '../../../../tests/support/renderPage.tsx';
import { bookSearch, type SearchHit } from '../search/bookSearch.ts';
import { FoundText } from './FoundText.tsx';
import { FRAMES } from './kit/frames.ts';
import { pageImages } from './pageImages.ts';
import { PageImageView } from './PageImageView.tsx';
import { customHighlightText, type PageSelection } from './pageSelection.ts';
import type { SpreadLayout } from './PageSpread.ts';
import { type PrintedPage, printPages } from './testPages.ts';

type Props = ComponentProps<typeof PageImageView>;

const LINES = ['Measure twice, cut once', 'A ruler never lies, but', 'the eye above it may'];
const WHOLE: SpreadLayout = { size: 100, columns: 1, rotation: 0 };
const SENTENCE = 'ruler never lies';
const upright: PrintedPage = { lines: LINES };
/** Lies on its side in the publisher's file, and is wider than its neighbour. */
const sideways: PrintedPage = {
  lines: LINES,
  record: { width: 500, height: 420, rotate: 1, matrix: [0, -1, 1, 0, 0, 420] },
};

beforeEach(() => page.viewport(1000, 700));

/** Shows the pages from this one on, as many as there are in a view. */
async function open(printed: PrintedPage[], { at = 0, ...given }: Partial<Props> & { at?: number } = {}) {
  const book = printPages(printed);
  const selections: (PageSelection | undefined)[] = [];
  let show: (props: Partial<Props>) => void = () => undefined;
  function Host() {
    const [props, setProps] = useState<Partial<Props>>({ pages: book.pages.slice(at, at + 2), ...given });
    const [layout, setLayout] = useState<SpreadLayout>(WHOLE);
    show = (changed) => setProps({ ...props, ...changed });
    return (
      <PageImageView
        bookId="7"
        pageCount={printed.length}
        pages={book.pages}
        neighbours={[]}
        layout={layout}
        findFiles={book.findFiles}
        onSize={(size) => setLayout({ ...layout, size })}
        onShown={() => undefined}
        onTurn={() => undefined}
        onLink={() => undefined}
        onPage={() => undefined}
        onSelect={(selection) => selections.push(selection)}
        {...props}
      />
    );
  }
  const screen = await renderPage(
    <div data-testid="stage" style={{ position: 'fixed', inset: 0 }}>
      <Host />
    </div>,
  );
  return { screen, book, selections, show: (props: Partial<Props>) => show(props) };
}

const picture = (frame: 1 | 2) =>
  document.querySelector<HTMLImageElement>(`#${FRAMES[frame - 1]!.container} .fwr-page-background`);
const waitForText = (frame: 1 | 2) => expect.poll(() => picture(frame)?.alt).toContain('Measure');

/** Where a character is seen, by the measures of the print. */
function findCharacter(frame: 1 | 2, { record }: PrintedPage, line: number, character: number) {
  const across = (60 + (character + 0.2) * 9.6) / (record?.width ?? 420);
  const down = (80 + line * 24 - 4) / (record?.height ?? 595);
  const box = picture(frame)!.getBoundingClientRect();
  const isTurned = window.frame1?.getDocView()?.getRotate() === 90;
  return {
    x: box.left + box.width * (isTurned ? 1 - down : across),
    y: box.top + box.height * (isTurned ? across : down),
  };
}

/** Drags over the sentence in the second line. */
async function selectSentence(frame: 1 | 2, printed: PrintedPage) {
  const stage = page.getByTestId('stage');
  await userEvent.dragAndDrop(stage, stage, {
    sourcePosition: findCharacter(frame, printed, 1, 2),
    targetPosition: findCharacter(frame, printed, 1, 2 + SENTENCE.length),
  });
}

/** The boxes of a class, in parts of the page's picture. */
function measureBoxes(frame: 1 | 2, selector: string) {
  const sheet = picture(frame)!.getBoundingClientRect();
  return [...document.querySelectorAll(`#${FRAMES[frame - 1]!.container} ${selector}`)].map((box) => {
    const { left, top, width, height } = box.getBoundingClientRect();
    const parts = [left - sheet.left, top - sheet.top, width, height];
    return parts.map((part, side) => (part / (side % 2 ? sheet.height : sheet.width)).toFixed(2));
  });
}

const copied = async () => {
  const taken = new Promise<string | undefined>((resolve) => {
    const take = (event: ClipboardEvent) => resolve(event.clipboardData?.getData('text/plain'));
    window.addEventListener('copy', take, { once: true });
  });
  await userEvent.keyboard('{Control>}c{/Control}');
  return taken;
};

test.each([
  { size: 75, isTurned: false },
  { size: 100, isTurned: false },
  { size: 200, isTurned: false },
  { size: 100, isTurned: true },
])('selects words on the right page at $size %, turned: $isTurned', async ({ size, isTurned }) => {
  const { selections } = await open([upright, sideways], {
    layout: { size, columns: 2, rotation: isTurned ? 90 : 0 },
  });
  await waitForText(2);
  picture(2)!.scrollIntoView({ block: 'start', inline: 'start' });
  await selectSentence(2, sideways);
  const selection = selections.at(-1)!;
  expect(selection).toMatchObject({ pageId: 'Page 1', text: SENTENCE });
  // Upright in the publisher's file, so that the words run upwards there.
  const { left, right, top, bottom } = selection.rects[0]!;
  expect([right - left, top - bottom].map(Math.round)).toEqual([16, 154]);
  expect(await copied()).toBe(SENTENCE);

  // A mark over the same rectangles covers the same words.
  const boxes = measureBoxes(2, '.fwr-text-highlight');
  expect(boxes).toHaveLength(1);
  expect(customHighlightText(selection.rects, 2)).toBe(true);
  expect(measureBoxes(2, '.fwr-search-text-highlight')).toEqual(boxes);
});

test('points out found words where the picture shows them', async () => {
  await open([upright, sideways], { layout: { ...WHOLE, columns: 2 } });
  await waitForText(2);
  await selectSentence(2, sideways);
  const [selected] = measureBoxes(2, '.fwr-text-highlight');
  await renderPage(<FoundText />);
  runInAction(() => {
    pageImages.shownPages = ['Page 0', 'Page 1'];
    bookSearch.words = SENTENCE;
    bookSearch.choose({
      page: { id: 'Page 1' } as SearchHit['page'],
      order: 0,
      before: '',
      words: '',
      after: '',
    });
  });
  const found = () => measureBoxes(2, '.fwr-search-text-highlight')[0]?.slice(0, 2);
  await expect.poll(found).toEqual(selected!.slice(0, 2));
});

test('marks stay on their words, whatever is selected, zoomed and turned', async () => {
  const rects = [{ left: 79.2, top: 507, right: 232.8, bottom: 491 }];
  const mark = {
    id: 'a',
    pageId: 'Page 0',
    kind: 'Highlight' as const,
    rects,
    color: 'gold',
    text: SENTENCE,
  };
  const onMarkChosen = vi.fn<NonNullable<Props['onMarkChosen']>>();
  const { screen, book, show } = await open([upright, sideways, upright], { marks: [mark], onMarkChosen });
  const find = () => measureBoxes(1, '.fwr-annot-highlight > div');
  await expect.poll(find).toHaveLength(1);
  const before = find();
  await waitForText(1);
  await selectSentence(1, upright);
  show({ layout: { ...WHOLE, size: 150 } });
  await expect.poll(() => measureBoxes(1, '.fwr-text-highlight')[0]?.[0]).toBe(before[0]![0]);
  expect(find()).toEqual(before);
  show({ pages: book.pages.slice(2) });
  await expect.poll(find).toEqual([]);
  show({ pages: book.pages.slice(0, 2) });
  await expect.poll(find).toEqual(before);
  await screen.getByRole('button', { name: SENTENCE }).click();
  expect(onMarkChosen.mock.calls[0]?.[0]).toBe('a');
});

test('turning keeps the old page in sight until the next one is there, and ends the selection', async () => {
  const { book, selections, show } = await open([upright, upright, sideways]);
  await waitForText(1);
  await selectSentence(1, upright);
  const old = picture(1);
  let isEmpty = false;
  const watch = new MutationObserver(() => {
    requestAnimationFrame(() => (isEmpty ||= !picture(1)));
  });
  watch.observe(document.getElementById('docViewer')!, { childList: true, subtree: true });
  show({ pages: book.pages.slice(2) });
  expect(picture(1)).toBe(old);
  await expect.poll(() => picture(1) !== old && picture(1)?.alt).toContain('Measure');
  watch.disconnect();
  expect(isEmpty).toBe(false);
  expect(selections.at(-1)).toBeUndefined();
  // A page alone stands in the first frame.
  expect(document.getElementById('docViewer2')).not.toBeVisible();
  expect(window.frame1!.getDocView()!.getPageView(0)!.getPDFPageWidth()).toBe(500);
});

test('a picture fills its page, though it was still waited for as a neighbour', async () => {
  const { pages, findFiles } = printPages([upright, upright, upright]);
  let answer = () => {};
  const late = new Promise<void>((resolve) => (answer = resolve));
  const findLate: Props['findFiles'] = (address) => {
    const files = findFiles(address);
    return address.startsWith('page2') ? { ...files, list: () => late.then(files.list) } : files;
  };
  const shown = { pages: [pages[0]!], neighbours: pages.slice(1), findFiles: findLate };
  const { show } = await open([upright], shown);
  await waitForText(1);
  const first = picture(1);
  show({ pages: [pages[1]!], neighbours: [] });
  await expect.poll(() => picture(1) !== first && picture(1)?.alt).toContain('Measure');
  answer();
  await new Promise((resolve) => void setTimeout(resolve, 100));
  show({ layout: { ...WHOLE, size: 150 } });
  const widthOf = (element: Element | null | undefined) => element?.getBoundingClientRect().width;
  await expect.poll(() => widthOf(picture(1)?.parentElement)).toBeGreaterThan(600);
  expect(widthOf(picture(1))).toBe(widthOf(picture(1)?.parentElement));
});

test('selects and copies by keyboard alone, and gives the arrows back', async () => {
  const pressed = vi.fn<(event: KeyboardEvent) => void>();
  window.addEventListener('keydown', pressed);
  const { selections } = await open([upright]);
  await waitForText(1);
  window.frame1!.focus();
  await userEvent.keyboard('{Shift>}{ArrowDown}{/Shift}{ArrowRight}{ArrowRight}');
  await userEvent.keyboard('{Shift>}{Control>}{ArrowRight}{ArrowRight}{/Control}{ArrowLeft}{/Shift}');
  expect(selections.at(-1)?.text).toBe('ruler never');
  expect(await copied()).toBe('ruler never');
  pressed.mockClear();
  await userEvent.keyboard('{Escape}{ArrowRight}');
  expect(pressed.mock.calls.map(([event]) => event.key)).toEqual(['ArrowRight']);
  expect(selections.at(-1)).toBeUndefined();
  window.removeEventListener('keydown', pressed);
});

test('says at once that a picture is missing, and shows a page without records', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const bare: PrintedPage = { lines: LINES, missing: ['manifest.json', 'text.json'] };
  const { screen } = await open([{ ...upright, missing: ['image.svg'] }, bare]);
  await expect.element(screen.getByText("This page can't be shown")).toBeVisible();
  const { width, height } = picture(2)!.getBoundingClientRect();
  expect(height / width).toBeCloseTo(595 / 420);
});

test('the wheel zooms around the pointer, and turns at the end of the page', async () => {
  const onTurn = vi.fn<Props['onTurn']>();
  let pane!: HTMLElement;
  const { screen } = await open([upright, sideways], { onTurn, onShown: (element) => (pane = element) });
  await waitForText(2);
  const stage = screen.getByTestId('stage');
  const point = findCharacter(2, sideways, 2, 10);
  const zoom = { deltaY: -250, ctrlKey: true, clientX: point.x, clientY: point.y };
  picture(2)!.dispatchEvent(new WheelEvent('wheel', { ...zoom, bubbles: true, cancelable: true }));
  await expect.poll(() => findCharacter(2, sideways, 2, 10).x).toBeCloseTo(point.x, -1);
  expect(findCharacter(2, sideways, 2, 10).y).toBeCloseTo(point.y, -1);

  await userEvent.wheel(stage, { delta: { y: 2000 } });
  await expect.poll(() => pane.scrollHeight - pane.clientHeight - pane.scrollTop).toBeLessThan(2);
  await new Promise((resolve) => void setTimeout(resolve, 300));
  expect(onTurn).not.toHaveBeenCalled();
  await userEvent.wheel(stage, { delta: { y: 100 } });
  await expect.poll(() => onTurn.mock.calls).toEqual([[true, true]]);
});

test('two whole pages fit a narrow window, side by side', async () => {
  await page.viewport(790, 560);
  await open([upright, upright], { layout: { ...WHOLE, columns: 2 } });
  await waitForText(2);
  const [first, second] = [picture(1)!, picture(2)!].map((sheet) => sheet.getBoundingClientRect());
  expect([first!.right, first!.left]).toEqual([second!.left, 790 - second!.right]);
});

test('follows links, which are called by their words', async () => {
  const onPage = vi.fn<Props['onPage']>();
  const rect: [number, number, number, number] = [79, 507, 127, 491];
  const { screen } = await open([{ ...upright, links: [{ type: 'Link', rect, dest: { p: 4 } }] }], {
    onPage,
  });
  await screen.getByRole('link', { name: 'ruler' }).click();
  expect(onPage).toHaveBeenCalledWith(4);
});

test('the menu of a selection copies and marks it, that of the page turns and describes it', async () => {
  const onMark = vi.fn<NonNullable<Props['onMark']>>();
  const onTurn = vi.fn<Props['onTurn']>();
  const { screen } = await open([upright], { onMark, onTurn });
  await waitForText(1);
  await selectSentence(1, upright);
  const stage = screen.getByTestId('stage');
  await stage.click({ button: 'right', position: findCharacter(1, upright, 1, 5) });
  await screen.getByRole('menuitem', { name: 'Highlight' }).click();
  expect(onMark.mock.calls[0]).toMatchObject([{ pageId: 'Page 0', text: SENTENCE }, 'Highlight']);
  expect(document.querySelector('.fwr-text-highlight')).toBeNull();
  await stage.click({ button: 'right', position: findCharacter(1, upright, 1, 5) });
  await screen.getByRole('menuitem', { name: 'Next page' }).click();
  expect(onTurn).toHaveBeenCalledWith(true, false);
  await stage.click({ button: 'right', position: findCharacter(1, upright, 1, 5) });
  await screen.getByRole('menuitem', { name: 'Document properties' }).click();
  await screen.getByRole('button', { name: 'cm' }).click();
  await expect.element(screen.getByText('14.82 cm × 20.99 cm')).toBeVisible();
});
