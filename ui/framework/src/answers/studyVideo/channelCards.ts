import { CONSTANTS } from '../../platform/constants/constants.ts';
import { env } from '../../platform/environment/env.ts';
import { getPageMessage } from '../../texts/pageMessage.ts';

/** Something of a channel that a card can open, by its path under the study-video service. */
interface ChannelEntry {
  url?: string;
}

/** What the hero shows of a study-video channel. */
export interface ChannelData {
  recommendedAssets?: readonly ChannelEntry[] | null;
  popularTopics?: readonly ChannelEntry[] | null;
  startWithTopics?: readonly ChannelEntry[] | null;
  jumpBackIn?: readonly ChannelEntry[] | null;
  recommendedNext?: readonly ChannelEntry[] | null;
}

export interface ChannelCardConfig {
  cards?: readonly { callForAction?: { type?: string; cardIndex?: number } }[];
}

/** A popular channel as the service describes it. */
export interface PopularChannel {
  type?: string;
  details?: {
    title?: string;
    thumbnail?: string;
    courseId?: string;
    channelId?: string;
    url?: string;
    learnUrl?: string | null;
    showExams?: boolean;
    aiTutorUrl?: string | null;
    exploreUrl?: string | null;
    group?: string | null;
  };
}

/** The address that the first card of the configuration opens. */
export function getChannelLearnUrl(
  channel: ChannelData | null | undefined,
  config: ChannelCardConfig | null | undefined,
  fallback: { learnUrl?: string | null; url?: string } = {},
  limit = 4,
): string | undefined {
  const { type, cardIndex = -1 } = config?.cards?.[0]?.callForAction ?? {};
  const entry = getEntries(channel ?? {}, type, limit)?.[cardIndex];
  return entry ? `${env.STUDY_CHANNEL_URL}${entry.url ?? ''}` : fallback.learnUrl || fallback.url;
}

export function constructPopularVantrelsData(channels?: readonly PopularChannel[] | null) {
  return (channels ?? []).map(({ type = '', details = {} }) => ({
    type,
    title: details.title,
    thumbnailUrl: details.thumbnail,
    channelId: details.courseId || details.channelId,
    url: details.url,
    active: true,
    learnUrl: details.learnUrl ?? null,
    showExams: details.showExams ?? false,
    aiTutorUrl: details.aiTutorUrl ?? null,
    exploreUrl: details.exploreUrl ?? null,
    group: details.group ?? null,
  }));
}

/** The cards of a hero that has no channel to show. */
export function getChannelMarketingCardData() {
  const [videos, practice, exams] = CONSTANTS.MARKETING_CARD_IMAGES;
  const { NORMAL, EXTENDED } = CONSTANTS.MARKETING_IMAGE_SIZE;
  return [
    {
      image: videos,
      title: getPageMessage('hero.marketingcard1.copy.title'),
      description: getPageMessage('hero.marketingcard1.copy.description'),
      imageSize: NORMAL,
    },
    {
      image: practice,
      title: getPageMessage('hero.marketingcard2.copy.title'),
      description: getPageMessage('hero.marketingcard2.copy.description'),
      imageSize: EXTENDED,
    },
    {
      image: exams,
      title: getPageMessage('hero.marketingcard3.copy.title'),
      description: getPageMessage('hero.marketingcard3.copy.description'),
      imageSize: EXTENDED,
    },
  ];
}

/** The texts of the dialog that leads to the mobile application. */
export function getModalProps() {
  return {
    title: getPageMessage('header.continueInTheApp'),
    header: getPageMessage('header.continueInTheApp'),
    subHeader: getPageMessage('header.qrCode.subHeaderTxt'),
    ignoreAppQrCode: getPageMessage('header.qrCode.dontHaveApp'),
    footer: getPageMessage('header.qrCode.footerTxt'),
    close: getPageMessage('onboard.close'),
  };
}

function getEntries(channel: ChannelData, type: string | undefined, limit: number) {
  const TYPE = CONSTANTS.CALL_FOR_ACTION_TYPE;
  switch (type) {
    case TYPE.RECOMMENDED_ASSETS:
      return channel.recommendedAssets;
    case TYPE.POPULAR_TOPICS:
      return channel.popularTopics;
    case TYPE.START_WITH_TOPICS:
      return channel.startWithTopics;
    case TYPE.JUMPBACK_IN_AND_RECOMMENDED_NEXT:
      return [...(channel.jumpBackIn ?? []), ...(channel.recommendedNext ?? [])].slice(0, limit);
    default:
      return undefined;
  }
}
