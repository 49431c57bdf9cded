import { foldText } from '../../words/foldText.ts';
import { CONTENT_TYPES, type ContentType } from './contentTypes.table.ts';
import type { BulkStatus, ResourceCard, ResourceLevel, ResourceState, UserRole } from './resourceCard.ts';

/** Entries by the label of their content type. */
export type ResourceGroups = Record<string, ResourceCard[]>;

export type ResourceData = ResourceCard[] | ResourceGroups;

const OTHER_TYPE = 'misc';
const ALL_TYPES = CONTENT_TYPES.map(({ value }) => value);
const byPage = new Intl.Collator(undefined, { numeric: true });

/** The entries of a tree without its topics. */
export function constructFlatResource(tree: readonly ResourceCard[]): ResourceCard[] {
  return tree.flatMap((entry) => (entry.subtopic ? constructFlatResource(entry.subtopic) : entry));
}

/** The entries below a topic. */
export const constructFlatData = constructFlatResource;

/** Whether the entry can be ticked; the download queue asks the same. */
export function isResourceDownloadable({ isDownloadable, subtopic }: ResourceCard): boolean {
  return isDownloadable === true && subtopic === undefined;
}

export function checkPageResource(list: readonly ResourceCard[]): boolean {
  return list.some(({ pageId }) => pageId !== '');
}

export function getContentTypeDetails<Column extends keyof ContentType>(
  value: ContentType[Column],
  column: Column,
): ContentType[] {
  return CONTENT_TYPES.filter((row: ContentType) => row[column] === value);
}

export function getAvailableContentData(list: readonly ResourceCard[]): ContentType[] {
  const types = new Set(list.map(typeOf));
  return CONTENT_TYPES.filter(({ value }) => types.has(value));
}

export function groupResourcesBasedOnContentType(
  list: readonly ResourceCard[],
  types: readonly string[] = ALL_TYPES,
): ResourceGroups {
  const groups: ResourceGroups = {};
  for (const { value, label } of CONTENT_TYPES) {
    const own = types.includes(value) ? list.filter((entry) => typeOf(entry) === value) : [];
    if (own.length > 0) groups[label] = own;
  }
  return groups;
}

/**
 * The entries to show: in the order of the pages at page level, in that of the list else. Cards of the whole book
 * are grouped while nothing is looked for.
 */
export function getResourceData(
  source: readonly ResourceCard[],
  userRoleTab: UserRole,
  resourceLevelTab: ResourceLevel,
  types: readonly string[],
  isCardView: boolean,
  keyword: string,
): ResourceData {
  const words = foldText(keyword).split(' ').filter(Boolean);
  const isWanted = (entry: ResourceCard) => {
    const text = foldText(`${entry.name} ${entry.path}`);
    return (
      isForRole(entry, userRoleTab) &&
      (entry.pageId === '') === (resourceLevelTab === 'book') &&
      (types.length === 0 || types.includes(typeOf(entry))) &&
      words.every((word) => text.includes(word))
    );
  };
  const data = prune(source, isWanted);
  if (resourceLevelTab === 'page')
    return data.toSorted((one, other) => byPage.compare(one.pageId, other.pageId));
  return isCardView && types.length === 0 && keyword === '' ? groupResourcesBasedOnContentType(data) : data;
}

export function isEmptyData(data: ResourceData): boolean {
  return Object.keys(data).length === 0;
}

/** Whoever teaches begins with what is meant for teachers, where there is such a thing. */
export function isStudentRoleTab(
  showTeacherTab: boolean,
  _showStudentTab: boolean,
  userRole: UserRole,
): boolean {
  return userRole === 'student' || !showTeacherTab;
}

export function isBulkDownloadInProgress(status: BulkStatus): boolean {
  return status === 'BULK_DOWNLOADING' || status === 'BULK_REMOVING';
}

export function getEmptyScreenDescription(isFilterOff: boolean, isBookLevel: boolean) {
  if (!isFilterOff) return 'searchEmpty';
  return isBookLevel ? 'bookTabEmpty' : 'pageTabEmpty';
}

/** Whether a topic or an entry shows as ticked, given what is selected. */
export function isTicked(entry: ResourceCard, selection: readonly ResourceCard[]): boolean {
  const isSelected = ({ id }: ResourceCard) => selection.some((selected) => selected.id === id);
  if (!entry.subtopic) return isSelected(entry);
  const below = constructFlatData(entry.subtopic).filter(isResourceDownloadable);
  return below.length > 0 && below.length <= selection.length && below.every(isSelected);
}

function isForRole({ limitByRoles }: ResourceCard, role: UserRole): boolean {
  return limitByRoles.includes(role);
}

/** The tree with the states that its entries have now. */
export function withStates(
  tree: readonly ResourceCard[],
  stateOf: (id: string) => ResourceState | undefined,
): ResourceCard[] {
  return tree.map((entry) => {
    if (entry.subtopic) return { ...entry, subtopic: withStates(entry.subtopic, stateOf) };
    const status = stateOf(entry.id) ?? entry.status;
    return status === entry.status ? entry : { ...entry, status };
  });
}

/** Leaves topics out that have nothing to show. */
function prune(tree: readonly ResourceCard[], isWanted: (entry: ResourceCard) => boolean): ResourceCard[] {
  return tree.flatMap((entry) => {
    if (!entry.subtopic) return isWanted(entry) ? entry : [];
    const subtopic = prune(entry.subtopic, isWanted);
    return subtopic.length > 0 ? { ...entry, subtopic } : [];
  });
}

/** Types that the panel has no name for are found among the miscellaneous. */
function typeOf({ contentTypeValue }: ResourceCard): string {
  return (ALL_TYPES as string[]).includes(contentTypeValue) ? contentTypeValue : OTHER_TYPE;
}
