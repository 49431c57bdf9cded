export { type AssignmentChanges, changeAssignments, saveClassSettings } from './assignmentService.ts';
export type * from './classRecords.ts';
export { fetchClass, fetchQuestions, removeStudent, reportQuestion, saveAnswer } from './classService.ts';
export { acceptedUntil, dueAt } from './dueDates.ts';
export { listPages, listQuestions } from './listQuestions.ts';
