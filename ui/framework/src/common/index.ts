export type { AssignmentProgress, TooltipSegment } from './assignments/progress.ts';
export type { ScreenOptions } from './analytics/screenLabels.ts';
export { installDownloadLookup } from './books/bookQuestions.ts';
export type { ShelfBook, ShelfEntitlements } from './books/shelfBook.ts';
export type { CourseGroup, CourseGroupEntry, ListedCourse } from './bookshelf/courseGroups.ts';
export type { Hotspot } from './bookshelf/hotspots.ts';
export { CommonUtils } from './commonUtils.ts';
export { CONSTANTS } from './constants/constants.ts';
export type {
  ListedProduct,
  ServiceDirectory,
  ServiceDirectoryDetails,
} from './dataFormatter/bookServices.ts';
export { DataFormatter } from './dataFormatter/dataFormatter.ts';
export type { AccountMenuEntry } from './links/accountMenu.ts';
export {
  getPdpRedirectService,
  PdpRedirectService,
  type ProductPageRequest,
} from './links/pdpRedirectService.ts';
export { DOM, type MarkupNode } from './nodeTree/index.ts';
export { isSafeAddress } from './safeAddress.ts';
export type { AssetData, RecommendedCard, StudyAsset } from './studyVideo/assetCards.ts';
export type { ChannelData, PopularChannel } from './studyVideo/channelCards.ts';
export { Assignment, type AssignmentRecord, type AssignmentStore } from './stores/assignment.ts';
export { Bookshelf, type BookshelfStore, Bookshelves, type BookshelvesStore } from './stores/bookshelves.ts';
export { HeroBanner, type HeroBannerStore } from './stores/heroBanner.ts';
export { type ActiveCourseTab, HeroDashboardController } from './stores/heroDashboard.ts';
export { HOME_STORES } from './stores/homeStores.ts';
export type { ChannelAccess } from './subscriptions/entitlements.ts';
export type { Subscription, UserRecord } from './subscriptions/userRecord.ts';
export { UrlUtils } from './urlUtils/urlUtils.ts';
