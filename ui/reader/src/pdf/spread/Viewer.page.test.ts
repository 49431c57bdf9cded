import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';

import { type FolderFiles, PageFolders } from '../kit/PageFolder.ts';
import { WebPDF } from '../webPDF.ts';
import { ZOOM_FIT_WIDTH, ZOOM_IN, ZOOM_OUT } from './config.table.ts';
import type { Viewer } from './Viewer.ts';
import { mergeOptions } from './viewerOptions.ts';

const WIDTH = 300;
const HEIGHT = 400;
let viewers: Viewer[] = [];

beforeEach(async () => {
  await page.viewport(1000, 700);
  document.body.innerHTML = `<div id="docViewer" class="docViewer" style="width:600px;height:500px"></div>
    <div id="docViewer2" class="docViewer2" style="width:300px;height:200px"></div>`;
});

afterEach(() => {
  for (const viewer of viewers) viewer.close();
  viewers = [];
  delete window.frame1;
  delete window.frame2;
});

/** A document of so many pages in one folder. */
async function open(pageCount: number, container = 'docViewer', given: object = {}) {
  const toAddress = (type: string, content: string) => URL.createObjectURL(new Blob([content], { type }));
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}"/>`;
  const numbers = Array.from({ length: pageCount }, (_, number) => number);
  const PagesInfo = numbers.map((number) => ({ number, width: WIDTH, height: HEIGHT, rotate: 0 }));
  const files: Record<string, string> = {
    'manifest.json': toAddress('application/json', JSON.stringify({ PagesInfo })),
    ...Object.fromEntries(numbers.map((number) => [`p${number}.svg`, toAddress('image/svg+xml', drawing)])),
  };
  const findFiles = (): FolderFiles => ({
    list: async () => Object.keys(files),
    toAddress: (name) => files[name]!,
  });
  const viewer = WebPDF.createViewer(container, {
    url: 'book',
    folders: new PageFolders(findFiles),
    ...given,
  });
  viewers.push(viewer);
  await viewer.load();
  return viewer;
}

const loadedPages = (viewer: Viewer) =>
  viewer
    .getDocView()!
    .getPageViews()
    .filter((view) => view.isPageLoaded())
    .map((view) => view.getPageIndex());

test.each([
  { url: 'a/asserts/b/asserts/c', baseUrl: 'a/', folder: 'a/asserts/b/asserts/c/' },
  { url: 'a\\b\\', baseUrl: '', folder: 'a\\b\\' },
])('finds the root of $url', ({ url, baseUrl, folder }) => {
  expect(mergeOptions({ url, folders: new PageFolders(() => ({}) as FolderFiles) })).toMatchObject({
    baseUrl,
    url: folder,
    defaultZoom: 1,
  });
});

describe('a long document', () => {
  test('makes its pages in blocks, and draws those in sight once the scrolling has come to rest', async () => {
    const viewer = await open(45);
    const boxes = () => document.querySelectorAll('.fwr-page').length;
    expect([boxes(), loadedPages(viewer)]).toEqual([20, [0]]);
    const seen = vi.fn<(data: { pages: number[] }) => void>();
    viewer.on('PAGE_VISIBLE', seen);
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    for (let step = 0; step < 5; step += 1) {
      viewer.scrollBy(0, 547 * 2);
      await new Promise((resolve) => void requestAnimationFrame(resolve));
    }
    expect(loadedPages(viewer)).toEqual([0]);
    await new Promise((resolve) => void requestAnimationFrame(resolve));
    vi.runAllTimers();
    vi.useRealTimers();
    await expect.poll(() => loadedPages(viewer)).toEqual([0, 10]);
    expect(seen.mock.lastCall?.[0].pages).toEqual([10]);
    expect(viewer.gotoPage(44)).toBe(true);
    await expect.poll(() => loadedPages(viewer)).toContain(44);
    expect(viewer.getCurPageIndex()).toBe(44);
    expect(viewer.gotoPage(45)).toBe(false);
    expect(boxes()).toBe(25);
    viewer.gotoPage(40);
    await expect.poll(boxes).toBe(45);
    expect(viewer.getCurPageIndex()).toBe(40);
  });

  test('stays at its page when it is zoomed and resized', async () => {
    const viewer = await open(10);
    viewer.gotoPage(5);
    viewer.zoomTo(0.5);
    expect(viewer.getCurPageIndex()).toBe(5);
    viewer.updateLayout(400, 300);
    expect(viewer.getCurPageIndex()).toBe(5);
  });
});

