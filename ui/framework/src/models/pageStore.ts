import type { LanguagesStore } from '../messages/languages.ts';
import { Framework } from '../facade/framework.ts';
import type { MessageId } from '../messages/index.ts';
import type { AssignmentStore } from './assignment.ts';
import type { BookshelfStore, BookshelvesStore } from './bookshelves.ts';
import type { HeroBannerStore } from './heroBanner.ts';
import type { TarvikUserStore } from './tarvikUser.ts';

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

/** A text in the page's language; empty on pages without texts. */
export function getPageMessage(id: MessageId): string {
  return getPageStore('languages')?.getMessage(id) ?? '';
}
