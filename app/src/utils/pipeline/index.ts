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
  DOWNLOAD_FAILURE_MESSAGES,
  type DownloadFailureReason,
  type DownloadStage,
  type StoredBook,
} from './downloadState.ts';
export { DownloadUtils } from './DownloadUtils.ts';
