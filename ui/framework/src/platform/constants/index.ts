export { BOOK_CONSTANTS } from './books.table.ts';
export { CONSTANTS } from './constants.ts';
