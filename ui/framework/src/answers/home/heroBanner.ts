import { type Instance, types } from 'mobx-state-tree';

import { CONSTANTS } from '../../platform/constants/constants.ts';
import { getStore } from '../../platform/stores/pageStores.ts';
import type { ShelfBook } from '../books/shelfBook.ts';
import { HeroDashboardController } from './heroDashboard.ts';

/** The book that is shown, with whatever the home screen says of it. */
export interface HeroTitle {
  readonly book_id?: string | null;
  readonly product_id?: string | null;
  readonly course_id?: string | null;
}

const text = types.maybeNull(types.string);

/** What the head of the home screen shows. */
export const HeroBanner = types
  .model('HeroBanner', {
    /** One of `BANNER_TYPE`; null before the first banner. */
    bannerType: text,
    channelId: text,
    isDalvoEnabled: types.optional(types.boolean, false),
    titleInfo: types.frozen<HeroTitle | null>(null),
  })
  .views((self) => ({
    /** The shelf's entry of the shown book, or nothing. Until the banner is filled it is that of the active tab. */
    getHeroBook(): ShelfBook | undefined {
      const { BOOK, BOOK_WITH_CHANNEL } = CONSTANTS.BANNER_TYPE;
      const isOfBook = self.bannerType === BOOK || self.bannerType === BOOK_WITH_CHANNEL;
      const shown = self.bannerType === null ? getActiveTitle() : isOfBook && self.titleInfo;
      if (!shown) return undefined;
      return getStore('bookshelves')
        ?.getAllBooks()
        .find((book) =>
          (['book_id', 'product_id', 'course_id'] as const).every(
            (key) => (book[key] ?? null) === (shown[key] ?? null),
          ),
        );
    },
  }))
  .actions((self) => ({
    setHeroBanner(banner: {
      bannerType: string | null;
      channelId?: string | null;
      isDalvoEnabled?: boolean;
      titleInfo?: HeroTitle | null;
    }): void {
      self.bannerType = banner.bannerType;
      self.channelId = banner.channelId ?? null;
      self.isDalvoEnabled = banner.isDalvoEnabled ?? false;
      self.titleInfo = banner.titleInfo ?? null;
    },
  }));

function getActiveTitle(): HeroTitle | undefined {
  const { productId, courseId } = HeroDashboardController.activeCourseTab ?? {};
  return productId ? { book_id: productId, product_id: productId, course_id: courseId } : undefined;
}

export type HeroBannerStore = Instance<typeof HeroBanner>;
