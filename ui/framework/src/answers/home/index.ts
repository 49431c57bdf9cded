export { Assignment } from './assignment.ts';
export { Bookshelf, Bookshelves } from './bookshelves.ts';
export { HeroBanner } from './heroBanner.ts';
export { HeroDashboardController } from './heroDashboard.ts';
