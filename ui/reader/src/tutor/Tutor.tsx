import { useEffect, useState } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { offerServices } from '../study/selectionServices.ts';
import { isTutorOffered } from './streamAnswer.ts';
import { TutorDialog } from './TutorDialog.tsx';

/** Answers questions about selected words. Where the service has no tutor for the book, nothing of it is seen. */
export function Tutor() {
  const { book } = useBookSession();
  const { bookId } = book.details;
  const [isOffered, setOffered] = useState(false);
  const [question, setQuestion] = useState({ text: '', number: 0, isByKeys: false });
  const [isOpen, setOpen] = useState(false);

  useEffect(() => {
    const listeners = new AbortController();
    const ask = async () => {
      const isThere = await isTutorOffered(bookId);
      if (!listeners.signal.aborted && isThere) setOffered(true);
    };
    void ask();
    // Opened without a network, the book may get its tutor later.
    window.addEventListener('online', () => void ask(), listeners);
    return () => listeners.abort();
  }, [bookId]);

  useEffect(() => {
    if (!isOffered) return undefined;
    return offerServices({
      askTutor: ({ selectedText = '', highlight }) => {
        // The menu has gone by now; a button that is pressed by keys counts no clicks.
        const isByKeys = (window.event as UIEvent | undefined)?.detail === 0;
        const [first] = highlight?.content ?? [];
        const description = first?.type === 'media' ? first.content.alt : '';
        const text = selectedText.trim() || description;
        setQuestion(({ number }) => ({ text, number: number + 1, isByKeys }));
        setOpen(true);
      },
    });
  }, [isOffered]);

  if (question.number === 0) return null;
  return (
    <TutorDialog
      key={question.number}
      bookId={bookId}
      question={question.text}
      isOpen={isOpen}
      takesKeys={question.isByKeys}
      onClose={() => setOpen(false)}
    />
  );
}
