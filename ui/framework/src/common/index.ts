export { CommonUtils } from './commonUtils.ts';
export { CONSTANTS } from './constants/constants.ts';
export { DataFormatter } from './dataFormatter/dataFormatter.ts';
export type {
  ListedProduct,
  ServiceDirectory,
  ServiceDirectoryDetails,
} from './dataFormatter/bookServices.ts';
export { isSafeAddress } from './safeAddress.ts';
