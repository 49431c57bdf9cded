import type { BulkStatus, ResourceCard, ResourcePanelState } from '../model/resourceCard.ts';
import type { ResourcesStore } from '../model/ResourcesStore.ts';

/** What the panel asks of its host, which does the work and reports through the store. */
export interface PanelCallbacks {
  downloadCallback: (entries: ResourceCard[]) => void;
  removeCallback: (entries: ResourceCard[]) => void;
  retryCallback: (entries: ResourceCard[]) => void;
  cancelCallback: () => void;
  retryCancelCallback: () => void;
  bulkDownloadStatusCallback?: (status: BulkStatus, state: ResourcePanelState) => void;
  onResourceClick: (entry: ResourceCard) => void;
}

export type PanelHandlers = ReturnType<typeof createPanelHandlers>;

const MOST_RETRIES = 2;

/** What the controls of the panel do. The host is given copies, never the entries themselves. */
export function createPanelHandlers(resources: ResourcesStore, getHost: () => PanelCallbacks) {
  const copySelection = (isCurrent: (entry: ResourceCard) => boolean = () => true): ResourceCard[] =>
    resources.selectedResources.map((entry) => ({ ...entry, current: isCurrent(entry) }));
  return {
    handleResourceClick: (entry: ResourceCard) => getHost().onResourceClick(entry),
    handleDownload: () => getHost().downloadCallback(copySelection()),
    handleRemove: () => {
      const entries = copySelection();
      resources.setBulkDownloadStatus('BULK_REMOVING');
      getHost().removeCallback(entries);
    },
    handleCancel: () => {
      resources.setBulkDownloadStatus('BULK_IDLE');
      resources.setSelectedResources([], true);
      getHost().cancelCallback();
    },
    handleRetry: () => {
      const entries = copySelection(({ status }) => status === 'failed');
      resources.setRetryCount(Math.min(resources.retryCount + 1, MOST_RETRIES));
      getHost().retryCallback(entries);
    },
    handleRetryCancel: () => {
      resources.setRetryCount(0);
      resources.setBulkDownloadStatus('BULK_IDLE');
      resources.setSelectedResources([], true);
      getHost().retryCancelCallback();
    },
    handleBulkDownloadStatusChange: (status: BulkStatus) => {
      getHost().bulkDownloadStatusCallback?.(status, {
        filteredContentType: [...resources.filteredContentType],
        filterOn: resources.filterOn,
        isSearchOn: resources.isSearchOn,
        resourceLevelTab: resources.resourceLevelTab,
        searchedKeyword: resources.searchedKeyword,
        userRoleTab: resources.userRoleTab,
      });
    },
    handleFilterActionClick: (types: readonly string[]) => resources.setFilteredContentType(types),
    handleFilterOn: () => {
      resources.setFilterOn(!resources.filterOn);
      resources.setFilteredContentType([]);
    },
    handleSearchOn: () => {
      resources.setIsSearchOn(!resources.isSearchOn);
      resources.setSearchedKeyword('');
    },
    handleKeywordChange: (keyword: string) => resources.setSearchedKeyword(keyword),
    handleResourceLevelTabChange: (tab: number) => resources.setResourceLevelTab(tab === 1 ? 'page' : 'book'),
    handleUserRoleTabChange: (tab: number) => resources.setUserRoleTab(tab === 1 ? 'teacher' : 'student'),
  };
}
