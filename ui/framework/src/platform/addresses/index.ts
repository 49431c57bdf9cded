export { type AddressQuery, buildAddress } from './buildAddress.ts';
export { HISTORY_REPLACE_REQUESTED, redirectTo } from './navigation.ts';
export {
  addQueryParameter,
  getAbsolutePath,
  getQueryParameterbyName,
  isQueryParamAvailable,
  removeQueryParameterbyName,
} from './query.ts';
export { isSafeAddress } from './safeAddress.ts';
