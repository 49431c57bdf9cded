export { BackgroundTaskUtils } from './BackgroundTaskUtils.ts';
export type { ExtractionResult } from './bookExtraction.ts';
export {
  bookListModifier,
  contructCourseBook,
  type CourseEntry,
  type EntitlementItem,
} from './BookshelfUtils.ts';
export { clearAllTitleCookie, clearSpecificCookie, getDomainObjectVal } from './contentCookies.ts';
export { loadDeliveryMappings } from './deliveryMappings.ts';
export { downloadManager } from './downloadManager.ts';
export {
  type BookDownload,
  type BookDownloads,
  type DownloadFailureReason,
  type DownloadStage,
  type StoredBook,
} from './downloadState.ts';
export { DownloadUtils } from './DownloadUtils.ts';
export { downloadTexts } from './texts/index.ts';
