import { CommonUtils } from '@velmora/framework/answers';
import type { ShelfBook } from '@velmora/framework/books';
import { eventManager } from '@velmora/framework/bus';
import { CONSTANTS } from '@velmora/framework/constants';
import { env } from '@velmora/framework/environment';
import { getStore } from '@velmora/framework/stores';
import { NetworkUtils } from '@velmora/network';
import { type ChannelRecord, getStaticBaseUrl, getTavolinUrl } from '@velmora/study/services';

import {
  AI_PROMO_PRIMARY,
  CAMPAIGN,
  GO_TO_PAGE_MAX_LENGTH,
  HERO_CARD_VARIANT,
  ORVIX_LOCATION,
  PLAN_ITEM,
} from '../model/hero.table.ts';
import { buildHeroConfig, type HeroConfig } from '../model/heroConfig.ts';
import type {
  BookLink,
  GoToPage,
  HeroContentCard,
  HeroRecord,
  HeroTitleInfo,
  PlanStatus,
  PromoCard,
  RelatedChannelCard,
  TableOfContents,
} from '../model/heroRecord.ts';
import { HeroTabs } from './HeroTabs.ts';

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

const { BANNER_TYPE, CHANNEL_MAPPING_TYPE } = CONSTANTS;

/** A text of the page in its language. */
export const getPageText = (id: Parameters<NonNullable<PageStores['languages']>['getMessage']>[0]) =>
  getStore('languages')?.getMessage(id) ?? '';

const PLAIN_CONTENT = { headerText: null, list: [], footerText: null, isTavolinIconDisable: true };

