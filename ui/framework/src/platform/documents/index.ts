export {
  destroyDocumentDatabase,
  type DocumentDatabase,
  type DocumentRow,
  getDocumentDatabase,
  installDocumentDatabase,
  isNotFound,
  readDocument,
  type StoredDocument,
} from './documentDatabase.ts';
