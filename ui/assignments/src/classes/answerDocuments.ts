import { getDocumentDatabase, readDocument, type StoredDocument } from '@velmora/framework/documents';
import { getObjectInStorage, setObjectInStorage } from '@velmora/framework/storage';

import type { Answer } from './classRecords.ts';

/** An answer that is on its way to a class. */
export interface KeptAnswer {
  courseId: string;
  bookId: string;
  answer: Answer;
}

/** It lies in the database of its user, which brings it to the disk at once. */
export interface AnswerDocument extends StoredDocument, KeptAnswer {
  /** When it was given or changed last, in milliseconds since 1970. */
  time: number;
}

const ID_PREFIX = 'keptanswer';
const OLD_NAME = 'keptAnswers';

let lastWrite = Promise.resolve();

export function toDocument(kept: KeptAnswer, time: number): AnswerDocument {
  return { ...kept, _id: ID_PREFIX + kept.answer.id, time };
}

export async function readAnswers(userId: string): Promise<AnswerDocument[]> {
  const range = { startkey: ID_PREFIX, endkey: `${ID_PREFIX}\uFFF0`, include_docs: true } as const;
  const { rows } = await getDocumentDatabase(userId).allDocs<AnswerDocument>(range);
  return rows.map(({ doc }) => doc);
}

/** Stores the answer, or removes it once it is sent; what is newer stays. */
export function writeAnswer(userId: string, document: AnswerDocument, isSent = false): Promise<void> {
  const write = async () => {
    const database = getDocumentDatabase(userId);
    const stored = await readDocument<AnswerDocument>(database, document._id);
    const { _rev, time = -1 } = stored ?? {};
    if (isSent && _rev && time === document.time) await database.remove({ _id: document._id, _rev });
    if (!isSent && time < document.time) await database.put({ ...document, _rev });
  };
  // Each needs the revision of the one before.
  lastWrite = lastWrite.then(write, write);
  return lastWrite;
}

/** Earlier versions of the application left them in local storage. */
export function readOldAnswers(userId: string): AnswerDocument[] {
  const old = getObjectInStorage<Record<string, KeptAnswer[]>>(OLD_NAME)?.[userId] ?? [];
  return old.map((kept, index) => toDocument(kept, index));
}

export function forgetOldAnswers(userId: string): void {
  setObjectInStorage(OLD_NAME, { ...getObjectInStorage<object>(OLD_NAME), [userId]: undefined });
}
