import type { ResourceTopic } from '@velmora/pipeline/resources';
import { makeAutoObservable, observableRef, runInAction } from 'mobx';

import type { BulkStatus, ResourceCard, ResourceLevel, ResourceState, UserRole } from './resourceCard.ts';
import { ResourcePanelService } from './ResourcePanelService.ts';
import {
  constructFlatData,
  constructFlatResource,
  getResourceData,
  isResourceDownloadable,
  isTicked,
  type ResourceData,
  withStates,
} from './resourceRules.ts';
import { toResourceTree } from './toResourceTree.ts';

/** In place of a list of entries: all that are shown and can be ticked. */
export const SELECT_ALL = 'all';

/** What the panel shows and what the user has chosen in it. It outlasts the panel, whose host keeps it. */
export class ResourcesStore {
  isFetched = false;
  hasFailed = false;
  structuredResourceData: readonly ResourceCard[] = [];
  resourceFlatData: readonly ResourceCard[] = [];
  /** In the order in which they were ticked. */
  selectedResources: readonly ResourceCard[] = [];
  filterOn = false;
  filteredContentType: readonly string[] = [];
  isSearchOn = false;
  searchedKeyword = '';
  filteredResourceData: ResourceData = [];
  userRoleTab: UserRole = 'teacher';
  showTeacherTab = false;
  showStudentTab = false;
  resourceLevelTab: ResourceLevel = 'book';
  isBookResource = false;
  isPageResource = false;
  isCurrentTabEmpty = false;
  bulkDownloadStatus: BulkStatus = 'BULK_IDLE';
  retryCount = 0;

  constructor() {
    makeAutoObservable(this, {
      structuredResourceData: observableRef,
      resourceFlatData: observableRef,
      selectedResources: observableRef,
      filteredContentType: observableRef,
      filteredResourceData: observableRef,
    });
  }

  /** Whether every entry that is shown and can be ticked is ticked. */
  get selectAll(): boolean {
    return (
      this.tickable.length > 0 && this.tickable.every((entry) => isTicked(entry, this.selectedResources))
    );
  }

  /** The types that are looked for; closing the filter puts them away. */
  get appliedTypes(): readonly string[] {
    return this.filterOn ? this.filteredContentType : [];
  }

  /** Asks the service for the book's list, for a panel that was given none. */
  async fetch(bookId: string, userRole: UserRole): Promise<void> {
    this.hasFailed = false;
    try {
      const path = `/books/${encodeURIComponent(bookId)}/resources`;
      const { data } = await new ResourcePanelService()
        .resourceApi()
        .get<{ resources: ResourceTopic[] }>(path);
      if (!Array.isArray(data?.resources)) throw new Error('The answer holds no list of resources.');
      const tree = toResourceTree(data.resources, userRole);
      this.setStructuredResourcesData(tree);
    } catch (error) {
      console.error('The resources of a book were not listed:', String(error));
      runInAction(() => (this.hasFailed = true));
    }
  }

  /** Takes the book's resources, and from a batch that already runs how far its entries are. */
  setStructuredResourcesData(
    tree: readonly ResourceCard[],
    showDownload = true,
    batch: readonly ResourceCard[] = [],
  ): void {
    this.structuredResourceData = tree;
    this.resourceFlatData = constructFlatResource(tree);
    if (!showDownload) this.selectedResources = [];
    this.setStates((id) => batch.find((entry) => entry.id === id)?.status);
    this.isFetched = true;
  }

  /** Takes new states into the lists and into the selection. Entries without one keep theirs. */
  setStates(stateOf: (id: string) => ResourceState | undefined): void {
    this.structuredResourceData = withStates(this.structuredResourceData, stateOf);
    this.resourceFlatData = constructFlatResource(this.structuredResourceData);
    this.selectedResources = withStates(this.selectedResources, stateOf);
  }

  /** Makes the value the whole selection, or without `isReplaced` ticks and unticks one entry or topic. */
  setSelectedResources(
    value: ResourceCard | readonly ResourceCard[] | typeof SELECT_ALL,
    isReplaced = false,
  ): void {
    if (value === SELECT_ALL) this.selectedResources = missingFirst(this.tickable);
    else if (isReplaced) this.selectedResources = [value].flat() as ResourceCard[];
    else this.toggle(value as ResourceCard);
  }

  setUserRoleTab(role: UserRole): void {
    this.userRoleTab = role;
  }

  setShowTeacherTab(isShown: boolean): void {
    this.showTeacherTab = isShown;
  }

  setShowStudentTab(isShown: boolean): void {
    this.showStudentTab = isShown;
  }

  setResourceLevelTab(level: ResourceLevel): void {
    this.resourceLevelTab = level;
  }

  setFilterOn(isOn: boolean): void {
    this.filterOn = isOn;
  }

  setFilteredContentType(types: readonly string[]): void {
    this.filteredContentType = types;
  }

  setIsSearchOn(isOn: boolean): void {
    this.isSearchOn = isOn;
  }

  setSearchedKeyword(keyword: string): void {
    this.searchedKeyword = keyword;
  }

  setFilteredResourcesData(data: ResourceData): void {
    this.filteredResourceData = data;
  }

  setIsBookResource(hasSome: boolean): void {
    this.isBookResource = hasSome;
  }

  setIsPageResource(hasSome: boolean): void {
    this.isPageResource = hasSome;
  }

  setIsCurrentTabEmpty(isEmpty: boolean): void {
    this.isCurrentTabEmpty = isEmpty;
  }

  setBulkDownloadStatus(status: BulkStatus): void {
    this.bulkDownloadStatus = status;
  }

  setRetryCount(count: number): void {
    this.retryCount = count;
  }

  private get tickable(): readonly ResourceCard[] {
    const { userRoleTab, resourceLevelTab, appliedTypes, searchedKeyword } = this;
    const shown = getResourceData(
      this.resourceFlatData,
      userRoleTab,
      resourceLevelTab,
      appliedTypes,
      false,
      searchedKeyword,
    ) as ResourceCard[];
    return shown.filter(isResourceDownloadable);
  }

  private toggle(entry: ResourceCard): void {
    const below = constructFlatData([entry]).filter(isResourceDownloadable);
    const ids = new Set(below.map(({ id }) => id));
    const others = this.selectedResources.filter(({ id }) => !ids.has(id));
    this.selectedResources = isTicked(entry, this.selectedResources)
      ? others
      : [...others, ...missingFirst(below)];
  }
}

/** Sorts what is ticked at once: the first entry decides whether the selection is downloaded or removed. */
function missingFirst(entries: readonly ResourceCard[]): ResourceCard[] {
  const isHere = ({ status }: ResourceCard) => Number(status === 'downloaded');
  return entries.toSorted((one, other) => isHere(one) - isHere(other));
}
