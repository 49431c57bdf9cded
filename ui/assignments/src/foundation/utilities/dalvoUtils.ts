import {
  findInChapterChildren,
  isAllDescendantsAssigned,
  isNodeOrDescendantAssigned,
  markAssignedSections,
} from '../contents/assignedMarks.ts';
import { getTopLevelChapterId } from '../contents/chapters.ts';
import { asCoverageArray } from '../contents/coverage.ts';
import { getAssignmentChaptersNumbers, getTabularData, resolveDisplayTitles } from '../contents/numbers.ts';
import {
  appendNodeAndDescendants,
  calculateSectionsAndQuestions,
  createTextbookCoverage,
  expandChaptersWithDescendants,
  getCoveragePageIdsForPayload,
  getSelectedNodeIds,
  markAncestorsAsCovered,
  rehydrateSelectedNodesFromCoverage,
} from '../contents/selection.ts';
import { validateAssignmentChapters } from '../contents/syllabus.ts';
import { findNodeById, toNodeId } from '../contents/tocNode.ts';
import { distributeDates } from '../dates/distributeDates.ts';
import { debounce } from './debounce.ts';
import {
  getItemWidth,
  getSyllabusStyles,
  getTabIndexById,
  isTabIdAtIndex,
  mapAssignmentForEdit,
} from './hosts.ts';
import { buildRegex, getDate, localStringCompare, normalizeStatus, sanitizeString } from './texts.ts';

/** The library's helpers under the names by which hosts call them. */
export class dalvoUtils {
  static appendNodeAndDescendants = appendNodeAndDescendants;
  static asCoverageArray = asCoverageArray;
  static buildRegex = buildRegex;
  static calculateSectionsAndQuestions = calculateSectionsAndQuestions;
  static createTextbookCoverage = createTextbookCoverage;
  static debounce = debounce;
  static distributeDates = distributeDates;
  static expandChaptersWithDescendants = expandChaptersWithDescendants;
  static findInChapterChildren = findInChapterChildren;
  static findNodeById = findNodeById;
  static getAssignmentChaptersNumbers = getAssignmentChaptersNumbers;
  static getCoveragePageIdsForPayload = getCoveragePageIdsForPayload;
  static getDate = getDate;
  static getItemWidth = getItemWidth;
  static getSelectedNodeIds = getSelectedNodeIds;
  static getSyllabusStyles = getSyllabusStyles;
  static getTabIndexById = getTabIndexById;
  static getTabularData = getTabularData;
  static getTopLevelChapterId = getTopLevelChapterId;
  static hasSomeAssignedDescendants = isNodeOrDescendantAssigned;
  static isAllDescendantsAssigned = isAllDescendantsAssigned;
  static isNodeOrDescendantAssigned = isNodeOrDescendantAssigned;
  static isTabIdAtIndex = isTabIdAtIndex;
  static localStringCompare = localStringCompare;
  static mapAssignmentForEdit = mapAssignmentForEdit;
  static markAncestorsAsCovered = markAncestorsAsCovered;
  static markAssignedSections = markAssignedSections;
  static normalizeStatus = normalizeStatus;
  static rehydrateSelectedNodesFromCoverage = rehydrateSelectedNodesFromCoverage;
  static resolveDisplayTitles = resolveDisplayTitles;
  static sanitizeString = sanitizeString;
  static toNodeId = toNodeId;
  static validateAssignmentChapters = validateAssignmentChapters;
}
