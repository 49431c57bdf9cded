export type { ScreenOptions } from './analytics/screenLabels.ts';
export type { AssignmentProgress, TooltipSegment } from './assignments/progress.ts';
export type { StatusColors } from './assignments/statusColors.table.ts';
export { statusColorUtils, type StatusStyles } from './assignments/statusColorUtils.ts';
export { installDownloadLookup } from './books/bookQuestions.ts';
export type { Hotspot } from './books/hotspots.ts';
export type { ShelfBook, ShelfEntitlements } from './books/shelfBook.ts';
export type { CourseGroup, CourseGroupEntry, ListedCourse } from './bookshelf/courseGroups.ts';
export { CommonUtils } from './commonUtils.ts';
export { CONSTANTS } from './constants/constants.ts';
export type {
  ListedProduct,
  ServiceDirectory,
  ServiceDirectoryDetails,
} from './dataFormatter/bookServices.ts';
export { DataFormatter } from './dataFormatter/dataFormatter.ts';
export type { AccountMenuEntry } from './links/accountMenu.ts';
export { PdpRedirectService, type ProductPageRequest } from './links/pdpRedirectService.ts';
export { DOM } from './nodeTree/dom.ts';
export type { MarkupNode } from './nodeTree/markupNode.ts';
export type { AssetData, RecommendedCard, StudyAsset } from './studyVideo/assetCards.ts';
export type { ChannelData, PopularChannel } from './studyVideo/channelCards.ts';
export type { ChannelAccess } from './subscriptions/entitlements.ts';
export type { Subscription, UserRecord } from './subscriptions/userRecord.ts';
export { isSafeAddress } from './urlUtils/safeAddress.ts';
export { UrlUtils } from './urlUtils/urlUtils.ts';
