export type * from './classRecords.ts';
export { fetchClass, fetchQuestions, saveAnswer } from './classService.ts';
export { listQuestions } from './listQuestions.ts';
