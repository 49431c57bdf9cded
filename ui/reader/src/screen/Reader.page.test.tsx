import { beforeEach, describe, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { makeBook, openReader, shownPage } from './testReader.tsx';

const heading = () => shownPage().querySelector('h1')?.textContent;
const waitForHeading = (text: string) => expect.poll(heading).toBe(text);

beforeEach(async () => {
  localStorage.clear();
  await page.viewport(1000, 700);
});

describe('turning pages', () => {
  test('by the bar, by keys in the bars and inside the page, and only as far as there are pages', async () => {
    const { screen } = await openReader(makeBook(['one', 'two', 'three']));
    await waitForHeading('One');
    await screen.getByRole('link', { name: 'Next Page: Two' }).click();
    await waitForHeading('Two');
    await userEvent.keyboard('{ArrowRight}');
    await waitForHeading('Three');
    await userEvent.keyboard('{ArrowRight}');
    await screen.getByRole('heading', { name: 'A small book' }).click();
    await userEvent.keyboard('{ArrowLeft}');
    await waitForHeading('Two');
    await expect.element(screen.getByText('2 of 3').first()).toBeVisible();
  });

  test('a key counts that comes while the page before leaves the screen', async () => {
    await openReader(makeBook(['one', 'two', 'three']));
    await waitForHeading('One');
    await expect.poll(() => document.activeElement?.id).toBe('contentIframe');
    const left = document.activeElement as HTMLIFrameElement;
    // The frame of the page that is left still has the keys when its successor has just been drawn.
    const watch = new MutationObserver(() => {
      if (left.id) return;
      watch.disconnect();
      pressArrow(left.contentDocument!);
    });
    watch.observe(left, { attributes: true });
    pressArrow(left.contentDocument!);
    await waitForHeading('Three');
  });

  test('Page Down scrolls to the end of a page first', async () => {
    await openReader(makeBook(['one', 'two']));
    await waitForHeading('One');
    await expect.poll(() => document.activeElement?.id).toBe('contentIframe');
    await userEvent.keyboard('{PageDown}');
    await expect.poll(() => shownPage().scrollingElement?.scrollTop).toBeGreaterThan(300);
    expect(heading()).toBe('One');
    await userEvent.keyboard('{End}');
    await expect.poll(() => atEnd(shownPage())).toBe(true);
    await userEvent.keyboard('{PageDown}');
    await waitForHeading('Two');
  });

  test('a wide table that has the focus is moved by the arrow keys', async () => {
    await openReader(makeBook(['one', 'two']));
    await waitForHeading('One');
    await expect.poll(() => document.activeElement?.id).toBe('contentIframe');
    const table =
      '<div id="wide" style="width: 9em; overflow-x: auto"><p style="width: 99em">1, 2, 3</p></div>';
    shownPage().querySelector('h1')!.insertAdjacentHTML('afterend', table);
    const box = shownPage().getElementById('wide')!;
    box.focus();
    await userEvent.keyboard('{ArrowRight}');
    await expect.poll(() => box.scrollLeft).toBeGreaterThan(0);
    expect(heading()).toBe('One');
  });

  test('Page Up at the start of a page leads to the end of the one before', async () => {
    await openReader(makeBook(['one', 'two']), '/books/7/pages/two%2Exhtml');
    await waitForHeading('Two');
    // Before that it ignores the key: nobody has seen the page yet that would be left.
    await expect.poll(() => document.activeElement?.id).toBe('contentIframe');
    await userEvent.keyboard('{PageUp}');
    await waitForHeading('One');
    await expect.poll(() => atEnd(shownPage())).toBe(true);
  });

  test('the next page lies to the left in a right-to-left book', async () => {
    const { screen } = await openReader(makeBook(['one', 'two', 'three'], { isRightToLeft: true }));
    await waitForHeading('One');
    await userEvent.keyboard('{ArrowLeft}');
    await waitForHeading('Two');
    const next = screen.getByRole('link', { name: 'Next Page: Three' });
    const previous = screen.getByRole('link', { name: 'Previous Page: One' });
    expect(next.element().getBoundingClientRect().left).toBeLessThan(
      previous.element().getBoundingClientRect().left,
    );
  });

  test('a finger that is drawn to the left turns to the next page', async () => {
    await openReader(makeBook(['one', 'two']));
    await waitForHeading('One');
    const drawFinger = (type: string, screenX: number) => {
      const target = shownPage().body;
      const touch = new Touch({ identifier: 1, target, screenX, screenY: 300 });
      const touches = type === 'touchstart' ? [touch] : [];
      target.dispatchEvent(new TouchEvent(type, { touches, changedTouches: [touch], bubbles: true }));
    };
    drawFinger('touchstart', 400);
    drawFinger('touchend', 250);
    await expect.poll(heading).toBe('Two');
  });

  test('a damaged page says so and the next one is shown', async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    const { screen } = await openReader(makeBook(['broken', 'two']));
    await expect.element(screen.getByText("This page can't be shown")).toBeVisible();
    await userEvent.keyboard('{ArrowRight}');
    await waitForHeading('Two');
  });

  test('keeps the neighbours loaded, and silent', async () => {
    await openReader(makeBook(['one', 'two', 'three']));
    await waitForHeading('One');
    await expect.poll(() => document.querySelectorAll('iframe').length).toBe(3);
    const sound = shownPage().querySelector('audio')!;
    const pause = vi.spyOn(sound, 'pause');
    await userEvent.keyboard('{ArrowRight}');
    await waitForHeading('Two');
    await expect.poll(() => pause.mock.calls.length).toBeGreaterThan(0);
  });
});