test('zooms within its bounds, by steps, and tells each change once', async () => {
  const viewer = await open(1);
  const changed = vi.fn<(data: { newScale: number }) => void>();
  viewer.on('DOCVIEW_ZOOM_CHANGED', changed);
  const zoomTo = (zoom: number | string) => {
    viewer.zoomTo(zoom);
    return viewer.getCurZoomLevel();
  };
  expect([0, 'wide', 1].map(zoomTo)).toEqual([1, 1, 1]);
  expect(changed).not.toHaveBeenCalled();
  expect([5, 0.05, '1.25'].map(zoomTo)).toEqual([2, 0.1, 1.25]);
  expect(changed.mock.calls.map(([{ newScale }]) => newScale)).toEqual([2, 0.1, 1.25]);
  // Two pages' width lies between one and a half and the double.
  const fitting = (600 - 30) / 400;
  expect([ZOOM_IN, ZOOM_IN, ZOOM_IN, ZOOM_IN].map(zoomTo)).toEqual([fitting, 1.5, 2, 2]);
  expect(zoomTo(ZOOM_FIT_WIDTH)).toBe(fitting);
  expect(viewer.isFitWidth()).toBe(true);
  expect([zoomTo(fitting), viewer.isFitWidth()]).toEqual([fitting, false]);
  expect([ZOOM_FIT_WIDTH, ZOOM_OUT, 0.6, ZOOM_IN].map(zoomTo)).toEqual([fitting, 1.25, 0.6, 0.6]);
});

test.each([
  { width: 801, margin: 100 },
  { width: 800, margin: 10 },
])('a window of $width pixels leaves $margin pixels beside the page', async ({ width, margin }) => {
  await page.viewport(width, 700);
  const viewer = await open(1);
  const box = viewer.getDocView()!.getPageView(0)!.getContainer();
  expect(Number.parseInt(box.style.marginLeft, 10)).toBe(margin);
});

test('shrinks the picture of a failure to the page, and never enlarges it', async () => {
  const viewer = await open(1, 'docViewer', { defaultZoom: 0.5 });
  const pageView = viewer.getDocView()!.getPageView(0)!;
  pageView.showErrorPage('data:,');
  const size = () => {
    const { width, height } = pageView
      .getContainer()
      .querySelector('.fwr-page-wrap div')!
      .getBoundingClientRect();
    return [width, height].map(Math.round);
  };
  expect(size()).toEqual([200, 38]);
  viewer.zoomTo(2);
  pageView.showErrorPage('data:,');
  expect(size()).toEqual([558, 106]);
});

test('points out places in the frame with the number, whichever viewer is asked', async () => {
  window.frame1 = await open(1);
  window.frame2 = await open(1, 'docViewer2');
  const rects = [{ left: 0, top: 20, right: 20, bottom: 0 }];
  const countBoxes = (container: string) =>
    document.querySelectorAll(`#${container} .fwr-search-text-highlight`).length;
  expect(window.frame1.customHighlightText(0, rects, '2')).toBe(true);
  expect([countBoxes('docViewer'), countBoxes('docViewer2')]).toEqual([0, 1]);
  expect(window.frame2.customHighlightText(0, rects, 3)).toBe(true);
  expect([countBoxes('docViewer'), countBoxes('docViewer2')]).toEqual([1, 1]);
  expect(window.frame1.customHighlightText(1, rects, 1)).toBe(false);
  document.getElementById('docViewer')!.click();
  expect(countBoxes('docViewer')).toBe(0);
});
