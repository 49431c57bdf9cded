/*
 * Decides which course the head of the home page shows, builds its record in the herobanner store
 * and keeps it in step with events of the bus. A chosen tab comes in through setHeroDashboard,
 * while setActiveDashboard and setDesktopHeroDashboard go on with the former tab or the shelf;
 * these paths meet in buildHeroRecord, which reads the template of HeroTabs.activeCourseTab. That
 * tab must therefore be set before a record is built. Answers can arrive after the user has moved
 * on, so callbacks look up the current book or channel when they run. init subscribes to the bus,
 * and cleanup ends those subscriptions.
 */
import { getActiveBooks } from '@velmora/framework/books';
import { getArchivedOrUnArchivedBooks, getUniqueId, isOrvixSubscription } from '@velmora/framework/bookshelf';
import { eventBus } from '@velmora/framework/bus';
import { CONSTANTS } from '@velmora/framework/constants';
import { env } from '@velmora/framework/environment';
import type { ActiveCourseTab } from '@velmora/framework/home';
import { dispatchGaEvent, logUserTelemetryEvent, sendPageViewEvent } from '@velmora/framework/reports';
import { getStore } from '@velmora/framework/stores';
import { isEmpty } from '@velmora/framework/values';
import { NetworkUtils } from '@velmora/network';
import { getSnapshot } from 'mobx-state-tree';
import type { ReactNode } from 'react';

import { EXAM_PREP_CONTAINER, HERO_MAX_ASSETS, ORVIX_LOCATION } from '../model/hero.table.ts';
import type { PopularCard } from '../model/heroRecord.ts';
import { orderPopularCards } from '../model/popularOrder.ts';
import { VantrelsExamsWrapper } from '../pieces/VantrelsExamsWrapper.tsx';
import type { CourseTab } from '../stores/courseCollection.ts';
import { HeroActions } from './HeroActions.ts';
import { HeroTabs } from './HeroTabs.ts';
import { DalvoDashboard, HeroSection, PopularChannelSection } from './sections.tsx';

declare global {
  // Merged into the global list of topics, so that eventBus checks names and arguments. An empty
  // tuple means that the topic is published without arguments.
  interface BusTopics {
    /** The shelf is known: the hero shows the book that was read last. */
    SET_HERO_DASHBOARD_TOPIC: [];
    BOOKSHELF_AND_LOCATION_FETCHED_TOPIC: [];
  }
}

const { BANNER_TYPE } = CONSTANTS;

/** Drives the head of the home page: which course it shows, what it shows of it, and what its pieces do. */
export class HeroDashboardController extends HeroActions {
  /**
   * Unsubscribe functions of the latest init, shared by all instances. init replaces the list
   * instead of adding to it, so cleanup has to run before the next init, or the earlier
   * subscriptions can no longer be ended.
   */
  static eventBusCallbacks: (() => void)[] = [];

  /**
   * Only data counts. The record of a failure has none and gives false, while contents with an
   * empty list of children give true.
   */
  static isTocFetched(): boolean {
    const hero = getStore('herobanner') as { tableOfContents?: { data?: unknown } | null } | undefined;
    return Boolean(hero?.tableOfContents?.data);
  }

  /**
   * Without a reachable host nothing is sent, and nothing is kept here to be sent later.
   */
  static handleTelemetryPush(): void {
    if (!NetworkUtils.isHostReachable()) return;
    logUserTelemetryEvent();
    sendPageViewEvent();
  }

  /**
   * Book and course for which the class was last emptied; setResets compares against it.
   */
  lastResetCourseKey: string | undefined;

  /**
   * The exam handlers are arrow fields because they are passed on as props: they keep their this,
   * and they stay the same functions from one render to the next.
   */
  examContainerOnGoToVantrels = (): void => this.context.plugins.commonPlugin.handleChannelCardClick();
  examContainerOnComplete = (): void => this.context.setState({ hasExams: true });
  /**
   * Any state other than INIT_WITH_EXAMS sets false. Together with the null that setHeroDashboard
   * sets, hasExams has three values: not known yet, none, and some.
   */
  examContainerOnStateChange = (state: string): void =>
    this.context.setState({ hasExams: state === 'INIT_WITH_EXAMS' });

