import { type AddressQuery, isSafeAddress } from '@velmora/framework/addresses';
import { isIntegratedBMC } from '@velmora/framework/books';
import { eventBus } from '@velmora/framework/bus';
import {
  getActiveChannelCards,
  getChannelLink,
  getExamPrepUrl,
  getUrlWithUTMParams,
  isAbsoluteURL,
} from '@velmora/framework/channels';
import { CONSTANTS } from '@velmora/framework/constants';
import { env } from '@velmora/framework/environment';
import {
  dashboardPageContainerTracker,
  dispatchGaEvent,
  getCurrentScreenEventLabel,
  handleInfoBookCTAEvents,
  pageContainerTracker,
} from '@velmora/framework/reports';
import { isGhostAccount } from '@velmora/framework/session';
import { localStringCompare } from '@velmora/framework/values';
import { NetworkUtils } from '@velmora/network';

import {
  BOOK_ACTION,
  BOOK_FEATURE_EVENTS,
  type BookAction,
  CAMPAIGN,
  COURSE_TAB,
  COURSE_TAB_EVENTS,
  ELEMENT,
  LIBRARY_L2,
  PLAN_ITEM,
  TOC_ID_SEPARATOR,
} from '../model/hero.table.ts';
import type { TocEntry } from '../model/heroRecord.ts';
import { HeroContents } from './HeroContents.ts';
import { HeroTabs } from './HeroTabs.ts';

const { BANNER_TYPE, CHANNEL_MAPPING_TYPE, CHANNEL_CARD_EVENTS } = CONSTANTS;

/** What the pieces of the hero do when they are pressed, and what is reported of it. */
export class HeroActions extends HeroContents {
  isInitialLoad = false;
  isTocClicked = false;
  private goToPageNo: string | null = null;

  handleCourseTabEvents(location = ''): void {
    if (location === LIBRARY_L2) return;
    const tab = HeroTabs.activeCourseTab ?? {};
    const isMapped = (type: string) => localStringCompare(tab.channelMappingType, type);
    let key: string = tab.template ?? BANNER_TYPE.MARKETING_TEMPLATE;
    if (isMapped(CHANNEL_MAPPING_TYPE.EXACTLITE)) key = CONSTANTS.EXACT_LITE_SCREEN;
    else if (isMapped(CHANNEL_MAPPING_TYPE.RELATED)) key = CONSTANTS.RELATED_CHANNEL_SCREEN;
    dispatchGaEvent(
      COURSE_TAB_EVENTS.CATEGORY,
      COURSE_TAB_EVENTS.EVENT_NAME,
      COURSE_TAB_EVENTS.COURSE_TAB_CLICK_EVENT_ACTION,
      this.isInitialLoad
        ? COURSE_TAB_EVENTS.LOADED_COURSE_EVENT_LABEL
        : COURSE_TAB_EVENTS.OTHER_COURSE_EVENT_LABEL,
      {
        container_value: (CONSTANTS.CONTAINER_VALUE as Readonly<Record<string, string>>)[key],
        channel_id: tab.channelId ?? null,
        book_id: tab.bookId ?? null,
        product_id: tab.productId ?? null,
      },
    );
  }

  onHighlightPromoClick = (address?: string): void => {
    this.reportChannelCard(ELEMENT.AI_TUTOR_CARD, this.context.props.herobanner.channelId);
    if (address) this.openOutside(address);
  };

  /** The contents are wanted: the first time, or again after a failure. */
  handleTocClick = (fetch = true): void => {
    if (!NetworkUtils.isHostReachable()) {
      this.context.plugins.commonPlugin.showOfflineMessage();
      return;
    }
    this.isTocClicked = true;
    if (fetch) this.fetchContents();
    this.reportBookFeature(BOOK_FEATURE_EVENTS.TOC_EVENT_LABEL);
    this.handleCourseTabEvents();
  };

  onTocClick = (): void => this.handleTocClick();

  /** A chapter of the book opens the reader there, a topic of the channel its page. */
  handleChapterIdChange = (id: string): void => {
    const { herobanner } = this.context.props;
    const { data, isVariant2 } = herobanner.tableOfContents ?? {};
    const chain = findChain(data?.children ?? [], id);
    const entry = chain.at(-1);
    if (!entry) return;
    const parentChapterTitle = chain.length > 1 ? chain[0]?.title : null;
    herobanner.setTableOfContents({ chapterId: id, chapterTitle: entry.title, parentChapterTitle });
    if (isVariant2) {
      // A chapter begins with its first topic.
      this.openStudySite(entry.url ?? entry.children[0]?.url ?? '', CAMPAIGN.CHANNEL_CARD);
      return;
    }
    const book = this.findHeroBook();
    const path = id.split(TOC_ID_SEPARATOR).at(-1) ?? '';
    if (book) this.context.openChapter(book, path.split('.').map(Number));
  };

