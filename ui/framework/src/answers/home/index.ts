export { Assignment } from './assignment.ts';
export { Bookshelf, Bookshelves } from './bookshelves.ts';
export { HeroDashboardController } from './heroDashboard.ts';
