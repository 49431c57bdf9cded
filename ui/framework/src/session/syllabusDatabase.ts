const SYLLABUS_DATABASE = 'DalvoSyllabusDB';

/** Removes what the syllabus upload keeps of the user. Nobody waits for the outcome. */
export function clearDalvoSyllabusDB(): void {
  if (!globalThis.indexedDB) return;
  try {
    const deletion = indexedDB.deleteDatabase(SYLLABUS_DATABASE);
    deletion.addEventListener('success', () => console.log('DalvoSyllabusDB cleared'));
    deletion.addEventListener('error', () => console.warn('Failed to delete DalvoSyllabusDB'));
    deletion.addEventListener('blocked', () => console.warn('DalvoSyllabusDB deletion blocked'));
  } catch (error) {
    console.warn('Failed to clear DalvoSyllabusDB:', error);
  }
}