  handleCtaClick = (isFromInfoModal = false, assignmentId: string | null = null, _isQuiet = false): void => {
    const { bannerType, channelId } = this.context.props.herobanner;
    const book = this.findHeroBook();
    if (book) {
      const place = { goToPageNo: this.getGoToPageNo(), assignmentId };
      this.goToPageNo = null;
      const opened = { ...book, isFromInfoModal };
      this.context.handleBookClick(opened, BOOK_ACTION.OPEN, book.course_id, null, null, COURSE_TAB, place);
      handleInfoBookCTAEvents(book, true, COURSE_TAB, isFromInfoModal);
    } else if (bannerType === BANNER_TYPE.CHANNEL) {
      this.tiggerChannelCardElement(ELEMENT.CHANNEL_CONTAINER_FIELD);
      this.handleCourseTabEvents();
      const { url, learnUrl, exploreUrl } = this.context.props.herobanner.getChannelData(channelId) ?? {};
      const address = url || learnUrl || getExamPrepUrl(url) || exploreUrl;
      if (address) this.openStudySite(address, CAMPAIGN.CHANNEL_CARD);
      this.context.plugins.commonPlugin.handleChannelCardClick();
    }
  };

  handleIconsClick = (kind: BookAction): void => {
    const book = this.findHeroBook();
    if (kind === BOOK_ACTION.REMOVE_FROM_COURSE) {
      this.reportBookFeature(BOOK_FEATURE_EVENTS.REMOVE_ICON_EVENT_LABEL);
    } else if (kind === BOOK_ACTION.INFO) {
      if (book) this.context.plugins.commonPlugin.fetchPrintCompanionOffer?.(book);
      this.reportBookFeature(BOOK_FEATURE_EVENTS.INFO_EVENT_LABEL);
    } else if (book) {
      this.context.handleBookClick(book, kind, book.course_id, null, null, COURSE_TAB);
    }
  };

  onAssetCardClick = (_asset: unknown, { url = '' }: { url?: string }): void => {
    const isPractice = this.context.state.activeTocAssetFlow === 'PRACTICE';
    this.tiggerChannelCardElement(isPractice ? ELEMENT.PRACTICE : ELEMENT.RECOMMENDED_CONTAINER_FIELD);
    this.openStudySite(url, isPractice ? CAMPAIGN.PRACTICE : CAMPAIGN.VIDEO);
    this.handleCourseTabEvents();
  };

  onHeroHeaderCTAClick = (): void => {
    this.tiggerChannelCardElement(ELEMENT.PRIMARY_CTA_FIELD);
    const { bannerType, channelId, getChannelData } = this.context.props.herobanner;
    if (bannerType === BANNER_TYPE.MARKETING_TEMPLATE) {
      this.reportBookFeature(
        BOOK_FEATURE_EVENTS.EXEXT_VIEW_FENNICBOOK_EVENT_LABEL,
        { container_value: this.screenLabel() },
        BOOK_FEATURE_EVENTS.FENNIC_CLICK_EVENT_ACTION,
      );
      this.openOutside(env.BOOKSHELF_CONFIG.purchase);
      return;
    }
    const channel = getChannelData(channelId);
    const url = channel?.url ?? getChannelLink(channelId);
    const learnUrl = channel?.learnUrl ?? getChannelLink(channelId, 'LEARN');
    const address = learnUrl || url || getExamPrepUrl(url) || channel?.exploreUrl;
    const hasChannel = bannerType === BANNER_TYPE.BOOK_WITH_CHANNEL || bannerType === BANNER_TYPE.CHANNEL;
    if (hasChannel && address) this.openStudySite(address, CAMPAIGN.HEADER);
    this.handleCourseTabEvents();
  };

