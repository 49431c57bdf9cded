import { eventBus } from '@velmora/framework/bus';
import { constructPopularVantrelsData, getChannelMarketingCardData } from '@velmora/framework/channels';
import { env } from '@velmora/framework/environment';
import { HeroBanner, HeroDashboardController } from '@velmora/framework/home';
import { getSignedIn } from '@velmora/framework/storage';
import { getStore } from '@velmora/framework/stores';
import {
  type ChannelRecord,
  getBookPreference,
  getChannel,
  getChannelAccess,
  getCourseSettings,
  getPopularChannels,
  type StudyAsset,
  type StudyPreferences,
} from '@velmora/study/services';
import { type Instance, types } from 'mobx-state-tree';

import type { HeroConfig } from '../model/heroConfig.ts';
import type {
  GoToPage,
  HeroContentCard,
  HeroRecord,
  PlanStatus,
  PopularCard,
  TableOfContents,
} from '../model/heroRecord.ts';
import type { PromotionalLink } from '../view/heroProps.ts';
import { askPatiently } from './patience.ts';

const text = types.maybeNull(types.string);

/** What goes when another course comes to the head of the screen. */
const OF_ONE_COURSE = {
  bannerType: null,
  channelId: null,
  isDalvoEnabled: false,
  titleInfo: null,
  heroHeading: null,
  heroSubHeading: null,
  assets: [] as readonly StudyAsset[],
  subscriptionStatus: { title: '', listContent: [] } as PlanStatus,
  tableOfContents: null as TableOfContents | null,
  goToPage: null as GoToPage | null,
  heroContentCard: null as HeroContentCard | null,
  config: null as HeroConfig | null,
  isUserBookPreferenceFetched: false,
};

const token = () => getSignedIn().token ?? '';

