import { expect, test } from 'vitest';

import { isInView, layOutSlider } from './sliderLayout.ts';

test.each([
  { windowWidth: 800, containerWidth: 400, count: 9, perView: 1, pages: 9 },
  { windowWidth: 1280, containerWidth: 1200, count: 9, perView: 3, pages: 3 },
  { windowWidth: 1000, containerWidth: 1000, count: 9, perView: 3, pages: 3 },
  { windowWidth: 1280, containerWidth: 2200, count: 2, perView: 2, pages: 1 },
])('$count cards in $containerWidth pixels are $pages pages', ({ perView, pages, ...room }) => {
  expect(layOutSlider({ ...room, numberOfRows: 1 })).toEqual({ slidesPerView: perView, pageCount: pages });
});

test.each([
  { name: 'a page in the middle', first: 3, perView: 3, rows: 1, places: [3, 4, 5] },
  { name: 'the last page, filled up', first: 7, perView: 3, rows: 1, places: [7, 8, 9] },
  { name: 'the last page of two rows', first: 3, perView: 2, rows: 2, places: [6, 7, 8, 9] },
])('$name of ten cards holds $places', ({ first, perView, rows, places }) => {
  const layout = { first, slidesPerView: perView, numberOfRows: rows };
  const found = Array.from({ length: 10 }, (_, place) => place).filter((place) => isInView(place, layout));
  expect(found).toEqual(places);
});