  init(): void {
    const { context } = this;
    // An event may name the book by any of three ids, so all are compared. Without a book in the
    // hero nothing matches.
    const isShown = (id: string) => {
      const book = this.findHeroBook();
      return book !== undefined && (book.id === id || book.product_id === id || book.bookId === id);
    };
    HeroDashboardController.eventBusCallbacks = [
      eventBus.on('SET_HERO_DASHBOARD_TOPIC', () => this.setDesktopHeroDashboard()),
      eventBus.on('ASSET_FETCHED_TOPIC', ({ isFromHero }) => {
        if (isFromHero) this.setTableOfContentData();
      }),
      // What was asked for a former tab, or for a class, says nothing of this one.
      eventBus.on('ASSET_FETCH_FAILED_TOPIC', ({ id, isFromHero }) => {
        // A failure is shown only if no contents stand yet; a late one must not replace contents
        // that the user can already see.
        const isMissing = isFromHero && isShown(id) && !HeroDashboardController.isTocFetched();
        if (isMissing) this.setTableOfContentError();
      }),
      eventBus.on('CHANNEL_TOC_FETCHED_TOPIC', (chapters) => {
        // courseId carries the id of a channel here. Chapters of a channel that was left meanwhile
        // are dropped.
        if (chapters.courseId === context.props.herobanner.channelId) this.setChannelTOCData(chapters);
      }),
      eventBus.on('CHANNEL_TOC_FAILED_TOPIC', (channel) => {
        const { bannerType, channelId } = context.props.herobanner;
        // An event without details is taken to concern the open channel; only one that names
        // another channel is ignored.
        const isOfOther = channel && channel.courseId !== channelId;
        if (bannerType === BANNER_TYPE.CHANNEL && !isOfOther) this.setTableOfContentError();
      }),
      eventBus.on('HERO_CHANNEL_ASSETS_TOPIC', () => this.fetchHeroMappedChannel()),
      eventBus.on('BOOK_ASSETS_TOPIC', () => this.getBookAssets()),
      eventBus.on('BOOKSHELF_AND_LOCATION_FETCHED_TOPIC', () => {
        context.setState({ isBookshelfAndLocationFetched: true });
        HeroDashboardController.handleTelemetryPush();
      }),
      eventBus.on('PRODUCT_TOKEN_TOPIC', ({ refetch = false } = {}) => {
        // With refetch the token is asked for again and the state stays as it is; only the topic
        // without refetch marks the token as fetched. The defaults let the topic be published
        // without an argument.
        if (refetch) void getStore('productToken')?.fetch(env.PRODUCT_TOKEN, refetch);
        else context.setState({ isProductTokenFetched: true });
      }),
      eventBus.on('USER_PROFILE_FETCHED_TOPIC', () => context.setState({ isUserProfileFetched: true })),
    ];
  }

  cleanup(): void {
    for (const unsubscribe of HeroDashboardController.eventBusCallbacks) unsubscribe?.();
  }

  /** A tab was chosen. */
  setHeroDashboard({
    fetchVantrels = false,
    courseList,
    isInitialLoad = false,
  }: {
    /**
     * Asks for the channel's data as well, which takes effect only if the banner turns out to be
     * BOOK_WITH_CHANNEL.
     */
    fetchVantrels?: boolean;
    courseList?: readonly CourseTab[];
    isInitialLoad?: boolean;
  }): void {
    // constructChannelTOC writes this field only when it finds the recent topic. Without the reset
    // a topic of the former channel could be marked in the contents of the new one.
    this.userChannelRecentTopic = {};
    this.isTocClicked = false;
    this.setActiveCourseTab(courseList);
    const { herobanner } = this.context.props;
    // The tab has to be set by now, since its template decides the record. The requests below are
    // not awaited, so the hero stands before their answers come.
    const { bannerType, isDalvoEnabled } = this.buildHeroRecord({}, fetchVantrels);
    void herobanner.fetchStudentCourseSettings();
    void herobanner.fetchChannelDetails();
    void herobanner.fetchUserBookPreference();
    this.isInitialLoad = isInitialLoad;
    // Null means not known yet, so that the answer for the former tab's exams doesn't count for
    // this one.
    this.context.setState({ hasExams: null });
    if (!isDalvoEnabled) this.context.plugins.commonPlugin.InitializePendo(true, {});
    this.tiggerABTestingEvent(bannerType, isInitialLoad);
  }

  /** Goes on with the tab of before, else with the book that was read last. */
  setActiveDashboard(flag = false): void {
    // Null and an empty tab are treated alike. setDesktopHeroDashboard leaves an empty tab when
    // there is no book, so a shelf that fills later is looked at again.
    const tab = HeroTabs.activeCourseTab;
    if (!tab || isEmpty(tab)) {
      this.setDesktopHeroDashboard(flag);
      return;
    }
    tab.isOrvixcourse = isOrvixSubscription(tab.courseId, tab.bmc);
    this.updateOrvixPopularVantrels(this.context.props.herobanner.popularVantrels, tab);
    this.setOrvixHeroDashboard(flag);
  }

