import { type Instance, types } from 'mobx-state-tree';

import { CONSTANTS } from '../../platform/constants/constants.ts';
import { getStore } from '../../platform/stores/pageStores.ts';
import type { ShelfBook } from '../books/shelfBook.ts';

const text = types.maybeNull(types.string);

/** What the head of the home screen shows. */
export const HeroBanner = types
  .model('HeroBanner', {
    /** One of `BANNER_TYPE`; null before the first banner. */
    bannerType: text,
    channelId: text,
    isDalvoEnabled: types.optional(types.boolean, false),
    titleInfo: types.maybeNull(
      types.model('TitleInfo', { book_id: text, product_id: text, course_id: text }),
    ),
  })
  .views((self) => ({
    /** The shelf's entry of the shown book, or nothing. */
    getHeroBook(): ShelfBook | undefined {
      const { BOOK, BOOK_WITH_CHANNEL } = CONSTANTS.BANNER_TYPE;
      const shown = self.titleInfo;
      if (!shown || (self.bannerType !== BOOK && self.bannerType !== BOOK_WITH_CHANNEL)) return undefined;
      return getStore('bookshelves')
        ?.getAllBooks()
        .find((book) =>
          (['book_id', 'product_id', 'course_id'] as const).every(
            (key) => (book[key] ?? null) === shown[key],
          ),
        );
    },
  }))
  .actions((self) => ({
    setHeroBanner(banner: {
      bannerType: string | null;
      channelId?: string | null;
      isDalvoEnabled?: boolean;
      titleInfo?: { book_id?: string | null; product_id?: string | null; course_id?: string | null } | null;
    }): void {
      self.bannerType = banner.bannerType;
      self.channelId = banner.channelId ?? null;
      self.isDalvoEnabled = banner.isDalvoEnabled ?? false;
      const { book_id = null, product_id = null, course_id = null } = banner.titleInfo ?? {};
      self.titleInfo = banner.titleInfo
        ? ({ book_id, product_id, course_id } as typeof self.titleInfo)
        : null;
    },
  }));

export type HeroBannerStore = Instance<typeof HeroBanner>;
