export { NetworkErrorHandler, type NetworkErrorOptions } from './networkErrorHandler.ts';
export { NetworkUtils } from './networkUtils.ts';
