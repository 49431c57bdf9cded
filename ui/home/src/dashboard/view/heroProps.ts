import type { BookDownload, CourseEntry } from '@velmora/pipeline/downloads';
import type { StudyAsset } from '@velmora/study/services';
import type { ReactNode } from 'react';

import type { BookAction } from '../model/hero.table.ts';
import type { HeroConfig } from '../model/heroConfig.ts';
import type {
  GoToPage,
  HeroContentCard,
  HeroTitleInfo,
  PlanItem,
  PromoCard,
  RelatedChannelCard,
  TableOfContents,
} from '../model/heroRecord.ts';

/** The hero's book and what can be done with it now. */
export interface ShownBook {
  entry: CourseEntry;
  download: BookDownload | undefined;
  isOnline: boolean;
}

export interface HeroHeader {
  /** Whose films and questions stand beside the contents. */
  channel: string | null;
  /** By which the study-video service knows it. */
  channelId: string | null;
  description: string | null;
  isSubscribed: boolean;
}

/** What the hero shows. All texts are those that stand on the screen. */
export interface HeroData {
  heroHeading?: string | null;
  heroSubHeading?: string | null;
  heroHeader: HeroHeader;
  heroContentCard:
    | (HeroContentCard & { titleInfo: HeroTitleInfo | null; goToPage: GoToPage | null; book?: ShownBook })
    | null;
  tableOfContents: TableOfContents | null;
  assets: readonly StudyAsset[];
  /** Why there are none, once that is known. */
  missingAssets?: 'noAssets' | 'assetsFailed';
  subscriptionStatus: { title: string; listContent: readonly PlanItem[] };
  promoCard: PromoCard | null;
  highlightPromoCard: PromoCard | null;
  relatedChannelCard: RelatedChannelCard | null;
  /** What those who lack the study videos would get. */
  promotionalCard: { title: string; description: string; image: string } | null;
  /** Pages of the channel, where there are several. */
  promotionalLinks: readonly PromotionalLink[] | null;
  marketingCard: readonly { image: string; title: string; description: string }[];
}

export type PromotionalLink = 'LEARN' | 'AI_TUTOR' | 'EXAM_PREP';

export interface HeroCallbacks {
  onHeroHeaderCTAClick: () => void;
  handleTocClick: () => void;
  handleChapterIdChange: (id: string) => void;
  /** The films and questions are wanted again after a failure. */
  onAssetsRetry: () => void;
  onAssetCardClick: (asset: StudyAsset, card: { url?: string }) => void;
  handleCtaClick: () => void;
  handleIconsClick: (kind: BookAction) => void;
  onGoToPageNoChange: (page: string) => void;
  onGoToPageInputBlur: () => void;
  onSubStatusCardLinksClick: (id: string) => void;
  onHEIStartLearningClick: () => void;
  onHighlightPromoClick: (address?: string) => void;
  onRelatedChannelClick: () => void;
  onPromotionalCardCTAClick: () => void;
  onPromotionalLinksClick: (kind: PromotionalLink) => void;
  /** Tells whether the course has gone. */
  onRemoveCourse: () => Promise<boolean>;
}

export interface HeroDashboardProps extends HeroCallbacks {
  className?: string;
  config: HeroConfig;
  bannerType: string;
  data: HeroData;
  components: { ExamPrepComponent?: ReactNode };
  onInit?: () => void;
}
