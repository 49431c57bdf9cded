export {
  destroyDocumentDatabase,
  type DocumentDatabase,
  type DocumentRow,
  getDocumentDatabase,
  installDocumentDatabase,
  isNotFound,
  type StoredDocument,
} from './documentDatabase.ts';
