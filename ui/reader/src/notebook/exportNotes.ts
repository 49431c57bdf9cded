import { annotationRepository, SyncManager } from '@velmora/annotations/sync';
import { getSignedIn } from '@velmora/framework/storage';

import type { OpenBook } from '../book/openBook.ts';
import type { PageNames } from '../book/pageNames.ts';
import { bookNotes } from '../notes/bookNotes.ts';
import type { NoteFilter, NoteKind } from './noteFilter.ts';

/** The service doesn't tell highlights with words of the user from those without. */
const TYPES: Record<NoteKind, string> = {
  note: 'Highlight,CustomNote',
  highlight: 'Highlight',
  flashcard: 'flashcard',
  bookmark: 'Bookmark',
};

/** Has the service write the notes down as a page, which the browser saves. Without a network it fails. */
export async function exportNotes(
  { details }: OpenBook,
  names: PageNames,
  { kinds, colors, tags }: NoteFilter,
): Promise<void> {
  const { bookId, title, title2, pagePlaylist } = details;
  // The user chooses tags by their names; other devices give them ids of their own.
  const tagIds = bookNotes.all.flatMap(({ tags: own = [] }) =>
    own.filter(({ tagName }) => tags.includes(tagName)).map(({ tagId }) => tagId),
  );
  const userId = String(getSignedIn()?.userId ?? '');
  // What was written last is not there yet.
  await new Promise<void>((resolve, reject) => {
    SyncManager.syncAnnotations(
      userId,
      (error) => (error && error !== 'sync processing' ? reject(toError(error)) : resolve()),
      true,
    );
  });
  const service = annotationRepository.annotationClient;
  const asked = await service.onExportNote('annotations/export', {
    bookId,
    title: title || title2,
    ...(kinds.length > 0 && { annotationType: kinds.map((kind) => TYPES[kind]).join(',') }),
    ...(colors.length > 0 && { color: colors.join(',') }),
    ...(tagIds.length > 0 && { tagId: [...new Set(tagIds)].join(',') }),
    pages: Object.fromEntries(pagePlaylist.map((page) => [page.id, names.namePage(page)])),
  });
  const { exportId } = asked.data as { exportId: string };
  const written = await service.getNotesDownloadLink(`annotations/export/${exportId}`, {});
  const { downloadLink } = written.data as { downloadLink?: string };
  if (!downloadLink) throw new Error('The service has no page of notes.');
  window.open(downloadLink, '_blank', 'noopener');
}

function toError(error: unknown): Error {
  return error instanceof Error ? error : new Error(String(error));
}
