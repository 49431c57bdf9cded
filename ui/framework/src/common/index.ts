export { DataFormatter } from './dataFormatter/dataFormatter.ts';
export type {
  ListedProduct,
  ServiceDirectory,
  ServiceDirectoryDetails,
} from './dataFormatter/bookServices.ts';
export { isSafeAddress } from './safeAddress.ts';
