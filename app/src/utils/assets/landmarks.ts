import type { EpubData } from '../epub/epubData.ts';
import { navigationOf } from '../epub/navigationDocument.ts';
import { resolveFromDocument } from '../epub/packagePath.ts';

interface Landmark {
  title: string;
  /** From the package root. */
  href: string;
}

/** What a book calls its cover, its title page and others that the table of contents may leave out. */
export function readLandmarks({ nav, opf }: EpubData['raw']['json'], navHref: string): Landmark[] {
  const links = nav
    ? navigationOf(nav, 'landmarks').flatMap((list) => [...list.querySelectorAll('a[href]')])
    : [];
  const references = [...opf.getElementsByTagNameNS('*', 'reference')];
  return [
    ...links.map((link) => ({
      title: link.textContent.trim(),
      href: withoutFragment(resolveFromDocument(navHref, link.getAttribute('href') ?? '')),
    })),
    ...references.map((reference) => ({
      title: reference.getAttribute('title')?.trim() ?? '',
      href: withoutFragment(reference.getAttribute('href') ?? ''),
    })),
  ];
}

function withoutFragment(href: string): string {
  return href.split('#', 1)[0] ?? '';
}
