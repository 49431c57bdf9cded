import { expect, test } from 'vitest';

import { PageListUtils } from './PageListUtils.ts';

const PAGES = Array.from({ length: 7 }, (_, index) => ({
  id: String(index + 10),
  index,
  pagenumber: index === 3 ? '' : String(index),
}));

test.each([
  { id: '14', isDouble: false, next: '15' },
  { id: 14, isDouble: true, next: '16' },
  { id: '10', isDouble: true, next: '10' },
  { id: '16', isDouble: false, next: undefined },
  { id: '99', isDouble: false, next: undefined },
])('the page after $id, in a spread: $isDouble', ({ id, isDouble, next }) => {
  expect(PageListUtils.getNextPage(id, PAGES, isDouble)?.id).toBe(next);
});

test('a page is called by its number, else by its id', () => {
  expect(['12', '13', '99'].map((id) => PageListUtils.getPageTitle(id, PAGES))).toEqual(['2', '13', '99']);
});

test('names the viewer in which text is selected', () => {
  expect(PageListUtils.getHighlightedDocViewer()).toBeNull();
  const layer = document.createElement('div');
  layer.id = 'docViewer2_ViewContainer_PageContainer_0_TextHighLights';
  layer.innerHTML = '<div id="text_highlight_0_0"></div>';
  document.body.append(layer);
  expect(PageListUtils.getHighlightedDocViewer()).toBe('docViewer2');
  layer.remove();
});
