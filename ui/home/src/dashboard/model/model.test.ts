import { expect, test } from 'vitest';

import { buildHeroConfig, type HeroFacts } from './heroConfig.ts';
import { orderPopularCards } from './popularOrder.ts';

const FACTS: HeroFacts = {
  isHighlighted: false,
  isPrimaryPromo: false,
  hasPopularSlider: true,
  hasExamPrep: true,
  isHEIUser: true,
  hasTestPrep: false,
  isSubscriber: true,
  isBundleUser: false,
  isDownloaded: false,
  isMostRelated: true,
  isOnCoursePlatform: true,
  hasSchoolInfo: false,
  hasGoToPage: false,
  showPopularVantrels: true,
  isScreenResBelow1024: false,
};

test.each([
  {
    banner: 'BOOK',
    facts: {},
    shows: 'heroContentCard popularChannelSlider promoCard subscriptionStatusCard',
  },
  {
    banner: 'BOOK',
    facts: { isScreenResBelow1024: true, isOnCoursePlatform: false, isSubscriber: false },
    shows: 'heroContentCard promoCard promotionalCard relatedChannelCard subscriptionStatusCard',
  },
  {
    banner: 'BOOK_WITH_CHANNEL',
    facts: { isHighlighted: true, hasPopularSlider: false, hasExamPrep: false },
    shows:
      'assets heroContentCard highlightPromoCard practiceAssets promotionalLinks subscriptionStatusCard toc',
  },
  { banner: 'MARKETING_TEMPLATE', facts: { isHEIUser: false }, shows: 'marketingCard popularVantrels' },
  { banner: 'OTHER', facts: {}, shows: '' },
])('$banner with $facts shows $shows', ({ banner, facts, shows }) => {
  const { componentsToRender } = buildHeroConfig(banner, { ...FACTS, ...facts });
  const shown = Object.entries(componentsToRender)
    .filter(([, isShown]) => isShown)
    .map(([name]) => name.replace(/^show(.)/, (_, letter: string) => letter.toLowerCase()));
  expect(shown.toSorted().join(' ')).toBe(shows);
});

test('a large promotion leads, and the channel’s own button steps back', () => {
  const config = buildHeroConfig('BOOK_WITH_CHANNEL', {
    ...FACTS,
    isHighlighted: true,
    isPrimaryPromo: true,
  });
  expect(config.highlightPromoCard.position).toBe('top');
  expect(config.heroHeader.isPrimaryCTA).toBe(false);
});

test.each([
  { type: 'related', order: '5 2 4 1 3', recommended: 3 },
  { type: 'EXACT', order: '1 2 3 4 5', recommended: 0 },
])('popular channels for a book of the type $type stand as $order', ({ type, order, recommended }) => {
  const cards = ['1', '2', '3', '4', '5'].map((channelId) => ({ type: 'channel', channelId, active: true }));
  const secondaryVantrels = [{ channel_id: '2' }, { channel_id: '4' }];
  const ordered = orderPopularCards(cards, { channelMappingType: type, channelId: '5', secondaryVantrels });
  expect(ordered.map(({ channelId }) => channelId).join(' ')).toBe(order);
  expect(ordered.filter((card) => card.recommended)).toHaveLength(recommended);
});
