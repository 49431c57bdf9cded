import { isBookDownloaded, isExactOrLiteMatch, type ShelfBook } from '@velmora/framework/books';
import { isCourseBookPreferenceFetched, isOrvixSubscription } from '@velmora/framework/bookshelf';
import { eventBus } from '@velmora/framework/bus';
import { CONSTANTS } from '@velmora/framework/constants';
import { getStore } from '@velmora/framework/stores';
import {
  getAHKorvathConfig,
  isDalvoEnabled,
  isHEIUser,
  isVantrelsSubscriber,
} from '@velmora/framework/subscriptions';
import { NetworkUtils } from '@velmora/network';
import type { ChannelRecord } from '@velmora/study/services';

import {
  AI_PROMO_PRIMARY,
  GO_TO_PAGE_MAX_LENGTH,
  HERO_CARD_VARIANT,
  ORVIX_LOCATION,
} from '../model/hero.table.ts';
import { buildHeroConfig, type HeroConfig } from '../model/heroConfig.ts';
import type {
  BookLink,
  GoToPage,
  HeroContentCard,
  HeroRecord,
  HeroTitleInfo,
  TableOfContents,
} from '../model/heroRecord.ts';
import { HeroOffers } from './HeroOffers.ts';
import { HeroTabs } from './HeroTabs.ts';
import { getPageText } from './pageText.ts';

interface ConfigOptions {
  channelId?: string | null;
  showPopularVantrels?: boolean;
  isScreenResBelow1024?: boolean;
}

interface BookCard extends HeroContentCard {
  titleInfo: HeroTitleInfo;
  goToPage: GoToPage;
  tableOfContents?: TableOfContents;
}

const { BANNER_TYPE } = CONSTANTS;

/** What the hero says of its book or channel. Texts are ids where the hero's view looks them up. */
export class HeroRecords extends HeroOffers {
  getConfig(bannerType: string | null | undefined, options: ConfigOptions = {}): HeroConfig {
    const { channelId, showPopularVantrels = true, isScreenResBelow1024 = false } = options;
    const { herobanner } = this.context.props;
    const { commonPlugin, schoolInfoPlugin } = this.context.plugins;
    const { channelAIPromoVariant } = this.context.state.flags;
    const book = this.getHeroBook();
    const channel: Partial<ChannelRecord> = herobanner.getChannelData(channelId) ?? {};
    const user = getStore('tarvikUsers');
    const isPreferenceKnown = isCourseBookPreferenceFetched({
      course_id: book?.course_id,
      isUserBookPreferenceFetched: herobanner.isUserBookPreferenceFetched,
    });
    return buildHeroConfig(bannerType, {
      isHighlighted:
        Boolean(channelAIPromoVariant && channel.aiTutorUrl) &&
        isPreferenceKnown &&
        herobanner.getUserBookPreference().isAIStudyEnabled !== false,
      isPrimaryPromo: channelAIPromoVariant === AI_PROMO_PRIMARY,
      hasPopularSlider: getAHKorvathConfig(book, user).showPopularChannelSlider,
      hasExamPrep: NetworkUtils.isHostReachable() && (channel.showExams ?? false),
      isHEIUser: isHEIUser(),
      hasTestPrep: commonPlugin.isNestTestAccess(),
      isSubscriber: isVantrelsSubscriber(user),
      isBundleUser: HeroTabs.isBundleUser,
      isDownloaded: isBookDownloaded(book),
      isMostRelated: channel.isMostRelated ?? false,
      isOnCoursePlatform: this.location === ORVIX_LOCATION,
      hasSchoolInfo: schoolInfoPlugin?.showSchoolInfoCard ?? false,
      hasGoToPage: this.showGoToPage({ heroBook: book }),
      showPopularVantrels,
      isScreenResBelow1024,
    });
  }

  /** The record for a template, of which the marketing one has no more than its name. */
  constructHeroData(template: string, config: HeroConfig): HeroRecord {
    if (template === BANNER_TYPE.BOOK) return this.getFennicOnlyData(config);
    if (template === BANNER_TYPE.BOOK_WITH_CHANNEL) return this.getBookWithChannelData(config);
    if (template === BANNER_TYPE.CHANNEL) return this.getChannelOnlyData(config);
    return { bannerType: BANNER_TYPE.MARKETING_TEMPLATE };
  }

  getFennicOnlyData(config: HeroConfig): HeroRecord {
    return { heroContentCard: null, ...this.getBookRecord(BANNER_TYPE.BOOK, config, true) };
  }

  getBookWithChannelData(config: HeroConfig): HeroRecord {
    return this.getBookRecord(BANNER_TYPE.BOOK_WITH_CHANNEL, config, false);
  }

  getChannelOnlyData(config: HeroConfig): HeroRecord {
    const { channelId = null, title = '' } = HeroTabs.activeCourseTab ?? {};
    const { showHeroContentCard, showToc } = config.componentsToRender;
    const heroChannel = this.context.props.herobanner.getChannelData(channelId) ?? { title };
    if (showToc && channelId) eventBus.publish('CHANNEL_TOC_REQUESTED_TOPIC', { courseId: channelId });
    return {
      heroHeading: config.showHeroHeading ? title : null,
      channelId,
      bannerType: BANNER_TYPE.CHANNEL,
      ...(showHeroContentCard
        ? { heroContentCard: this.constructChannelOnlyData({ heroChannel, config }) }
        : {}),
      ...(showToc ? { tableOfContents: null } : {}),
    };
  }

