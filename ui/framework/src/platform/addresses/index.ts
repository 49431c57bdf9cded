export { HISTORY_REPLACE_REQUESTED, redirectTo } from './navigation.ts';
export {
  addQueryParameter,
  getAbsolutePath,
  getQueryParameterbyName,
  isQueryParamAvailable,
  removeQueryParameterbyName,
} from './query.ts';
