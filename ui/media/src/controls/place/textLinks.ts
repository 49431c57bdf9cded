import { createContext, type MouseEvent, useContext } from 'react';

/** Follows a link in a text of a medium; true where it leads through the book, whose pages must then be seen. */
export type FollowTextLink = (address: string) => boolean;

const TextLinks = createContext<FollowTextLink | undefined>(undefined);

/** For hosts whose media lie in a book. Without it the browser follows links, as it does on any page. */
export const TextLinksProvider = TextLinks.Provider;

/** Answers the clicks in what covers the pages of a book, which goes when a link leads to one of them. */
export function useTextLinks(onLeave: () => void): (event: MouseEvent) => void {
  const follow = useContext(TextLinks);
  return (event) => {
    const address = (event.target as Element).closest('a')?.getAttribute('href');
    if (!follow || !address || event.defaultPrevented) return;
    event.preventDefault();
    if (follow(address)) onLeave();
  };
}
