import { getNoQuestionsError, hasNoChaptersError, validateMappedChapters } from './contents.ts';
import { combineDateAndTime, validateDate, validateDueTime } from './dueDates.ts';
import { validateAssignmentForm } from './forms.ts';
import {
  getAssignmentRowStatus,
  processScheduleAfterUpload,
  validateAssignments,
  validateSingleAssignment,
} from './schedule.ts';
import { validateAssignmentTitle } from './titles.ts';

/** The checks of assignments. Each tells what is wrong; none throws or shows anything. */
export class validationUtils {
  static combineDateAndTime = combineDateAndTime;
  static getAssignmentRowStatus = getAssignmentRowStatus;
  static getNoQuestionsError = getNoQuestionsError;
  static hasNoChaptersError = hasNoChaptersError;
  static processScheduleAfterUpload = processScheduleAfterUpload;
  static validateAssignmentForm = validateAssignmentForm;
  static validateAssignmentTitle = validateAssignmentTitle;
  static validateAssignments = validateAssignments;
  static validateDate = validateDate;
  static validateDueTime = validateDueTime;
  static validateMappedChapters = validateMappedChapters;
  static validateSingleAssignment = validateSingleAssignment;
}