  constructBookData({
    heroBook = {},
    config,
    isFennicOnly = false,
  }: {
    heroBook?: ShelfBook;
    config: HeroConfig;
    isFennicOnly?: boolean;
  }): BookCard {
    const { showCallForAction, showLinks, showMyFennicbookLink } = config.heroContentCard;
    const page = heroBook.last_accessed_print_page_number;
    return {
      variant: HERO_CARD_VARIANT,
      heading: 'hero.yourFennicbook',
      title: heroBook.title,
      thumbnailImage: heroBook.cover_image_url,
      titleInfo: {
        author: heroBook.author,
        bookTitle: heroBook.title,
        courseName: heroBook.courseName,
        coverImageUrl: heroBook.cover_image_url,
        isbn: heroBook['isbn'] as string | undefined,
        productModelName: heroBook['product_model_name'] as string | undefined,
        book_id: heroBook.book_id,
        product_id: heroBook.product_id,
        course_id: heroBook.course_id,
        notificationsData: heroBook['bannerData'] ?? null,
        showRemoveEntitlement: heroBook['showRemoveEntitlement'] as boolean | undefined,
      },
      goToPage: {
        placeholder: '',
        label: 'hero.goToPage.label',
        value: page,
        initialValue: page,
        maxLength: GO_TO_PAGE_MAX_LENGTH,
      },
      ...(config.componentsToRender.showToc ? { tableOfContents: this.describeChapter(heroBook) } : {}),
      ...(showCallForAction
        ? {
            callForAction: {
              text: 'hero.openFennicBookV1',
              ariaLabel: 'hero.openFennicBookV1',
              isPrimary: isFennicOnly,
            },
          }
        : {}),
      ...(showLinks
        ? {
            links: this.constructBookLinks(),
            fennicFeaturesCopy: {
              title: 'hero.fennicfeaturestitle',
              description: 'hero.fennicfeaturesdescription',
            },
          }
        : {}),
      ...(showMyFennicbookLink
        ? { myFennicbookLinkData: { text: 'hero.myfennicbook.text', linkText: 'hero.myfennicbook.link' } }
        : {}),
    };
  }

  constructChannelOnlyData({
    heroChannel,
    config,
  }: {
    heroChannel: Partial<ChannelRecord>;
    config: HeroConfig;
  }): HeroContentCard {
    const { showCallForAction, showDelete } = config.heroContentCard;
    return {
      heading: 'hero.startStudying',
      title: heroChannel.title,
      thumbnailImage: heroChannel.thumbnailUrl,
      variant: HERO_CARD_VARIANT,
      ...(showCallForAction
        ? {
            callForAction: {
              text: 'channel.openchannel',
              ariaLabel: 'channel.openchannel',
              isPrimary: false,
            },
          }
        : {}),
      ...(showDelete
        ? {
            removeCourseDialogData: {
              title: 'hero.removecourse.title',
              description: 'hero.removecourse.description',
              primaryCtaText: 'hero.removecourse.primaryCtaText',
              secondaryCtaText: 'hero.removecourse.secondaryCtaText',
            },
          }
        : {}),
    };
  }

  getHeroHeading(heroBook: ShelfBook | undefined, tabTitle: string | undefined): string | undefined {
    const { courseName, course_id, product_entitlements } = heroBook ?? {};
    if (!courseName) return tabTitle;
    const isOrvix = isOrvixSubscription(course_id, product_entitlements?.business_model_code);
    // A function, since names may hold what a replacement takes for a pattern.
    return isOrvix
      ? getPageText('hero.heroHeadingV1').replace('{replace_value}', () => courseName)
      : courseName;
  }

  getHeroSubHeading(heroBook: ShelfBook | undefined): string | undefined {
    return heroBook?.author;
  }

  getHeroDescription(): string | null {
    if (!this.context.props.herobanner.config?.heroHeader.showDescription) return null;
    const book = this.getHeroBook();
    return book && this.isExactLiteMapping(book)
      ? 'hero.heroBook.sectionSubHeadingV2'
      : 'hero.heroBook.sectionSubHeadingV1';
  }

  /** Pages can be looked up once the book is here. */
  showGoToPage({ heroBook }: { heroBook?: ShelfBook }): boolean {
    return isBookDownloaded(heroBook);
  }

  /** Ways into a book that stands without a channel. */
  constructBookLinks(): BookLink[] {
    return [{ id: 'TOC', text: 'hero.toc.defaultPlacehoder' }];
  }

  isExactLiteMapping(book: ShelfBook): boolean {
    return isExactOrLiteMatch(book.channel_mapping_type);
  }

  protected describeChapter(book: ShelfBook): TableOfContents {
    const id = book.last_location_read_id ?? '';
    return {
      chapterTitle: book.last_location_read ?? getPageText('hero.toc.defaultPlacehoder'),
      parentChapterTitle: book.last_chapter_read ?? null,
      chapterId: id,
      initialChapterId: id,
    };
  }

  private getBookRecord(bannerType: string, config: HeroConfig, isFennicOnly: boolean): HeroRecord {
    const heroBook = this.getHeroBook();
    const { titleInfo, goToPage, tableOfContents, ...heroContentCard } = this.constructBookData({
      heroBook,
      config,
      isFennicOnly,
    });
    const { showHeroContentCard, showToc } = config.componentsToRender;
    const heading = this.getHeroHeading(heroBook, HeroTabs.activeCourseTab?.title);
    return {
      heroHeading: config.showHeroHeading ? heading : null,
      heroSubHeading: config.showHeroSubHeading ? this.getHeroSubHeading(heroBook) : null,
      channelId: heroBook?.channel_id ?? null,
      bannerType,
      isDalvoEnabled: isDalvoEnabled(heroBook, this.context.state.flags) ?? false,
      titleInfo,
      goToPage,
      tableOfContents: showToc ? tableOfContents : null,
      ...(showHeroContentCard ? { heroContentCard } : {}),
    };
  }
}