/** What the hero says of its book or channel. Texts are ids where the hero's view looks them up. */
export class HeroRecords extends HeroTabs {
  getConfig(bannerType: string | null | undefined, options: ConfigOptions = {}): HeroConfig {
    const { channelId, showPopularVantrels = true, isScreenResBelow1024 = false } = options;
    const { herobanner } = this.context.props;
    const { commonPlugin, schoolInfoPlugin } = this.context.plugins;
    const { channelAIPromoVariant } = this.context.state.flags;
    const book = this.getHeroBook();
    const channel: Partial<ChannelRecord> = herobanner.getChannelData(channelId) ?? {};
    const user = getStore('tarvikUsers');
    const isPreferenceKnown = CommonUtils.isCourseBookPreferenceFetched({
      course_id: book?.course_id,
      isUserBookPreferenceFetched: herobanner.isUserBookPreferenceFetched,
    });
    return buildHeroConfig(bannerType, {
      isHighlighted:
        Boolean(channelAIPromoVariant && channel.aiTutorUrl) &&
        isPreferenceKnown &&
        herobanner.getUserBookPreference().isAIStudyEnabled !== false,
      isPrimaryPromo: channelAIPromoVariant === AI_PROMO_PRIMARY,
      hasPopularSlider: CommonUtils.getAHKorvathConfig(book, user).showPopularChannelSlider,
      hasExamPrep: NetworkUtils.isHostReachable() && (channel.showExams ?? false),
      isHEIUser: CommonUtils.isHEIUser(),
      hasTestPrep: commonPlugin.isNestTestAccess(),
      isSubscriber: CommonUtils.isVantrelsSubscriber(user),
      isBundleUser: HeroTabs.isBundleUser,
      isDownloaded: CommonUtils.isBookDownloaded(book),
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
    if (showToc && channelId) eventManager.publish('CHANNEL_TOC_REQUESTED', { courseId: channelId });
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
    const isOrvix = CommonUtils.isOrvixSubscription(course_id, product_entitlements?.business_model_code);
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

  getRelatedChannelCardData(): RelatedChannelCard | undefined {
    const book = this.getHeroBook();
    if (!book?.channel_id || !isMapped(book, CHANNEL_MAPPING_TYPE.RELATED)) return undefined;
    const channel = this.context.props.herobanner.getChannelData(book.channel_id);
    if (!channel?.isMostRelated) return undefined;
    return {
      title: 'relatedChannelCard.title',
      thumbnailUrl: channel.thumbnailUrl,
      channelTitle: channel.title ?? '',
      badgeText: 'relatedChannelCard.badgeText',
    };
  }

  getPromoCardData(isMarketing = false): PromoCard | Record<string, never> {
    const awardOf = (name: string, place: string, picture: string) => ({
      name: `hero.tavolin.marketing.${name}`,
      place: `hero.tavolin.marketing.${place}`,
      imgSrc: `${env.PLUS_URL}/auth-home/media/images/${picture}.png`,
    });
    if (CommonUtils.isHEIUser()) {
      return {
        title: 'hero.tavolin.learnLang.title',
        subTitle: 'hero.tavolin.subTitle',
        description: 'hero.tavolin.description',
        btnText: 'hero.tavolin.startLearningCTA',
        imgSrc: `${getStaticBaseUrl(env.ENVIRONMENT)}components/tavolin/logo.png`,
        startLearningCTAUrl: getTavolinUrl(env.ENVIRONMENT, 'offer', 'highered2'),
        tavolinMarketingList: isMarketing
          ? [
              awardOf('bestApp', 'appStore', 'tavolinBestApp'),
              awardOf('appYear', 'fbStart', 'tavolinEditorChoice'),
              awardOf('editorChoice', 'googlePlay', 'tavolinAppYear'),
            ]
          : null,
      };
    }
    if (!this.context.plugins.commonPlugin.isNestTestAccess()) return {};
    return {
      title: 'hero.nestest.title',
      subTitle: 'hero.nestest.subTitle',
      description: '',
      btnText: 'hero.learnmore',
      startLearningCTAUrl: env.NEST_TEST.START_LEARNING_CTA_URL,
      content: PLAIN_CONTENT,
    };
  }

  /** The AI tutor of the hero's channel. */
  getHighlightPromoCard(): PromoCard | Record<string, never> {
    const { herobanner } = this.context.props;
    const { channelId } = herobanner;
    if (!channelId) return {};
    const address =
      herobanner.getChannelData(channelId)?.aiTutorUrl ?? CommonUtils.getChannelLink(channelId, 'AI_TUTOR');
    if (!address) return {};
    const variant = this.context.state.flags.channelAIPromoVariant;
    return {
      title: 'hero.channelAI.title',
      subTitle: 'hero.channelAI.desc',
      description: '',
      btnText: 'hero.channelAI.action',
      startLearningCTAUrl: CommonUtils.getUrlWithUTMParams(address, CAMPAIGN.AI_TUTOR),
      content: PLAIN_CONTENT,
      badgeText: getPageText('new'),
      isPrimaryCTA: variant === AI_PROMO_PRIMARY,
      variant,
      iconName: 'AIChatBotIcon',
    };
  }

  getSubscriptionStatusData({ heroBook }: { heroBook?: ShelfBook }): PlanStatus {
    const hasBook = !CommonUtils.isEmpty(heroBook) || CommonUtils.hasActiveBooks(this.listBooks());
    return {
      title: 'hero.subscriptionStatusTitle2',
      listContent: [
        { id: PLAN_ITEM.FENNICBOOK, text: 'hero.fennicbook', checked: hasBook, isClickable: !hasBook },
        HeroTabs.isBundleUser
          ? {
              id: PLAN_ITEM.STUDY_EXAM_PREP_PACK,
              text: 'hero.heroHeadingForBundleUser',
              checked: true,
              isClickable: true,
            }
          : {
              id: PLAN_ITEM.STUDY_EXAM_PREP,
              text: 'hero.studyandexamprep',
              checked: HeroTabs.hasChannelSubscription,
              isClickable: true,
            },
      ],
    };
  }

  /** The plan is listed once for each hero, as soon as user and shelf are known. */
  setSubscriptionStatusData({
    subscriptionStatus,
    config,
  }: {
    subscriptionStatus: PlanStatus;
    config: HeroConfig;
  }): void {
    const isKnown = getStore('tarvikUsers')?.gpsSubscriptions && getStore('bookshelves')?.isFetched;
    const isWanted = config.componentsToRender.showSubscriptionStatusCard;
    if (!isKnown || !isWanted || subscriptionStatus.listContent.length > 0) return;
    this.context.props.herobanner.setSubscriptionStatus(
      this.getSubscriptionStatusData({ heroBook: this.getHeroBook() }),
    );
  }

  /** Pages can be looked up once the book is here. */
  showGoToPage({ heroBook }: { heroBook?: ShelfBook }): boolean {
    return CommonUtils.isBookDownloaded(heroBook);
  }

  /** Ways into a book that stands without a channel. */
  constructBookLinks(): BookLink[] {
    return [{ id: 'TOC', text: 'hero.toc.defaultPlacehoder' }];
  }

  isExactLiteMapping(book: ShelfBook): boolean {
    return CommonUtils.isExactOrLiteMatch(book.channel_mapping_type);
  }

  protected describeChapter(book: ShelfBook): TableOfContents {
    const id = book.last_location_read_id ?? '';
    return {
      chapterTitle: book.last_location_read ?? getPageText('hero.toc.defaultPlacehoder'),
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
      isDalvoEnabled: CommonUtils.isDalvoEnabled(heroBook, this.context.state.flags) ?? false,
      titleInfo,
      goToPage,
      tableOfContents: showToc ? tableOfContents : null,
      ...(showHeroContentCard ? { heroContentCard } : {}),
    };
  }
}

function isMapped(book: ShelfBook, type: string): boolean {
  return CommonUtils.localStringCompare(book.channel_mapping_type, type);
}
