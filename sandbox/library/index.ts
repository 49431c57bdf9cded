export { openLibrary } from './buildLibrary.ts';
export { LIBRARY } from './library.table.ts';
export type {
  BookResource,
  DemoRole,
  EntitlementItem,
  LibraryBook,
  Product,
  ResourceTopic,
} from './manifest.ts';
export { listShelf, withOrigin } from './shelf.ts';