test('runs what is embedded in a page while that is on the screen', async () => {
  await openReader(makeBook(['one', 'widget', 'two']));
  await waitForHeading('One');
  const widgets = () => {
    const frame = document.querySelector<HTMLIFrameElement>('iframe[title="Widget"]');
    const embedded = [...(frame?.contentDocument?.querySelectorAll('iframe') ?? [])];
    // Nobody sees the address of what comes from elsewhere.
    return embedded.map(({ contentDocument }) => contentDocument?.location.search ?? 'elsewhere');
  };
  await expect.poll(widgets).toEqual(['', '']);
  await userEvent.keyboard('{ArrowRight}');
  await expect.poll(widgets).toEqual(['?run=', 'elsewhere']);
  const steps = history.length;
  await userEvent.keyboard('{ArrowRight}');
  await expect.poll(widgets).toEqual(['', '']);
  await userEvent.keyboard('{ArrowLeft}');
  await expect.poll(widgets).toEqual(['?run=', 'elsewhere']);
  expect(history.length).toBe(steps);
});

test('lets a page run that has scripts of its own, when the user wants it', async () => {
  const book = makeBook(['one', 'two']);
  book.details.pagePlaylist[0]!.scriptedUri = book.details.pagePlaylist[1]!.uri;
  const { screen } = await openReader(book);
  await screen.getByRole('button', { name: 'Start the interactive page' }).click();
  const running = () => document.querySelector<HTMLIFrameElement>('iframe[src$="two.xhtml?run="]');
  await expect.poll(() => running()?.contentDocument?.querySelector('h1')?.textContent).toBe('Two');
  const plain = document.querySelector<HTMLIFrameElement>('#contentIframe')!;
  expect(running()!.getBoundingClientRect()).toEqual(plain.getBoundingClientRect());
  // It holds nobody up with alerts either, and stores no files.
  expect(running()!.sandbox.value).toBe(plain.sandbox.value);
  await screen.getByRole('button', { name: 'Back to the plain page' }).click();
  expect(running()).toBeNull();
});

test('typesets formulas that are written in TeX, in the page’s own style', async () => {
  await openReader(makeBook(['formula']));
  await expect.poll(() => shownPage().querySelector('mjx-container mjx-msup')).toBeTruthy();
  const { fontFamily } = getComputedStyle(shownPage().querySelector('mjx-c')!, '::before');
  expect(fontFamily).toContain('MJXTEX');
});

