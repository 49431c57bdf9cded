export { NetworkErrorHandler } from './networkErrorHandler.ts';
export { NetworkUtils } from './networkUtils.ts';
