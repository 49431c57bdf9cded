import type { ChannelTopic } from '@velmora/study/services';

/** An entry of the hero's contents. Of a book, the id also holds the place: entries of one book can share an id. */
export interface TocEntry {
  id: string;
  title?: string;
  children: TocEntry[];
  /** Path of a channel's topic on the study-video site; chapters of books have none. */
  url?: ChannelTopic['url'];
}

export interface TableOfContents {
  data?: TocEntry;
  chapterId?: string | null;
  chapterTitle?: string | null;
  initialChapterId?: string;
  parentChapterTitle?: string | null;
  /** The contents are those of a channel. */
  isVariant2?: boolean;
  isTOCFetchFailed?: boolean;
}

export interface HeroTitleInfo {
  author?: string;
  bookTitle?: string;
  courseName?: string;
  coverImageUrl?: string;
  isbn?: string;
  productModelName?: string;
  book_id?: string | null;
  product_id?: string | null;
  course_id?: string | null;
  notificationsData?: unknown;
  showRemoveEntitlement?: boolean;
}

export interface GoToPage {
  placeholder: string;
  label: string;
  value?: string | null;
  initialValue?: string | null;
  maxLength: number;
}

export interface CallForAction {
  text: string;
  ariaLabel: string;
  isPrimary: boolean;
}

export interface HeroContentCard {
  variant: string;
  heading: string;
  title?: string;
  thumbnailImage?: string;
  callForAction?: CallForAction;
  links?: BookLink[];
  fennicFeaturesCopy?: { title: string; description: string };
  myFennicbookLinkData?: { text: string; linkText: string };
  removeCourseDialogData?: {
    title: string;
    description: string;
    primaryCtaText: string;
    secondaryCtaText: string;
  };
}

/** A way into the book. */
export interface BookLink {
  id: string;
  text: string;
}

export interface PlanItem {
  id: string;
  text: string;
  checked: boolean;
  isClickable: boolean;
}

export interface PlanStatus {
  title: string;
  listContent: PlanItem[];
}

export interface PromoCard {
  title: string;
  subTitle?: string;
  description: string;
  btnText: string;
  imgSrc?: string;
  startLearningCTAUrl: string;
  tavolinMarketingList?: { name: string; place: string; imgSrc: string }[] | null;
  content?: { headerText: null; list: never[]; footerText: null; isTavolinIconDisable: boolean };
  badgeText?: string;
  isPrimaryCTA?: boolean;
  variant?: string | null;
  iconName?: string;
}

export interface RelatedChannelCard {
  title: string;
  thumbnailUrl?: string;
  channelTitle: string;
  badgeText: string;
}

/** What the hero shows of a course; goes into the `herobanner` store. */
export interface HeroRecord {
  heroHeading?: string | null;
  heroSubHeading?: string | null;
  channelId?: string | null;
  bannerType: string;
  isDalvoEnabled?: boolean;
  titleInfo?: HeroTitleInfo | null;
  heroContentCard?: HeroContentCard | null;
  tableOfContents?: TableOfContents | null;
  goToPage?: GoToPage | null;
}

/** A popular channel, with its place among those that suit the book: -1 for the others. */
export interface PopularCard {
  type: string;
  title?: string;
  thumbnailUrl?: string;
  channelId?: string;
  url?: string;
  active: boolean;
  learnUrl?: string | null;
  showExams?: boolean;
  aiTutorUrl?: string | null;
  exploreUrl?: string | null;
  group?: string | null;
  recommended?: boolean;
  rank?: number;
}
