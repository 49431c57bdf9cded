import axios from 'axios';

import { startService } from '../../../sandbox/src/service.ts';
import { createMemoryDatabase } from '../memoryDatabase.ts';
import { createNoteDevice } from './noteDevice.ts';

const USER = '5d1e7a0c4b9f4e21a1c0d3b2f4a60001';
const PAGES = 300;

export interface NoteBench {
  /** Brings the book's notes onto a machine that has none. */
  syncFirst(): Promise<void>;
  /** Syncs that machine again, with nothing new on either side. */
  syncAgain(): Promise<void>;
  /** Answers the number of notes on one page of the book. */
  listPage(): Promise<number>;
  close(): Promise<void>;
}

/** One book with so many notes, on the local service and on a machine of their owner. */
export async function createNoteBench(noteCount = 10_000): Promise<NoteBench> {
  const service = await startService();
  const token = service.identity.sessions.open(USER).access_token;
  const api = axios.create({
    baseURL: `${service.origin}/ombrin/api/v4`,
    headers: { apikey: 'k', 'X-TenantKey': 't', 'X-TenantId': 'i', 'x-authorization': token, userid: USER },
  });
  const notes = Array.from({ length: noteCount }, (_, index) => ({
    bookId: 'b',
    pageNo: index % PAGES,
    annotationType: 'Highlight',
    sourceType: 'highlight',
    color: 'Pink',
    creationTime: index,
    updatedTime: index,
    highlight: { text: 'A sentence that was worth a mark. '.repeat(5), noteText: `Note ${index}` },
  }));
  await api.post('annotations', { notes });

  let device = createNoteDevice({ database: createMemoryDatabase(), userId: () => USER, api: () => api });
  const sync = async () => {
    const error = await device.sync(USER);
    if (error) throw error;
  };
  return {
    syncFirst: async () => {
      device = createNoteDevice({ database: createMemoryDatabase(), userId: () => USER, api: () => api });
      await sync();
    },
    syncAgain: sync,
    listPage: async () => {
      let found = 0;
      const query = { userId: USER, bookId: 'b', pageNo: 7, annotationType: 'Highlight' };
      await device.repository.getallbybookidAndpageid(query, (_error, list) => {
        found = list?.length ?? 0;
      });
      return found;
    },
    close: () => service.close(),
  };
}
