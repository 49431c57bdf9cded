export {
  type BookDownload,
  type BookDownloads,
  DOWNLOAD_FAILURE_MESSAGES,
  type DownloadFailureReason,
  type DownloadStage,
  type StoredBook,
} from './downloadState.ts';
