export { findPath, walkNodes } from '../foundation/contents/tocNode.ts';
export { type AssignmentChanges, changeAssignments, saveClassSettings } from './assignmentService.ts';
export type * from './classRecords.ts';
export { fetchClass, fetchQuestions, removeStudent, reportQuestion, saveAnswer } from './classService.ts';
export { acceptedUntil, dueAt } from './dueDates.ts';
export { keptAnswers } from './keptAnswers.ts';
export { listPages, listQuestions, listSectionQuestions } from './listQuestions.ts';
