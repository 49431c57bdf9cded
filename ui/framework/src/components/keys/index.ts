export { findByKey, type ListKeyOptions } from './findByKey.ts';
export { findItems, moveFocus, STOP } from './moveFocus.ts';
export { useListKeys } from './useListKeys.ts';
