import type { ComponentStates } from '@velmora/framework/components';
import type { CourseEntry } from '@velmora/pipeline/downloads';

import { sampleBook } from '../../shelf/sampleShelf.ts';
import { HeroRoom } from '../heroRoom.tsx';
import { buildHeroConfig, type HeroFacts } from '../model/heroConfig.ts';
import { HeroDashboard } from './HeroDashboard.tsx';
import type { HeroData } from './heroProps.ts';

const nothing = () => {};

const callbacks = {
  onHeroHeaderCTAClick: nothing,
  handleTocClick: nothing,
  handleChapterIdChange: nothing,
  onAssetsRetry: nothing,
  onAssetCardClick: nothing,
  handleCtaClick: nothing,
  handleIconsClick: nothing,
  onGoToPageNoChange: nothing,
  onGoToPageInputBlur: nothing,
  onSubStatusCardLinksClick: nothing,
  onHEIStartLearningClick: nothing,
  onHighlightPromoClick: nothing,
  onRelatedChannelClick: nothing,
  onPromotionalCardCTAClick: nothing,
  onPromotionalLinksClick: nothing,
  onRemoveCourse: () => Promise.resolve(true),
};

const FACTS: HeroFacts = {
  isHighlighted: false,
  isPrimaryPromo: false,
  hasPopularSlider: false,
  hasExamPrep: false,
  isHEIUser: true,
  hasTestPrep: false,
  isSubscriber: true,
  isBundleUser: false,
  isDownloaded: true,
  isMostRelated: false,
  isOnCoursePlatform: false,
  hasSchoolInfo: false,
  hasGoToPage: true,
  showPopularVantrels: false,
  isScreenResBelow1024: false,
};

const entry: CourseEntry = sampleBook({ id: '9', title: 'Waves and Sound: A First Course' });

const chapters = ['Waves', 'Sound', 'Making music'].map((title, chapter) => ({
  id: `c${chapter}`,
  title,
  children: ['What it is', 'How it is measured'].map((name, place) => ({
    id: `c${chapter}.${place}`,
    title: name,
    children: [],
  })),
}));

const PROMO = {
  title: 'Learn a language',
  subTitle: 'with short lessons',
  description: '',
  btnText: 'Start learning',
  startLearningCTAUrl: '/offer',
};

const AWARDS = ['Best app', 'App of the year', 'Editors’ choice'].map((name) => ({
  name,
  place: 'Readers of the app store',
  imgSrc: '/none.svg',
}));

const DATA: HeroData = {
  heroHeading: 'Go on with Physics 110: Waves and Sound',
  heroHeader: {
    channel: 'Physics',
    channelId: 'physics',
    description: 'They follow your book',
    isSubscribed: true,
  },
  heroContentCard: {
    variant: 'hero',
    heading: 'Your eTextbook',
    title: entry.title,
    callForAction: { text: 'Open channel', ariaLabel: 'Open channel', isPrimary: true },
    titleInfo: { author: entry.author },
    goToPage: { placeholder: '', label: 'Go to page', initialValue: '12', maxLength: 8 },
    book: { entry, download: { id: '9', stage: 'ready' }, isOnline: true },
  },
  tableOfContents: { data: { id: '', children: chapters }, chapterId: 'c1.0' },
  assets: [
    {
      id: 'a',
      type: 'video-stream',
      params: { title: 'Waves of pressure', thumbUrl: '/none.svg', duration: '4:35' },
    },
    { id: 'b', type: 'multiple-choice', params: { title: 'High and low' } },
  ],
  subscriptionStatus: {
    title: 'Your plan',
    listContent: [
      { id: 'FENNICBOOK', text: 'eTextbook', checked: true, isClickable: false },
      { id: 'STUDY_EXAM_PREP', text: 'Study and exam prep', checked: false, isClickable: true },
    ],
  },
  promoCard: PROMO,
  highlightPromoCard: { ...PROMO, title: 'Ask the AI tutor', subTitle: '', btnText: 'Ask a question' },
  relatedChannelCard: {
    title: 'Study videos that go with it',
    channelTitle: 'Biology',
    badgeText: 'Related',
  },
  promotionalCard: null,
  promotionalLinks: ['LEARN', 'AI_TUTOR'],
  marketingCard: ['Videos that explain', 'Practice that sticks', 'Ready for the exam'].map((title) => ({
    image: '/none.svg',
    title,
    description: 'Short videos take you through the hard parts of your course.',
  })),
};

const draw = (bannerType: string, facts: Partial<HeroFacts> = {}, data: Partial<HeroData> = {}) => (
  <HeroRoom hasTabs={false} isWelcome={bannerType === 'MARKETING_TEMPLATE'}>
    <HeroDashboard
      {...callbacks}
      bannerType={bannerType}
      config={buildHeroConfig(bannerType, { ...FACTS, ...facts })}
      data={{ ...DATA, ...data }}
      components={{ ExamPrepComponent: <p>No exams yet</p> }}
    />
  </HeroRoom>
);

export const componentStates: ComponentStates = {
  component: 'HeroDashboard',
  states: {
    'a book with its channel': () => draw('BOOK_WITH_CHANNEL', { isHighlighted: true }),
    'a book whose channel has exams': () => draw('BOOK_WITH_CHANNEL', { hasExamPrep: true }),
    'a book whose films are missing': () =>
      draw('BOOK_WITH_CHANNEL', { hasExamPrep: true }, { assets: [], missingAssets: 'assetsFailed' }),
    'a book by itself': () => draw('BOOK'),
    'a book with a related channel': () => draw('BOOK', { isMostRelated: true }),
    'a book for a plan without videos': () =>
      draw(
        'BOOK',
        { isSubscriber: false },
        {
          promotionalCard: {
            title: 'Videos that explain',
            description: 'Short videos take you through the hard parts of your course.',
            image: '/none.svg',
          },
        },
      ),
    'a book without contents': () => draw('BOOK', {}, { tableOfContents: { isTOCFetchFailed: true } }),
    'a book whose contents are on their way': () => draw('BOOK', {}, { tableOfContents: null }),
    'a channel': () =>
      draw('CHANNEL', {}, { tableOfContents: { data: { id: '', children: chapters }, isVariant2: true } }),
    'a channel with exams': () => draw('CHANNEL', { hasExamPrep: true }),
    'no book yet': () => draw('MARKETING_TEMPLATE', { isHEIUser: false }),
    'no book yet from the college': () =>
      draw('MARKETING_TEMPLATE', {}, { promoCard: { ...PROMO, tavolinMarketingList: AWARDS } }),
  },
};