  setDesktopHeroDashboard(flag = true): void {
    const active = getActiveBooks(this.listBooks());
    // Expired books are dropped first, then archived ones, and the first that remains wins, so the
    // order of listBooks decides. If none remains, the tab is empty and the hero ends as the
    // welcome.
    const [book] = getArchivedOrUnArchivedBooks(active).unArchivedBooks;
    const tab: ActiveCourseTab = book ? this.getBookData(book) : {};
    if (book) tab.isOrvixcourse = isOrvixSubscription(tab.courseId, tab.bmc);
    HeroTabs.activeCourseTab = tab;
    this.updateOrvixPopularVantrels(this.context.props.herobanner.popularVantrels, tab);
    this.setOrvixHeroDashboard(flag);
  }

  setOrvixHeroDashboard(_flag?: boolean): void {
    const { herobanner } = this.context.props;
    let built: ActiveCourseTab | undefined;
    // The callback can run more than once for one call, and built remembers what this call has
    // shown. If the hero was built as BOOK and the answer brings access, the template becomes
    // BOOK_WITH_CHANNEL and it is built again; if it is BOOK still, nothing happens and the user
    // keeps the place.
    void herobanner.fetchActiveBookVantrelsAccess(() => {
      const tab = this.getBookDataFromCollection(HeroTabs.activeCourseTab ?? {});
      // An answer that comes late, to a hero in use, builds it anew only when there is more to show.
      if (built && built.template === tab.template) return;
      built = tab;
      // Stored before the hero is built, because buildHeroRecord reads the template from there.
      HeroTabs.activeCourseTab = tab;
      this.initializeOrvixHeroDashboard();
      // Set after building, which begins with a reset of the store.
      herobanner.setIsVantrelsAccessFetched(true);
    });
  }

  /** The study videos of the open tab's book join it once it is known that the user may use them. */
  followAccess(): void {
    // The book is looked up inside the callback, so an answer for a former tab is measured against
    // the one open by then. An equal template means nothing new to show, and the hero is left
    // alone.
    void this.context.props.herobanner.fetchActiveBookVantrelsAccess(() => {
      const book = this.findHeroBook();
      if (book && this.getTemplate(book) !== HeroTabs.activeCourseTab?.template) this.setActiveDashboard();
    });
  }

  /** Asks for what the service could not tell of the open tab without a network. */
  catchUp(): void {
    const { herobanner } = this.context.props;
    this.followAccess();
    void herobanner.fetchStudentCourseSettings();
    void herobanner.fetchUserBookPreference();
    void herobanner.fetchChannelDetails();
    // Films and contents are asked for only where they are absent or failed, so that what is
    // already shown doesn't flicker or start over.
    if (herobanner.assets.length === 0) this.fetchHeroMappedChannel();
    if (herobanner.tableOfContents?.isTOCFetchFailed) this.fetchContents();
  }

  initializeOrvixHeroDashboard(): void {
    this.userChannelRecentTopic = {};
    const { herobanner } = this.context.props;
    const { isDalvoEnabled } = this.buildHeroRecord({ showPopularVantrels: false }, true);
    const { instructorDashboardUtils } = this.context.plugins;
    if (isDalvoEnabled) {
      // The class is emptied first; afterwards it would also wipe whatever handleOnHeroBannerSet
      // had put into the local state.
      this.setResets();
      instructorDashboardUtils.handleOnHeroBannerSet();
      this.fetchAsset(this.getHeroBook());
    } else if (this.showDalvoFennicContainer()) {
      instructorDashboardUtils.fetchInstructorData();
    }
    void herobanner.fetchStudentCourseSettings();
    void herobanner.fetchUserBookPreference();
    void herobanner.fetchChannelDetails();
  }

  /** Channels that suit the tab's book come first. */
  updateOrvixPopularVantrels(
    popular: { channelCards?: readonly PopularCard[] } | null | undefined,
    tab: ActiveCourseTab | null,
  ): void {
    // Without a list the cards are set to the order of an empty one, so the caller need not check
    // for null.
    this.context.props.herobanner.setPopularVantrels(orderPopularCards(popular?.channelCards ?? [], tab));
  }

  fetchHeroMappedChannel(): void {
    const { herobanner, channelRecommendationsByBook } = this.context.props;
    const isWanted = herobanner.config?.componentsToRender.showAssets;
    if (!isWanted || herobanner.bannerType !== BANNER_TYPE.BOOK_WITH_CHANNEL) return;
    const book = this.findHeroBook();
    const chapter = this.getChapterDetails();
    if (!book?.channel_id) return;
    // Films of the former chapter go at once instead of standing there until the new ones are
    // found.
    herobanner.resetAssets();
    void channelRecommendationsByBook.fetch({
      bookId: book.bookId,
      productId: String(book.product_id),
      channelId: book.channel_id,
      ...chapter,
      maxAssets: HERO_MAX_ASSETS,
    });
  }

