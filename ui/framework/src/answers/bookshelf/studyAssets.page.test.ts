import { expect, test } from 'vitest';

import { storeRegistry } from '../../platform/stores/pageStores.ts';
import { CommonUtils } from '../commonUtils.ts';
import { HeroBanner } from '../home/heroBanner.ts';
import { HOME_STORES } from '../home/homeStores.ts';

test('finds the study assets of the book that the home screen shows', () => {
  for (const descriptor of HOME_STORES) storeRegistry.register(descriptor);
  storeRegistry.register({ name: 'herobanner', spec: HeroBanner, initialState: {} });
  const hero = storeRegistry.getStore('herobanner')!;
  localStorage.setItem('asset', JSON.stringify({ assetList: [{ productId: 'p2', id: 'kept' }, {}] }));
  expect(CommonUtils.getAssetData()).toBeUndefined();

  const shown = { book_id: 'b2', product_id: 'p2', course_id: 'c1' };
  storeRegistry.getStore('bookshelves')!.setBooks([{ ...shown, course_id: 'c2' }, shown]);
  hero.setHeroBanner({ bannerType: 'BOOK', titleInfo: shown });
  expect(hero.getHeroBook()).toEqual(shown);
  expect(CommonUtils.getAssetData()).toEqual({ productId: 'p2', id: 'kept' });
  expect(CommonUtils.getAssetData({ assetList: [] })).toEqual({ productId: 'p2', id: 'kept' });
  expect(CommonUtils.getAssetData({ assetList: [{ id: 'p1' }, { bookId: 'p2' }] })).toEqual({ bookId: 'p2' });

  hero.setHeroBanner({ bannerType: 'CHANNEL', titleInfo: shown });
  expect(hero.getHeroBook()).toBeUndefined();
});
