export { Assignment } from './assignment.ts';
export { Bookshelf, Bookshelves } from './bookshelves.ts';
export { HeroBanner, type HeroTitle } from './heroBanner.ts';
export { type ActiveCourseTab, HeroDashboardController } from './heroDashboard.ts';
