import { fetchQuestions } from '@velmora/assignments/classes';
import { getObjectInStorage, keepObject } from '@velmora/framework/storage';
import { runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useEffect, useEffectEvent } from 'react';
import { useLocation } from 'react-router';

import { useBookSession } from '../book/bookSession.ts';
import { usePanels } from '../parts/usePanels.ts';
import { findServiceId, listClasses, openPractice } from './BookPractice.ts';
import { booksWithQuestions } from './offer.ts';
import { Reporting } from './Reporting.tsx';

const STORED = 'booksWithQuestions';

/** Finds out whether there is something to practise, and opens it for whoever comes to do an assignment. */
export const PracticeTool = observer(function PracticeTool() {
  const { bookId } = useBookSession().book.details;
  const panels = usePanels();
  const wantedId = new URLSearchParams(useLocation().search).get('assignment');
  const isOffered = booksWithQuestions.has(bookId);

  useEffect(() => {
    const listeners = new AbortController();
    void learn(bookId);
    window.addEventListener('online', () => void learn(bookId), listeners);
    return () => listeners.abort();
  }, [bookId]);

  const open = useEffectEvent((assignmentId: string) => {
    const practice = openPractice(bookId);
    runInAction(() => (practice.wantedId = assignmentId));
    practice.noteStep(undefined);
    panels.show('practice');
  });
  useEffect(() => {
    if (isOffered && wantedId) open(wantedId);
  }, [isOffered, wantedId]);
  return isOffered && <Reporting practice={openPractice(bookId)} />;
});

async function learn(bookId: string): Promise<void> {
  const known = getObjectInStorage<string[]>(STORED) ?? [];
  const isThere = await fetchQuestions(findServiceId(bookId)).then(
    (chapters) => chapters.some(({ questions }) => questions.length > 0),
    // Without a network it is offered to say so: where there were questions before, and where a class has some.
    () => known.includes(bookId) || listClasses(bookId).length > 0,
  );
  if (isThere) runInAction(() => booksWithQuestions.add(bookId));
  if (isThere && !known.includes(bookId)) keepObject(STORED, [...known, bookId]);
}
