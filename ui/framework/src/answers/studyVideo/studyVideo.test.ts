import { types } from 'mobx-state-tree';
import { afterEach, beforeAll, describe, expect, test, vi } from 'vitest';

import { loadSampleEnvironment } from '../../../../../tests/support/sampleEnvironment.ts';
import { storeRegistry } from '../../platform/stores/pageStores.ts';
import { CommonUtils } from '../commonUtils.ts';

beforeAll(async () => {
  vi.stubGlobal('location', { hostname: '' });
  await loadSampleEnvironment();
  const Languages = types.model().views(() => ({ getMessage: (id: string) => `<${id}>` }));
  storeRegistry.register({ name: 'languages', spec: Languages, initialState: {} });
  return () => vi.unstubAllGlobals();
});

describe('the address of a card', () => {
  const entries = (name: string, count: number) =>
    Array.from({ length: count }, (_, index) => ({ url: `/${name}/${index}` }));
  const channel = { popularTopics: entries('topic', 2), jumpBackIn: entries('back', 5) };
  const both = { jumpBackIn: entries('back', 1), recommendedNext: entries('next', 2) };
  const base = 'http://service.example/store/channels';
  const joined = 'JUMPBACK_IN_AND_RECOMMENDED_NEXT';
  test.each([
    { type: 'POPULAR_TOPICS', index: 1, data: channel, address: `${base}/topic/1` },
    { type: 'POPULAR_TOPICS', index: 2, data: channel, address: '/learn' },
    { type: 'RECOMMENDED_ASSETS', index: 0, data: channel, address: '/learn' },
    { type: joined, index: 3, data: channel, address: `${base}/back/3` },
    { type: joined, index: 4, data: channel, address: '/learn' },
    { type: joined, index: 2, data: both, address: `${base}/next/1` },
    { type: 'OTHER', index: 0, data: channel, address: '/learn' },
  ])('$type $index is $address', ({ type, index, data, address }) => {
    const config = { cards: [{ callForAction: { type, cardIndex: index } }] };
    expect(CommonUtils.getChannelLearnUrl(data, config, { learnUrl: '/learn', url: '/home' })).toBe(address);
  });

  test('is that of the channel without a card', () => {
    expect(CommonUtils.getChannelLearnUrl(null, { cards: [] }, { learnUrl: null, url: '/home' })).toBe(
      '/home',
    );
  });
});

test('shapes popular channels', () => {
  const details = {
    title: 'Physics',
    thumbnail: 't.png',
    channelId: 'ch1',
    url: '/physics',
    showExams: true,
  };
  expect(CommonUtils.constructPopularVantrelsData([{ type: 'channel', details }])).toEqual([
    {
      type: 'channel',
      title: 'Physics',
      thumbnailUrl: 't.png',
      channelId: 'ch1',
      url: '/physics',
      active: true,
      learnUrl: null,
      showExams: true,
      aiTutorUrl: null,
      exploreUrl: null,
      group: null,
    },
  ]);
  expect(CommonUtils.constructPopularVantrelsData(null)).toEqual([]);
});

describe('an asset', () => {
  const question = { params: '{"rtext":"Why?"}' };

  test('goes by its question when it has one', () => {
    const asset = { type: 'simple-questions', vantrelsUrl: '/q', params: { title: 'Waves', question } };
    expect(CommonUtils.constructAssetData(asset)).toEqual({
      assetContentType: null,
      assetDuration: null,
      assetTitle: 'Why?',
      assetType: 'simple-questions',
      chapterTitle: null,
      thumbUrl: null,
      topicTitle: null,
      url: '/q',
      completed: false,
    });
    expect(CommonUtils.constructAssetData({ params: { title: 'Waves' } })).toMatchObject({
      assetTitle: 'Waves',
    });
    expect(CommonUtils.constructPracticeAssets([asset])).toEqual([
      { type: '<hero.practice.title>', question: 'Why?', cardProps: { url: '/q' } },
    ]);
  });

  afterEach(() => vi.unstubAllGlobals());

  test.each([
    {
      name: 'a long video of an example',
      asset: {
        type: 'VIDEO-STREAM',
        content_type: 'Example',
        params: { title: 'Waves', duration: '01:02:03' },
      },
      card: {
        description: '1:02:03 h',
        thumbnailUrl: '',
        section: 'Example',
        sectionColor: 'var(--velmora-palette-error-main)',
        title: 'Waves',
        isVideo: true,
      },
    },
    {
      name: 'a short video',
      asset: { type: 'video-stream', params: { duration: '05:30', thumbUrl: 't.png' } },
      card: {
        description: '5:30 min',
        thumbnailUrl: 't.png',
        sectionColor: 'var(--velmora-palette-info-main)',
        icon: 'play',
      },
    },
    {
      name: 'a concept',
      asset: { type: 'concept', params: { duration: '05:30' } },
      card: {
        description: undefined,
        thumbnailUrl: 'C:/app/images/concept.svg',
        sectionColor: 'var(--velmora-palette-warning-main)',
        isVideo: false,
      },
    },
    {
      name: 'a practice problem',
      asset: { type: 'Multiple-Choice', locationData: { chapterTitle: 'Light', topicTitle: 'Lenses' } },
      card: {
        subTitle: 'Light • Lenses',
        description: 'Multiple choice',
        thumbnailUrl: 'C:/app/images/practice.svg',
        section: '<hero.practiceProblem>',
        icon: null,
        title: 'Lenses',
      },
    },
  ])('makes the card of $name', ({ asset, card }) => {
    vi.stubGlobal('window', { imagePath: 'C:\\app\\images\\' });
    const data = CommonUtils.constructAssetData(asset);
    expect(CommonUtils.getRecommendedAssetsData(data)).toMatchObject(card);
  });

  test('makes no card when there is none', () => {
    expect(CommonUtils.getRecommendedAssetsData()).toEqual({});
  });
});

