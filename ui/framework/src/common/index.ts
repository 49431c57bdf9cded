export { isSafeAddress } from './safeAddress.ts';
