import type { ShelfBook } from '@velmora/framework/books';
import { isOrvixSubscription } from '@velmora/framework/bookshelf';
import { CONSTANTS } from '@velmora/framework/constants';
import { type ActiveCourseTab, HeroDashboardController as shared } from '@velmora/framework/home';
import { getStore } from '@velmora/framework/stores';
import { getAHKorvathConfig } from '@velmora/framework/subscriptions';

import type { DashboardHost } from '../host/DashboardHost.ts';
import { HOME_LOCATION, ORVIX_LOCATION } from '../model/hero.table.ts';
import type { CourseTab } from '../stores/courseCollection.ts';

type CollectionItem = Pick<ActiveCourseTab, 'productId' | 'courseId' | 'bookId' | 'title' | 'channelId'>;

const { BANNER_TYPE } = CONSTANTS;

/** Which course or book the hero shows. The tab that is open is the page's: reports read it, too. */
export class HeroTabs {
  static get activeCourseTab(): ActiveCourseTab | null {
    return shared.activeCourseTab;
  }

  static set activeCourseTab(tab: ActiveCourseTab | null) {
    shared.activeCourseTab = tab;
  }

  static isBundleUser = false;
  static hasChannelSubscription = false;

  readonly context: DashboardHost;

  constructor(context: DashboardHost) {
    this.context = context;
  }

  get location(): string {
    return shared.activeCourseTab?.isOrvixcourse ? ORVIX_LOCATION : HOME_LOCATION;
  }

  setActiveCourseTab(courseList?: readonly CourseTab[] | null): void {
    if (!courseList?.length) {
      shared.activeCourseTab = null;
      return;
    }
    const course = courseList.find(({ active }) => active);
    const [first] = course?.collection ?? [];
    if (!course || !first) {
      shared.activeCourseTab = {};
      return;
    }
    this.context.props.coursecollection.setActiveCourse(course);
    shared.activeCourseTab = {
      ...this.getBookDataFromCollection(first),
      isOrvixcourse: course.isOrvixcourse,
    };
  }

  getBookData(book: ShelfBook): ActiveCourseTab {
    return {
      productId: book.product_id,
      courseId: book.course_id,
      bookId: book.bookId,
      template: this.getTemplate(book),
      title: book.book_title,
      subStartDate: book.product_entitlements?.start_date,
      channelId: book.channel_id,
      bookCoverImage: book.cover_image_url,
      bmc: book.product_entitlements?.business_model_code,
      channelMappingType: book.channel_mapping_type,
      secondaryVantrels: book.secondary_vantrels,
      altCourseId: book['altCourseId'] as string | undefined,
    };
  }

  /** A book shows its channel when the user may use it. */
  getTemplate(book: ShelfBook): string {
    const user = getStore('tarvikUsers');
    const { showMappedChannelTemplateInZoroZuzu } = getAHKorvathConfig(book, user);
    return book.channel_id && showMappedChannelTemplateInZoroZuzu
      ? BANNER_TYPE.BOOK_WITH_CHANNEL
      : BANNER_TYPE.BOOK;
  }

  /** The tab of what a course holds: a book of the shelf, or a study-video channel. */
  getBookDataFromCollection(item: CollectionItem): ActiveCourseTab {
    const book = item.productId && this.findBook(item);
    if (book) {
      const tab = this.getBookData(book);
      return { ...tab, isOrvixcourse: isOrvixSubscription(tab.courseId, tab.bmc) };
    }
    const { channelId, title } = item;
    return channelId && !item.productId ? { template: BANNER_TYPE.CHANNEL, channelId, title } : {};
  }

  findBook({ bookId, productId, courseId }: CollectionItem): ShelfBook | undefined {
    return this.listBooks().find(
      (book) =>
        isSame(book.bookId, bookId) && isSame(book.product_id, productId) && isSame(book.course_id, courseId),
    );
  }

  /** The shelf's entry of the book that the hero's record names. */
  findHeroBook(): ShelfBook | undefined {
    const { bannerType, titleInfo } = this.context.props.herobanner;
    const isOfBook = bannerType === BANNER_TYPE.BOOK || bannerType === BANNER_TYPE.BOOK_WITH_CHANNEL;
    if (!isOfBook || !titleInfo) return undefined;
    return this.listBooks().find(
      (book) =>
        isSame(book.book_id, titleInfo.book_id) &&
        isSame(book.product_id, titleInfo.product_id) &&
        isSame(book.course_id, titleInfo.course_id),
    );
  }

  getHeroBook(): ShelfBook | undefined {
    return this.context.props.herobanner.getHeroBook();
  }

  protected listBooks(): ShelfBook[] {
    return getStore('bookshelves')?.getAllBooks() ?? [];
  }
}

/** Records leave out what others hold as nothing, and write some ids as numbers. */
function isSame(one?: string | null, other?: string | null): boolean {
  return String(one ?? '') === String(other ?? '');
}
