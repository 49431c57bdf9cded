import type { LanguagesStore } from '../../appShell/languages.ts';
import { Framework } from '../../facade/framework.ts';
import type { TarvikUserStore } from '../../models/tarvikUser.ts';
import type { AssignmentStore } from './assignment.ts';
import type { BookshelfStore, BookshelvesStore } from './bookshelves.ts';
import type { HeroBannerStore } from './heroBanner.ts';

interface KnownStores {
  assignment: AssignmentStore;
  bookshelf: BookshelfStore;
  bookshelves: BookshelvesStore;
  herobanner: HeroBannerStore;
  languages: LanguagesStore;
  tarvikUsers: TarvikUserStore;
}

/** A store of the page by its name; nothing on pages that do not register it. */
export function getPageStore<Name extends keyof KnownStores>(name: Name): KnownStores[Name] | undefined {
  return Framework.getStoreRegistry().getStore<KnownStores[Name]>(name);
}
