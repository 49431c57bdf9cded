import { TextLinksProvider } from '@velmora/media/links';
import type { ReactNode } from 'react';

import { createLinkFinder } from '../book/bookLinks.ts';
import { useBookSession } from '../book/bookSession.ts';

interface MediaLinksProps {
  /** The media lie in something that covers the pages itself. */
  onLeave?: () => void;
  children: ReactNode;
}

/** Links in the captions of pictures and films take the same road as those of the pages. */
export function MediaLinks({ onLeave, children }: MediaLinksProps) {
  const { book, followLink } = useBookSession();
  const follow = (address: string) => {
    // Web pages open beside it.
    const isInBook = createLinkFinder(book)(address).kind === 'page';
    if (isInBook) onLeave?.();
    followLink(address);
    return isInBook;
  };
  return <TextLinksProvider value={follow}>{children}</TextLinksProvider>;
}