  onPromotionalLinksClick = (kind = ''): void => {
    this.tiggerChannelCardElement(ELEMENT.STUDY_EXAMPREP_CARD_FIELD);
    const { channelId, getChannelData } = this.context.props.herobanner;
    const channel = getChannelData(channelId);
    const linkTo = (page?: 'LEARN' | 'AI_TUTOR') => getChannelLink(channelId, page);
    const addresses: Record<string, string | null | undefined> = {
      LEARN: channel?.learnUrl || linkTo('LEARN'),
      AI_TUTOR: channel?.aiTutorUrl || linkTo('AI_TUTOR'),
      EXAM_PREP: channel?.showExams ? getExamPrepUrl(channel.url || linkTo()) : undefined,
    };
    const address = addresses[kind];
    if (address) this.openStudySite(address, CAMPAIGN.STUDY_LINKS);
    this.handleCourseTabEvents();
    this.context.plugins.commonPlugin.handleChannelCardClick();
  };

  onSubStatusCardLinksClick = (id: string): void => {
    if (id === PLAN_ITEM.FENNICBOOK) {
      this.openOutside(env.BOOKSHELF_CONFIG.purchase);
    } else if (id === PLAN_ITEM.STUDY_EXAM_PREP || id === PLAN_ITEM.STUDY_EXAM_PREP_PACK) {
      this.tiggerChannelCardElement(ELEMENT.STATUS_CARD_FIELD);
      this.handleCourseTabEvents();
      const { bannerType, channelId, getChannelData } = this.context.props.herobanner;
      const hasChannel = bannerType === BANNER_TYPE.BOOK_WITH_CHANNEL || bannerType === BANNER_TYPE.CHANNEL;
      const url = hasChannel && getChannelData(channelId)?.url;
      this.openStudySite(url || `${env.STUDY_CHANNEL_URL}/subscription`, CAMPAIGN.PLAN);
    }
    this.context.plugins.commonPlugin.handleChannelCardClick();
  };

  /** What the plan lacks is sold where the plan is shown. */
  onPromotionalCardCTAClick = (): void => this.onSubStatusCardLinksClick(PLAN_ITEM.STUDY_EXAM_PREP);

  onOrvixPopularChannelCardClick = (index?: number): void => {
    const cards = getActiveChannelCards(this.context.props.herobanner.getPopularVantrels(), false);
    const card = index === undefined ? undefined : cards[index];
    if (card) {
      this.openStudySite(card.url ?? '', CAMPAIGN.POPULAR);
      this.reportChannelCard(ELEMENT.VANTRELS_CONTAINER_FIELD, card.channelId);
    }
    this.context.plugins.commonPlugin.handleChannelCardClick();
  };

  onRelatedChannelClick = (): void => {
    this.tiggerChannelCardElement(ELEMENT.RELATED_CARD_FIELD);
    const { channelId, getChannelData } = this.context.props.herobanner;
    const address = getChannelData(channelId)?.url ?? getChannelLink(channelId);
    if (address) this.openStudySite(address, CAMPAIGN.RELATED);
    this.context.plugins.commonPlugin.handleChannelCardClick();
  };

  /** The offer of the card itself: the language application, or the test preparation. */
  onHEIStartLearningClick = (): void => {
    const { startLearningCTAUrl } = this.getPromoCardData();
    if (startLearningCTAUrl) this.openOutside(startLearningCTAUrl);
  };

  /** The page waits in its field until the book is opened. */
  onGoToPageNoChange = (page: string): void => {
    this.goToPageNo = page.trim() || null;
  };

  /** The page at which the book was left is no wish to go anywhere. */
  onGoToPageInputBlur = (): void => {
    if (this.goToPageNo === this.context.props.herobanner.goToPage?.initialValue) this.goToPageNo = null;
  };

  getGoToPageNo(): string | null {
    return this.goToPageNo;
  }

  /** A study-video course that was taken without a book goes from the dashboard. */
  onRemoveCourse = async (): Promise<boolean> => {
    const { coursecollection, herobanner } = this.context.props;
    const removed = HeroTabs.activeCourseTab;
    this.handleIconsClick(BOOK_ACTION.REMOVE_FROM_COURSE);
    try {
      await coursecollection.removeChannel(this.context.userId, herobanner.channelId ?? '');
      // The user may have gone on to another tab meanwhile.
      if (HeroTabs.activeCourseTab === removed) eventBus.publish('SET_HERO_DASHBOARD_TOPIC');
      return true;
    } catch (error) {
      console.warn('A course was not removed:', error);
      this.context.say(NetworkUtils.isHostReachable() ? 'removeFailed' : 'needsConnection');
      return false;
    }
  };

