export { type AssignmentChanges, changeAssignments, saveClassSettings } from './assignmentService.ts';
export type * from './classRecords.ts';
export { fetchClass, fetchQuestions, saveAnswer } from './classService.ts';
export { listQuestions } from './listQuestions.ts';