  /** Takes over what was found for the hero's book. */
  getBookAssets(): void {
    const { herobanner, channelRecommendationsByBook } = this.context.props;
    const productId = this.findHeroBook()?.product_id;
    // Looked up under the product id as text, the same form in which fetchHeroMappedChannel asks.
    // An empty list is truthy and is taken over as a result; only a missing one leaves the hero
    // unchanged.
    const assets = productId && channelRecommendationsByBook.getAssets(String(productId));
    if (assets) herobanner.setAssets(assets);
  }

  /** The class of another course begins anew. */
  setResets(): void {
    const { bookId, course_id } = this.getHeroBook() ?? {};
    const key = getUniqueId(bookId, course_id);
    // The hero can be built twice for one course, first at once and again when access is known.
    // Without this check the second time would wipe a class that is already in use.
    if (key === this.lastResetCourseKey) return;
    this.lastResetCourseKey = key;
    const { instructorDashboardUtils } = this.context.plugins;
    instructorDashboardUtils.resetLocalState();
    instructorDashboardUtils.resetAssignmentFormStateForCourseSwitch();
    instructorDashboardUtils.assignmentsResetPending = true;
    this.context.setState({ showCheckbox: false, isAssignmentsFetched: false });
    getStore('assignment')?.resetAssignments();
    // Not every store has to be present, so those that are absent are passed over.
    const stores = this.context.classStores;
    stores.channelRemediationByBook?.reset();
    stores.studentsRoster?.resetStudentsRoster();
    stores.students?.resetStudents();
  }

  showDalvoFennicContainer(): boolean {
    return this.context.plugins.instructorDashboardUtils.showDalvoFennicContainer();
  }

  /** Spelt so by the home page. Experiments read the reports; no script of theirs is loaded. */
  tiggerABTestingEvent(bannerType: string | null | undefined, isInitialLoad: boolean): void {
    dispatchGaEvent('home_page', 'experiment', 'hero_shown', bannerType ?? null, {
      is_initial_load: isInitialLoad,
    });
  }

  renderHeroDashboard(isScreenResBelow1024 = false): ReactNode {
    return <HeroSection controller={this} isScreenResBelow1024={isScreenResBelow1024} />;
  }

  renderDalvoDashboard(showTabs = true): ReactNode {
    return <DalvoDashboard host={this.context} showTabs={showTabs} onInit={this.initTracker} />;
  }

  /** The exams of the hero's channel. In a course of the course platform they can be a classmate's. */
  renderExamPrepComponent(
    user: { id?: string } | undefined,
    channelId: string,
    courseId?: string | null,
    isOrvixcourse?: boolean,
    altCourseId?: string | null,
  ): ReactNode {
    const { commonPlugin } = this.context.plugins;
    // Both conditions must hold, or the list of courses stays empty. In it the flatMap drops
    // missing ids: 'c1' with null gives ['c1'], and two missing ids give [].
    const isOfCourse = this.location === ORVIX_LOCATION && isOrvixcourse;
    return (
      <VantrelsExamsWrapper
        userId={user?.id ?? ''}
        env={env.ENVIRONMENT}
        channelId={channelId}
        locale={getStore('language')?.language}
        onGoToVantrels={this.examContainerOnGoToVantrels}
        locationInApp={EXAM_PREP_CONTAINER}
        orvixCourseIds={isOfCourse ? [courseId, altCourseId].flatMap((id) => id || []) : []}
        examsPeriod={false}
        onOfflineAction={commonPlugin.showOfflineMessage}
        onComplete={this.examContainerOnComplete}
        onStateChange={this.examContainerOnStateChange}
      />
    );
  }

  renderPopularChannelSlider(isScreenResBelow1024 = false): ReactNode {
    return <PopularChannelSection controller={this} isScreenResBelow1024={isScreenResBelow1024} />;
  }

  private buildHeroRecord(options: { showPopularVantrels?: boolean }, fetchesChannel: boolean) {
    const { herobanner } = this.context.props;
    const template = HeroTabs.activeCourseTab?.template ?? BANNER_TYPE.MARKETING_TEMPLATE;
    // The reset comes before the snapshot, so that only what survives it is carried into the new
    // record.
    herobanner.reset();
    // A snapshot is a plain copy, detached from the live store. The old config is left out because
    // it is made anew for the template.
    const { config: _, ...copied } = getSnapshot(herobanner);
    const config = this.getConfig(template, { channelId: copied.channelId, ...options });
    // Later members win: what constructHeroData gives for this template overrides the values that
    // were copied.
    const record = { ...copied, config, ...this.constructHeroData(template, config) };
    herobanner.setHeroBanner(record, fetchesChannel && record.bannerType === BANNER_TYPE.BOOK_WITH_CHANNEL);
    // Contents that are known stand at once, and whoever has the keys in them keeps the place.
    this.setTableOfContentData();
    // The plain record goes back to the callers, which read bannerType and isDalvoEnabled from it.
    return record;
  }
}
