import { sendLastNotes, signOut } from '@velmora/session';

import { shelf } from './shelf.ts';

let isLeaving = false;

/** Signs the user out, whose last notes are sent first. */
export async function leave(): Promise<void> {
  if (isLeaving) return;
  isLeaving = true;
  await sendLastNotes();
  shelf.close();
  signOut();
  isLeaving = false;
}