describe('links', () => {
  test('lead to a place in another page, and back to where they were followed', async () => {
    const { screen } = await openReader(makeBook(['one', 'two']));
    await waitForHeading('One');
    shownPage().defaultView!.scrollTo(0, 20);
    await expect.poll(() => storedPosition()?.place).toBeTruthy();
    await follow('On page two');
    await waitForHeading('Two');
    expect(topOf('deep')).toBeGreaterThan(0);
    expect(topOf('deep')).toBeLessThan(40);
    await screen.getByRole('button', { name: 'Back to One' }).click();
    await waitForHeading('One');
    expect(shownPage().scrollingElement?.scrollTop).toBe(20);
  });

  test('lead to documents outside the order of pages', async () => {
    await openReader(makeBook(['one', 'two']));
    await waitForHeading('One');
    await follow('A note');
    await expect.poll(() => shownPage().title).toBe('Notes');
    await userEvent.keyboard('{ArrowRight}');
    await waitForHeading('Two');
  });

  test('lead on from a drawing that is a page itself', async () => {
    await openReader(makeBook(['drawing.svg', 'two']));
    await expect.poll(() => shownPage().querySelector('rect')).toBeTruthy();
    const click = new MouseEvent('click', { bubbles: true, cancelable: true });
    shownPage().querySelector('rect')!.dispatchEvent(click);
    await waitForHeading('Two');
  });

  test('and scripts that lead a page elsewhere move the reader, never the frame alone', async () => {
    await openReader(makeBook(['one', 'two']));
    await waitForHeading('One');
    shownPage().defaultView!.location.href = new URL('two.xhtml', shownPage().URL).href;
    await expect.poll(() => document.title).toBe('Two – A small book');
    await userEvent.keyboard('{ArrowLeft}');
    await expect.poll(heading).toBe('One');
  });

  test('lead outside in a window of the system', async () => {
    const open = vi.spyOn(window, 'open').mockReturnValue(null);
    await openReader(makeBook(['one']));
    await waitForHeading('One');
    await follow('Outside');
    expect(open).toHaveBeenCalledWith('https://outside.example/', '_blank', 'noopener');
    expect(heading()).toBe('One');
  });
});

describe('the place in the book', () => {
  test.each([
    { file: 'one', id: 'second', name: 'down the page' },
    { file: 'upright', id: 'left', name: 'along upright lines' },
  ])('is found again $name, whatever the window and text size', async ({ file, id }) => {
    const first = await openReader(makeBook(['two', file]), `/books/7/pages/${file}.xhtml`);
    // A window that is still changing its size brings the page back to where it was.
    const scroll = () => {
      shownPage().getElementById(id)?.scrollIntoView({ block: 'start', inline: 'start' });
      return storedPosition()?.place;
    };
    await expect.poll(scroll).toBeTruthy();
    const before = distanceOf(id);
    await first.screen.unmount();

    await page.viewport(850, 640);
    localStorage.setItem('7_selectedZoomLevel', '150');
    await openReader(makeBook(['two', file]));
    await expect.poll(() => shownPage().getElementById(id)).toBeTruthy();
    expect(Math.abs(distanceOf(id) - before)).toBeLessThan(3);
  });
});

test('the table of contents opens at the reader’s place and leads on by keys', async () => {
  const { screen } = await openReader(makeBook(['one', 'two', 'three']), '/books/7/pages/two.xhtml');
  await waitForHeading('Two');
  await screen.getByRole('button', { name: 'Contents' }).click();
  await expect.element(screen.getByRole('treeitem', { name: 'Two' })).toHaveFocus();
  // By the first letters of "One" and "Two", then one further.
  await userEvent.keyboard('ot{ArrowDown}{Enter}');
  await waitForHeading('Three');
  await expect.element(screen.getByRole('tree')).not.toBeInTheDocument();
});

