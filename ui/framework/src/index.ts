export { fileAddress, toPageAddress } from './host/fileAddress.ts';
export { getGlobal, getHost, installHost, type Host, type HostFiles } from './host/host.ts';
export { joinPath, lastSegment, pathSeparator } from './host/paths.ts';
export type { ComponentStates } from './componentStates.ts';
export {
  destroyDocumentDatabase,
  type DocumentDatabase,
  type DocumentRow,
  getDocumentDatabase,
  installDocumentDatabase,
  isNotFound,
  type StoredDocument,
} from './documents/documentDatabase.ts';