  /** Reports the pieces that come into view. */
  initTracker = (): void => {
    const { flags } = this.context.state;
    pageContainerTracker(flags);
    dashboardPageContainerTracker(flags);
  };

  /** The same question sent twice reaches the study tool twice. */
  onAIChatbotSend = (text: string, isTyped = false): void => {
    const { commonPlugin, zorozuzuAIStudyToolPlugin: tool } = this.context.plugins;
    if (commonPlugin.isAHNewUi()) {
      const { AHAIStudyToolVariant: variant } = this.context.state.flags;
      const isVariant = (name: string) => localStringCompare(variant, name);
      tool?.handleClickChatGptEvent(isVariant('B') ? 'HOME2_TEXTINPUT' : 'HOME2_CARD');
      if (isVariant('B')) tool?.handleClickChatGptSendEvent(isTyped ? 'TYPE' : 'CLICK');
      if (isVariant('C')) this.onAIInputChange(null, true);
    }
    this.context.setState({ executeCommand: '', openAIStudy: true }, () =>
      this.context.setState({ executeCommand: text }),
    );
  };

  onAIInputChange = (text: string | null, _isSent = false): void => {
    this.context.setState({ executeCommand: text ?? '' });
  };

  fetchContents(): void {
    const { herobanner } = this.context.props;
    const { bannerType, channelId } = herobanner;
    if (herobanner.tableOfContents?.isTOCFetchFailed) herobanner.setTableOfContents({});
    if (bannerType !== BANNER_TYPE.CHANNEL) this.fetchAsset(this.findHeroBook());
    else if (channelId) eventBus.publish('CHANNEL_TOC_REQUESTED_TOPIC', { courseId: channelId });
  }

  fetchAsset(book?: ReturnType<HeroTabs['getHeroBook']>): void {
    if (!book) return;
    const isIntegrated = isIntegratedBMC(book.product_entitlements?.business_model_code);
    const id = isIntegrated ? book.bookId : book.product_id;
    if (id) void this.context.assets?.fetch(id, true);
  }

  /** Marks the piece that was pressed, for the reports of channels. */
  tiggerChannelCardElement(element: string): void {
    this.reportChannelCard(element, this.context.props.herobanner.channelId);
  }

  /** An address of the study-video site may be a path. */
  protected openStudySite(address: string, parameters: AddressQuery): void {
    const isWhole = isAbsoluteURL(address);
    const whole = isWhole ? address : `${env.STUDY_CHANNEL_URL}/${address.replace(/^\//, '')}`;
    this.openOutside(getUrlWithUTMParams(whole, parameters));
  }

  /** In the system's browser: this window has no way back. */
  protected openOutside(address: string): void {
    if (!NetworkUtils.isHostReachable()) this.context.plugins.commonPlugin.showOfflineMessage();
    else if (isSafeAddress(address)) window.open(address, '_blank', 'noopener');
  }

  private screenLabel(): string | null {
    return getCurrentScreenEventLabel(this.context.state.flags);
  }

  private reportChannelCard(place: string, channelId?: string | null): void {
    dispatchGaEvent(
      CONSTANTS.LIBRARY_CATEGORY,
      CONSTANTS.HOME_EVENT_NAME,
      CHANNEL_CARD_EVENTS.CHANNEL_CARD_ELEMENT_CLICK_EVENT_ACTION,
      CHANNEL_CARD_EVENTS.CHANNEL_CARD_ELEMENT_EVENT_LABEL,
      {
        is_ghost_account: isGhostAccount(),
        channel_id: channelId ?? null,
        container_value: this.screenLabel(),
        location_in_app: place,
      },
    );
  }

  private reportBookFeature(
    label: string,
    fields: Record<string, unknown> = {},
    action: string = BOOK_FEATURE_EVENTS.ELEMENT_CLICK,
  ): void {
    dispatchGaEvent(BOOK_FEATURE_EVENTS.CATEGORY, CONSTANTS.HOME_EVENT_NAME, action, label, {
      is_ghost_account: isGhostAccount(),
      location_in_app: COURSE_TAB,
      ...fields,
    });
  }
}

/** The entry of that id and all above it, from the top. */
function findChain(entries: readonly TocEntry[], id: string): TocEntry[] {
  for (const entry of entries) {
    if (entry.id === id) return [entry];
    const below = findChain(entry.children, id);
    if (below.length > 0) return [entry, ...below];
  }
  return [];
}