test('a shortcut counts as soon as the page has the keys', async () => {
  const press = () => {
    const key = { key: 'f', ctrlKey: true, bubbles: true, cancelable: true };
    shownPage().body.dispatchEvent(new KeyboardEvent('keydown', key));
  };
  window.addEventListener('blur', press, { once: true });
  const { screen } = await openReader(makeBook(['one', 'two']));
  await expect.element(screen.getByRole('textbox', { name: 'Search in this book' })).toBeVisible();
});

test('a panel takes the keys, beside the text as over it, and gives them back', async () => {
  const { screen } = await openReader(makeBook(['one']));
  await waitForHeading('One');
  // Back from the page's start, not from its end.
  await userEvent.keyboard('{Shift>}{Tab}{/Shift}');
  await expect.element(screen.getByRole('button', { name: 'View' })).toHaveFocus();
  await userEvent.keyboard('{Tab}');
  for (const width of [1280, 800]) {
    await page.viewport(width, 640);
    for (const [letter, panel] of [
      ['j', 'Notebook'],
      ['k', 'Flashcards'],
    ]) {
      await userEvent.keyboard(`{Control>}${letter}{/Control}`);
      await expect.element(screen.getByRole('heading', { name: panel })).toBeVisible();
      await expect.poll(() => document.activeElement?.id).toBe('reader-panel');
    }
    await userEvent.keyboard('{Escape}');
    await expect.element(screen.getByRole('heading', { name: 'Flashcards' })).not.toBeInTheDocument();
    await expect.poll(() => shownPage().activeElement?.textContent).toBe('On page two');
  }
  // Nobody would see it behind a dialog.
  const cover = document.body.appendChild(document.createElement('div'));
  cover.ariaModal = 'true';
  await userEvent.keyboard('{Control>}j{/Control}');
  expect(document.getElementById('reader-panel')).toBeNull();
  cover.remove();
});

test('the table of contents leads to documents outside the order of pages', async () => {
  const children = [{ id: 'notes.xhtml', href: 'notes.xhtml', label: 'All notes', children: [] }];
  const { screen } = await openReader(makeBook(['one'], { details: { tocData: { children } } }));
  await waitForHeading('One');
  await screen.getByRole('button', { name: 'Contents' }).click();
  await screen.getByRole('treeitem', { name: 'All notes' }).click();
  await expect.poll(() => shownPage().title).toBe('Notes');
});

test('Ctrl with +, 0 or the wheel changes the text size', async () => {
  await openReader(makeBook(['one']));
  await waitForHeading('One');
  const size = () => getComputedStyle(shownPage().documentElement).fontSize;
  await userEvent.keyboard('{Control>}+{/Control}');
  await expect.poll(size).toBe('17.6px');
  await userEvent.keyboard('{Control>}0{/Control}');
  await expect.poll(size).toBe('16px');
  shownPage().dispatchEvent(new WheelEvent('wheel', { ctrlKey: true, deltaY: -100 }));
  await expect.poll(size).toBe('17.6px');
});

test('goes to a page by its number and says which one is missing', async () => {
  const { screen } = await openReader(makeBook(['one', 'two', 'three']));
  await screen.getByRole('button', { name: '1 of 3' }).click();
  await userEvent.keyboard('9{Enter}');
  await expect.element(screen.getByText('This book has no page “9”.')).toBeVisible();
  await userEvent.keyboard('{Backspace}3{Enter}');
  await waitForHeading('Three');
});

test('goes to a printed page within a chapter', async () => {
  const book = makeBook(['one', 'two', 'three']);
  const numbers = ['1', '3', '9'];
  for (const item of book.details.pagePlaylist) item.pagenumber = numbers[item.index]!;
  const { screen } = await openReader(book);
  await screen.getByRole('button', { name: '1 of 9' }).click();
  await userEvent.keyboard('4{Enter}');
  await waitForHeading('Two');
  await expect.poll(() => shownPage().scrollingElement!.scrollTop).toBeGreaterThan(300);
  expect(topOf('deep')).toBeGreaterThan(0);
});