/** The hero's store as the dashboard fills it. */
export const HomeHeroBanner = HeroBanner.named('HomeHeroBanner')
  .props({
    heroHeading: text,
    heroSubHeading: text,
    assets: types.frozen(OF_ONE_COURSE.assets),
    subscriptionStatus: types.frozen(OF_ONE_COURSE.subscriptionStatus),
    tableOfContents: types.frozen(OF_ONE_COURSE.tableOfContents),
    goToPage: types.frozen(OF_ONE_COURSE.goToPage),
    heroContentCard: types.frozen(OF_ONE_COURSE.heroContentCard),
    config: types.frozen(OF_ONE_COURSE.config),
    isUserBookPreferenceFetched: false,

    isVantrelsAccessFetched: false,
    popularVantrels: types.frozen<{ channelCards: readonly PopularCard[] }>({ channelCards: [] }),
    /** What is known of channels, by their ids. */
    channels: types.map(types.frozen<ChannelRecord>()),
    /** By course, what the user and the instructor have decided; absent while nobody was asked. */
    preferences: types.map(types.frozen<StudyPreferences>()),
    courseSettings: types.map(types.frozen<StudyPreferences>()),
  })
  .views((self) => ({
    getChannelData: (id?: string | null): ChannelRecord | undefined => self.channels.get(id ?? ''),
    getPopularVantrels: (): readonly PopularCard[] => self.popularVantrels.channelCards,
    /** The AI study tools are on unless the user or the instructor has switched them off. */
    getUserBookPreference(): StudyPreferences {
      const courseId = HeroDashboardController.activeCourseTab?.courseId ?? '';
      const choices = [self.preferences.get(courseId), self.courseSettings.get(courseId)];
      return { isAIStudyEnabled: choices.every((choice) => choice?.isAIStudyEnabled !== false) };
    },
  }))
  .views((self) => ({
    /** The channel's pages on the study-video site. */
    getPromotionalLinks(id?: string | null): PromotionalLink[] {
      const channel = self.getChannelData(id);
      if (!channel) return [];
      return [
        'LEARN',
        ...(channel.aiTutorUrl ? (['AI_TUTOR'] as const) : []),
        ...(channel.showExams ? (['EXAM_PREP'] as const) : []),
      ];
    },
    /** What those who lack the study videos would get with them. */
    getPromotionalCardData(): { title: string; description: string; image: string } {
      const [card] = getChannelMarketingCardData();
      return card!;
    },
  }))
  .actions((self) => ({
    /** The popular channels and the user's access stay: they are known before the course changes. */
    reset(): void {
      Object.assign(self, OF_ONE_COURSE);
    },
    /** `fetchesChannel`: what the channel has for the book's chapter is wanted, too. */
    setHeroBanner(record: Partial<HeroRecord> & { config?: HeroConfig }, fetchesChannel = false): void {
      for (const name of Object.keys(OF_ONE_COURSE) as (keyof typeof OF_ONE_COURSE)[]) {
        const value = (record as Partial<typeof OF_ONE_COURSE>)[name];
        if (value !== undefined) Object.assign(self, { [name]: value });
      }
      if (fetchesChannel) eventBus.publish('HERO_CHANNEL_ASSETS_TOPIC');
    },
    setIsVantrelsAccessFetched(isFetched: boolean): void {
      self.isVantrelsAccessFetched = isFetched;
    },
    /** Lays what is new over what is known. A failure stands alone until other contents come. */
    setTableOfContents(contents: TableOfContents): void {
      const { isTOCFetchFailed: _, ...known } = self.tableOfContents ?? {};
      self.tableOfContents = contents.isTOCFetchFailed ? contents : { ...known, ...contents };
    },
    setSubscriptionStatus(status: PlanStatus): void {
      self.subscriptionStatus = status;
    },
    setPopularVantrels(channelCards: readonly PopularCard[]): void {
      self.popularVantrels = { channelCards };
    },
    setAssets(assets: readonly StudyAsset[]): void {
      self.assets = assets;
    },
    resetAssets(): void {
      self.assets = [];
    },
    setChannel(channel: ChannelRecord): void {
      self.channels.set(channel.channelId, channel);
    },
    setBookPreference(courseId: string, preference: StudyPreferences | undefined): void {
      if (preference) self.preferences.set(courseId, preference);
      if (courseId === (HeroDashboardController.activeCourseTab?.courseId ?? '')) {
        self.isUserBookPreferenceFetched = true;
      }
    },
    setCourseSettings(courseId: string, settings: StudyPreferences): void {
      self.courseSettings.set(courseId, settings);
    },
  }))
  .actions((self) => ({
    async fetchStudentCourseSettings(): Promise<void> {
      const { courseId } = HeroDashboardController.activeCourseTab ?? {};
      if (!courseId || self.courseSettings.has(courseId)) return;
      await askPatiently(
        () => getCourseSettings(env.ENVIRONMENT, token(), courseId),
        (settings) => settings && self.setCourseSettings(courseId, settings),
      );
    },
    async fetchUserBookPreference(): Promise<void> {
      const courseId = HeroDashboardController.activeCourseTab?.courseId ?? '';
      if (!courseId || self.preferences.has(courseId)) {
        self.setBookPreference(courseId, self.preferences.get(courseId));
        return;
      }
      await askPatiently(
        () => getBookPreference(env.ENVIRONMENT, token(), courseId),
        (preference) => self.setBookPreference(courseId, preference),
      );
    },
    async fetchChannelDetails(): Promise<void> {
      const id = self.channelId ?? HeroDashboardController.activeCourseTab?.channelId;
      if (!id || self.channels.has(id)) return;
      await askPatiently(
        () => getChannel(env.ENVIRONMENT, token(), id),
        (channel) => channel && self.setChannel(channel),
      );
    },
    /** Whether the user may use the study videos of the active tab's book; a book by itself has them or not. */
    async fetchActiveBookVantrelsAccess(onComplete: () => void): Promise<void> {
      const { productId, courseId } = HeroDashboardController.activeCourseTab ?? {};
      const isOpen = () => {
        const tab = HeroDashboardController.activeCourseTab;
        return tab?.productId === productId && tab?.courseId === courseId;
      };
      const books = getStore('bookshelves');
      const book = books
        ?.getAllBooks()
        .find((one) => one.product_id === productId && one.course_id === courseId);
      const isSettled = !book?.channel_id || books?.isVantrelsAccessKnown(book);
      if (isSettled || !productId || !courseId) {
        onComplete();
        return;
      }
      // The hero of another book must not stand in for this one.
      const { product_id: shownProduct, course_id: shownCourse } = self.titleInfo ?? {};
      if (shownProduct !== productId || shownCourse !== courseId) self.setIsVantrelsAccessFetched(false);
      await askPatiently(
        () => getChannelAccess(env.ENVIRONMENT, token(), { productId, courseId }),
        (access) => {
          if (typeof access?.hasAccess === 'boolean') books?.setVantrelsAccess(book, access.hasAccess);
          // The user may have gone on to another tab, whose hero is there.
          if (isOpen()) onComplete();
          else self.setIsVantrelsAccessFetched(true);
        },
      );
    },
    async fetchPopularVantrels(onComplete: () => void): Promise<void> {
      await askPatiently(
        () => getPopularChannels(env.ENVIRONMENT, token()),
        (channels) => {
          if (!channels) return;
          self.setPopularVantrels(constructPopularVantrelsData(channels));
          onComplete();
        },
      );
    },
  }));

export type HomeHeroBannerStore = Instance<typeof HomeHeroBanner>;

declare global {
  interface BusTopics {
    HERO_CHANNEL_ASSETS_TOPIC: [];
  }
}
