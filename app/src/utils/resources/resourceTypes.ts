/** One resource of a book and its local state. A record holds what its writer set. */
export interface ResourceRecord {
  id?: string | number;
  label?: string;
  content?: string;
  fileType?: string;
  contentTypeValue?: string;
  url?: string;
  downloadLink?: string;
  pageNo?: string | number;
  downloadAllowed?: boolean;
  /** In megabytes, as the service words it. */
  size?: number | string;
  status?: ResourceStatus;
  bookId?: string;
  /** The record's key in the local store. */
  local_id?: string;
  /** Where the local copy opens. */
  localpath?: string;
  filePath?: string;
  isDownloadable?: boolean;
  [member: string]: unknown;
}

/** An entry of the service's resource list. */
export interface ListedResource extends ResourceRecord {
  name?: string;
  pageId?: string | number;
  sizeInMB?: number | string;
}

export interface ResourceTopic {
  id?: string | number;
  name?: string;
  limitByRoles?: string[];
  mediaOverlays?: unknown;
  subtopic?: ListedResource[];
  [member: string]: unknown;
}

/** A page of a book with the resources that belong to it. */
export interface PageTile {
  label: string | undefined;
  pageNo: string | number | undefined;
  subItems: ResourceRecord[];
  /** In megabytes. */
  size: number;
}

export const STATUS = {
  DOWNLOADED: 'DOWNLOADED',
  NOT_DOWNLOADED: 'NOT_DOWNLOADED',
  DOWNLOADING: 'DOWNLOADING',
  DELETING: 'DELETING',
  PAUSED: 'PAUSED',
  EXTRACTING: 'EXTRACTING',
  COMPLETED: 'COMPLETED',
  FAILED: 'FAILED',
  OPENED: 'OPENED',
  DOWNLOADING_STATUS: 'DOWNLOADING_STATUS',
} as const;

type ResourceStatus = keyof typeof STATUS;