describe('the AI study tools', () => {
  const flags = {
    enableNewMathConfig: true,
    AIEnableDynamicSummary: true,
    AIEnableDynamicQuiz: true,
    quizQuestionLimit: 5,
    agenticGraphConfig: 'plain',
    agenticGraphConfigForDynamicSummary: 'summary',
    processMarkDownFirst: { titles: [{ bookId: 'b1', productId: 'p9' }] },
  };
  const book = { isAITutorSupported: 'On', isDynamicSummarySupported: true };
  test.each([
    { isAITutorEnabled: true, summary: true, quiz: false, math: true, graph: 'summary' },
    { isAITutorEnabled: false, summary: false, quiz: false, math: false, graph: 'plain' },
    { isAITutorEnabled: undefined, summary: undefined, quiz: undefined, math: undefined, graph: 'plain' },
  ])('with the tutor $isAITutorEnabled', ({ isAITutorEnabled, summary, quiz, math, graph }) => {
    const context = { isAITutorEnabled, bookId: 'b1', productId: 'p1' };
    const config = CommonUtils.commonAIConfig(flags, book, context);
    expect(config).toMatchObject({
      AIEnableDynamicSummary: summary,
      AIEnableDynamicQuiz: quiz,
      enableNewMathConfig: math,
      agenticGraphConfig: graph,
      processMarkDownFirst: true,
      quizQuestionLimit: 5,
    });
    expect(config).not.toHaveProperty('agenticGraphConfigForDynamicSummary');
  });

  const ids = { bookId: 'b1', productId: 'p1' };
  test.each([
    { config: { titles: [], exclude: true }, isIn: true },
    { config: { titles: [{ bookId: 'b2', productId: 'p1' }] }, isIn: true },
    { config: { titles: [{ bookId: 'b2', productId: 'p1' }], exclude: true }, isIn: false },
    { config: { titles: [{ bookId: 'b2' }] }, isIn: false },
    { config: undefined, isIn: false },
  ])('$config holds the title: $isIn', ({ config, isIn }) => {
    expect(CommonUtils.isTitleInObjectList(config, ids)).toBe(isIn);
  });
});

test('configures the product search', () => {
  expect(CommonUtils.algoliaConfig()).toMatchObject({
    productIndex: 'live-pellum-product-index',
    algoliaUrl: 'http://service.example/store',
    helpCenter: 'http://service.example/support',
    searchBarUtmParams: expect.stringContaining('utm_campaign=search') as string,
  });
});

test('words the marketing cards and the application dialog', () => {
  expect(CommonUtils.getChannelMarketingCardData()[1]).toEqual({
    image: '/images/marketing-practice.svg',
    title: '<hero.marketingcard2.copy.title>',
    description: '<hero.marketingcard2.copy.description>',
    imageSize: 'extended',
  });
  expect(CommonUtils.getModalProps()).toEqual({
    title: '<header.continueInTheApp>',
    header: '<header.continueInTheApp>',
    subHeader: '<header.qrCode.subHeaderTxt>',
    ignoreAppQrCode: '<header.qrCode.dontHaveApp>',
    footer: '<header.qrCode.footerTxt>',
    close: '<onboard.close>',
  });
});
