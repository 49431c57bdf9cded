export { isRecord } from './records.ts';
export {
  bytesToMBConvert,
  getBase64Decoded,
  getUUID,
  isEmpty,
  localStringCompare,
  quoteForPattern,
} from './texts.ts';
export { getLocalIsoTime, getNoOfDays } from './time.ts';
