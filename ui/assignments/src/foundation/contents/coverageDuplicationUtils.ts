import { semanticSorting } from '@velmora/framework/assignments';

import {
  collectLeafPageIdsFromSectionIds,
  filterIdsUnderChapter,
  findParentChapterForPageInToc,
  getChapterTitleOrEmpty,
  getStoredChapterTitles,
  isFullyAssignedChapterOnRow,
} from './chapters.ts';
import { asCoverageArray, getChapterRefId } from './coverage.ts';
import { dedupeAssignmentsCoverage } from './dedupe.ts';
import { getAssignmentChaptersNumbers, getTabularData, resolveDisplayTitles } from './numbers.ts';
import {
  applyCoverageDedupeToSyllabusData,
  dedupeAssignmentSectionIds,
  validateAssignmentChapters,
} from './syllabus.ts';
import { collectLeafIds, findNodeById, toNodeId } from './tocNode.ts';

/** What assignments cover of a book, read against its contents. */
export const coverageDuplicationUtils = {
  applyCoverageDedupeToSyllabusData,
  asCoverageArray,
  collectLeafIds,
  collectLeafPageIdsFromSectionIds,
  dedupeAssignmentSectionIds,
  dedupeAssignmentsCoverage,
  filterIdsUnderChapter,
  findNodeById,
  findParentChapterForPageInToc,
  getAssignmentChaptersNumbers,
  getChapterRefId,
  getChapterTitleOrEmpty,
  getStoredChapterTitles,
  getTabularData,
  isFullyAssignedChapterOnRow,
  resolveDisplayTitles,
  semanticSorting,
  toNodeId,
  validateAssignmentChapters,
};
