import { glide } from '@velmora/framework/theme';

import { useBookSession } from '../book/bookSession.ts';
import { usePageMessage } from './pageMessages.ts';

/** Links that a page reports take the same road as all others, with its way back. */
export function PageLinks() {
  const { followLink } = useBookSession();
  usePageMessage('xrefContent', ({ src }) => void followLink(src));
  usePageMessage('lms', ({ src }) => src && void followLink(src));
  usePageMessage('ewl', ({ src, type }) => {
    // What a page offers enlarged is the lightbox's to answer.
    if (!type.split(/\s+/).includes('lightbox')) followLink(src);
  });
  usePageMessage('scroll', ({ top, src }, { contentWindow }) => {
    if (src) followLink(src);
    else contentWindow?.scrollTo({ top, behavior: glide() });
  });
  return null;
}
