import type { StoreDescriptor } from '../../platform/stores/storeRegistry.ts';
import { Assignment, type AssignmentStore } from './assignment.ts';
import { Bookshelf, type BookshelfStore, Bookshelves, type BookshelvesStore } from './bookshelves.ts';
import type { HeroBannerStore } from './heroBanner.ts';

declare global {
  interface PageStores {
    bookshelves: BookshelvesStore;
    bookshelf: BookshelfStore;
    /** Registered by the home screen, which keeps more in it. */
    herobanner: HeroBannerStore;
    assignment: AssignmentStore;
  }
}

/** The stores that the shelf and the home screen share with `CommonUtils`; for `registerPageStores`. */
export const HOME_STORES: StoreDescriptor[] = [
  { name: 'bookshelves', spec: Bookshelves, initialState: {} },
  { name: 'bookshelf', spec: Bookshelf, initialState: {} },
  { name: 'assignment', spec: Assignment, initialState: {} },
];
