import { BOOK_CONSTANTS } from './books.table.ts';

/** The named constants that the screens share; each group's file holds its values. */
export const CONSTANTS = { ...BOOK_CONSTANTS } as const;
