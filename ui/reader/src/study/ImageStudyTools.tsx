import { useEffect, useState } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { ImagePages } from './imagePages.ts';
import { StudyTools } from './StudyTools.tsx';

/** The study tools of a page-image book, with the notes on its pages. */
export function ImageStudyTools() {
  const { book } = useBookSession();
  const [pages] = useState(() => new ImagePages(book));
  useEffect(() => pages.start(), [pages]);
  return <StudyTools pages={pages} />;
}
