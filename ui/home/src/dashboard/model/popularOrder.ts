import { CONSTANTS } from '@velmora/framework/constants';
import type { ActiveCourseTab } from '@velmora/framework/home';
import { localStringCompare } from '@velmora/framework/values';

import type { PopularCard } from './heroRecord.ts';

/** Channels that are related to the tab's book come first, the closest one ahead; the others keep their order. */
export function orderPopularCards(cards: readonly PopularCard[], tab: ActiveCourseTab | null): PopularCard[] {
  const { channelMappingType, channelId, secondaryVantrels } = tab ?? {};
  const isRelated = localStringCompare(channelMappingType, CONSTANTS.CHANNEL_MAPPING_TYPE.RELATED);
  const order = isRelated
    ? [channelId, ...(secondaryVantrels ?? []).map(({ channel_id }) => channel_id)]
    : [];
  const ranked = cards.map((card) => {
    const rank = order.indexOf(card.channelId);
    return { ...card, recommended: rank >= 0, rank };
  });
  return [
    ...ranked.filter(({ recommended }) => recommended).toSorted((a, b) => a.rank - b.rank),
    ...ranked.filter(({ recommended }) => !recommended),
  ];
}
