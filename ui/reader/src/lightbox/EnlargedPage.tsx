import type { PageItem } from '@velmora/pipeline/book-details';
import { useState } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { useViewSettings } from '../book/viewSettings.ts';
import { BookPage } from '../page/BookPage.tsx';
import { PageFailure } from '../parts/PageFailure.tsx';

interface EnlargedPageProps {
  page: PageItem;
  fragment: string;
  title: string;
  onLink: (address: string) => boolean;
  onClose: () => void;
}

const ignore = () => undefined;

/** A page that is read beside the book's order, without leaving the place in it. */
export function EnlargedPage({ page, fragment, title, onLink, onClose }: EnlargedPageProps) {
  const { book } = useBookSession();
  const [{ size }] = useViewSettings(book);
  const [start] = useState({ fragment });
  const [isMissing, setMissing] = useState(false);
  if (isMissing) return <PageFailure onRetry={() => setMissing(false)} />;
  return (
    <BookPage
      page={page}
      name={title}
      isShown
      isFirst={false}
      start={start}
      scale={1}
      textSize={typeof size === 'number' ? size : 100}
      handlers={{
        onLink,
        onKey: ({ key }) => {
          if (key === 'Escape') onClose();
        },
        onScroll: ignore,
        onSwipe: ignore,
        onSize: ignore,
        onPlace: ignore,
      }}
      onSettled={(_page, outcome) => setMissing(outcome?.isThere === false)}
    />
  );
}
