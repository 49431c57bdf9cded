export { Assignment, type AssignmentRecord, type AssignmentStore } from './assignment.ts';
export { Bookshelf, type BookshelfStore, Bookshelves, type BookshelvesStore } from './bookshelves.ts';
export { HeroBanner, type HeroBannerStore } from './heroBanner.ts';
export { type ActiveCourseTab, HeroDashboardController } from './heroDashboard.ts';
