import type { ListedResource } from '@velmora/pipeline/resources';

export type UserRole = 'student' | 'teacher';
export type ResourceLevel = 'book' | 'page';

/** What the panel tells apart; any other state counts as not downloaded. */
export type ResourceState = 'downloaded' | 'failed' | 'downloading' | 'removing' | 'notDownloaded';

/** A node of a book's resource list as the panel shows it. One with a `subtopic` is a topic. */
export interface ResourceCard extends Pick<ListedResource, 'url' | 'downloadLink' | 'isDownloadable'> {
  id: string;
  name: string;
  contentTypeValue: string;
  /** The printed number of the page that it belongs to; empty for what belongs to the whole book. */
  pageId: string;
  /** The topics above it. */
  path: string;
  status: ResourceState;
  limitByRoles: UserRole[];
  subtopic?: ResourceCard[];
  /** Marks, on copies for the host, what a bulk action is about. */
  current?: boolean;
  [member: string]: unknown;
}

export type BulkStatus =
  | 'BULK_IDLE'
  | 'BULK_READY'
  | 'BULK_DOWNLOADING'
  | 'BULK_REMOVING'
  | 'BULK_DOWNLOAD_FAILED';

/** The user's choices in the panel, as its host is told of them. */
export interface ResourcePanelState {
  filteredContentType: string[];
  filterOn: boolean;
  isSearchOn: boolean;
  resourceLevelTab: ResourceLevel;
  searchedKeyword: string;
  userRoleTab: UserRole;
}
