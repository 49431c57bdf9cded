export { moveBookToFirstPosition, type CourseGroup, type CourseGroupEntry } from './courseGroups.ts';
export {
  getArchivedOrUnArchivedBooks,
  getRoleFromBookshelf,
  getSubchapterName,
  getUniqueId,
  hasActiveBooks,
  isCourseBookPreferenceFetched,
  isOrvixSubscription,
  isServerSideEnabled,
} from './shelfQuestions.ts';
