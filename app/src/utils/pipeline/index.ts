export { BackgroundTaskUtils } from './BackgroundTaskUtils.ts';
export {
  bookListModifier,
  contructCourseBook,
  type CourseEntry,
  type EntitlementItem,
} from './BookshelfUtils.ts';
export { clearAllTitleCookie, clearSpecificCookie, getDomainObjectVal } from './contentCookies.ts';
export { loadDeliveryMappings } from './deliveryMappings.ts';
export { downloadManager } from './downloadManager.ts';
export type { BookDownload, DownloadStage, StoredBook } from './downloadState.ts';
export { DownloadUtils } from './DownloadUtils.ts';
export { downloadTexts } from './texts/index.ts';