test('shows each page in its own layout: a fixed map in a flowing book, at its own size', async () => {
  const book = makeBook(['one', 'two', 'three']);
  const [, map] = book.details.pagePlaylist;
  Object.assign(map!, { layout: { isFixed: true, size: { width: 400, height: 200 } } });
  const { screen } = await openReader(book);
  await waitForHeading('One');
  expect(shownPage().documentElement.clientWidth).toBeGreaterThan(900);
  await screen.getByRole('link', { name: 'Next Page: Two' }).click();
  await waitForHeading('Two');
  expect(shownPage().documentElement.clientWidth).toBe(400);
  const frame = document.getElementById('contentIframe')!.getBoundingClientRect();
  expect(frame.width / frame.height).toBeCloseTo(2);
  expect(frame.width).toBeGreaterThan(900);
});

test('fits spreads of a fixed layout into the window, the cover alone', async () => {
  const details = { isFixedLayout: true, layoutDimensions: { width: 600, height: 800, rightStart: true } };
  const { screen } = await openReader(makeBook(['one', 'two', 'three'], { details }));
  await waitForHeading('One');
  await userEvent.keyboard('{ArrowRight}');
  await waitForHeading('Two');
  await expect.element(screen.getByText('2–3 of 3').first()).toBeVisible();
  const shown = [...document.querySelectorAll('iframe')].filter((frame) =>
    frame.checkVisibility({ visibilityProperty: true }),
  );
  const boxes = shown.map((frame) => frame.getBoundingClientRect());
  expect(boxes.map(({ width, height }) => (height / width).toFixed(2))).toEqual(['1.33', '1.33']);
  expect(boxes[0]!.right).toBeCloseTo(boxes[1]!.left, 0);
  expect(boxes[0]!.bottom).toBeLessThan(700 - 55);
});

test('a narrow window has room for what stands at the end of the upper bar', async () => {
  await page.viewport(360, 700);
  const { screen } = await openReader(makeBook(['one']));
  await expect.element(screen.getByRole('button', { name: 'View' })).toBeInViewport({ ratio: 1 });
});

test('an upright window shows one page of a spread, as large as it fits', async () => {
  await page.viewport(600, 900);
  const book = makeBook(['one', 'two'], { details: { isFixedLayout: true } });
  const layout = { isFixed: true, size: { width: 600, height: 800 } };
  for (const [place, item] of book.details.pagePlaylist.entries())
    Object.assign(item, { layout, spread: place === 0 ? 'first' : 'second' });
  await openReader(book);
  await waitForHeading('One');
  const { left, width } = document.getElementById('contentIframe')!.getBoundingClientRect();
  expect([left, width].map(Math.round)).toEqual([16, 568]);
});

async function follow(text: string): Promise<void> {
  await page
    .frameLocator(page.getByTitle('One', { exact: true }))
    .getByText(text)
    .click();
}

function storedPosition() {
  const positions = JSON.parse(localStorage.getItem('7_hrefLocation') ?? '{}') as Record<string, unknown>;
  return positions[''] as { place?: unknown } | undefined;
}

const topOf = (id: string) => shownPage().getElementById(id)!.getBoundingClientRect().top;

/** From the side at which the page is read first. */
function distanceOf(id: string): number {
  const { top, right } = shownPage().getElementById(id)!.getBoundingClientRect();
  return id === 'left' ? shownPage().documentElement.clientWidth - right : top;
}

function atEnd({ scrollingElement }: Document): boolean {
  const { scrollHeight, clientHeight, scrollTop } = scrollingElement!;
  return scrollHeight - clientHeight - scrollTop < 2;
}

function pressArrow(content: Document): void {
  const key = { key: 'ArrowRight', bubbles: true, cancelable: true };
  content.body.dispatchEvent(new KeyboardEvent('keydown', key));
}
