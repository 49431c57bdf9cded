import type { StoreDescriptor } from '../facade/storeRegistry.ts';
import { Assignment } from './assignment.ts';
import { Bookshelf, Bookshelves } from './bookshelves.ts';
import { HeroBanner } from './heroBanner.ts';

/** The stores that the shelf and the home screen share with `CommonUtils`; for `registerPageStores`. */
export const HOME_STORES: StoreDescriptor[] = [
  { name: 'bookshelves', spec: Bookshelves, initialState: {} },
  { name: 'bookshelf', spec: Bookshelf, initialState: {} },
  { name: 'herobanner', spec: HeroBanner, initialState: {} },
  { name: 'assignment', spec: Assignment, initialState: {} },
];
