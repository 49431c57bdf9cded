export { bytesToMBConvert, getBase64Decoded, getUUID, isEmpty, localStringCompare, toText } from './texts.ts';
export { getLocalIsoTime, getNoOfDays } from './time.ts';
