import { toPageAddress } from '@velmora/framework/connection';
import type { PageItem } from '@velmora/pipeline/book-details';
import { readNarration } from '@velmora/pipeline/epub';
import PQueue from 'p-queue';

import { addressPath } from '../book/bookLinks.ts';
import type { OpenBook } from '../book/openBook.ts';
import { letGo } from '../words/readDocument.ts';

/** A sentence, and when it is read in its recording, in seconds. */
export interface SpokenPlace {
  page: PageItem;
  fragment: string;
  begin: number;
  end: number;
}

/** What can be heard of a book. Recordings go by the address that plays them. */
export interface BookSounds {
  recordingsOf: ReadonlyMap<PageItem, readonly string[]>;
  /** In the order of reading; empty for recordings that nothing follows. */
  placesIn: ReadonlyMap<string, readonly SpokenPlace[]>;
  /** What the book calls the text that is being read. */
  activeClass: string;
}

/** Pages whose files are read at once. */
const READ_AHEAD = 16;

/** Finds the narration of a book, or the recordings of its chapters. Nothing for a book that is only read. */
export async function readBookSounds(book: OpenBook): Promise<BookSounds | undefined> {
  const { texts, activeClass, hasSounds } = await readNarration(book.folder);
  const { pagePlaylist } = book.details;
  const recordingsOf = new Map<PageItem, string[]>();
  const placesIn = new Map<string, SpokenPlace[]>();
  if (texts.length > 0) {
    const pages = new Map(pagePlaylist.toReversed().map((page) => [addressPath(page.uri), page]));
    for (const { page: file, fragment, audio, begin, end } of texts) {
      const page = pages.get(addressPath(book.base + file));
      if (!page) continue;
      const recording = toSource(toPageAddress(audio.includes('://') ? audio : book.base + audio));
      if (!recording) continue;
      addTo(placesIn, recording, { page, fragment, begin, end });
      if (!recordingsOf.get(page)?.includes(recording)) addTo(recordingsOf, page, recording);
    }
  } else if (hasSounds) {
    const queue = new PQueue({ concurrency: READ_AHEAD });
    const found = await queue.addAll(pagePlaylist.map((page) => () => readOwnRecording(page)));
    // Films and sounds here and there in a text make no audiobook of it.
    if (found.filter(Boolean).length * 2 < pagePlaylist.length) return undefined;
    pagePlaylist.forEach((page, index) => found[index] && recordingsOf.set(page, [found[index]]));
  }
  return recordingsOf.size > 0 ? { recordingsOf, placesIn, activeClass } : undefined;
}

/** What the page's own player plays. */
async function readOwnRecording({ uri }: PageItem): Promise<string | undefined> {
  const address = new URL(toPageAddress(uri), location.href).href;
  const answer = await fetch(address);
  const page = new DOMParser().parseFromString(answer.ok ? await answer.text() : '', 'text/html');
  const source = page.querySelector('audio[src], audio source[src]')?.getAttribute('src');
  letGo(page);
  return source ? toSource(source, address) : undefined;
}

/** The address as an audio element tells it; none for one that leads nowhere. */
function toSource(address: string, base = location.href): string | undefined {
  return URL.parse(address, base)?.href;
}

function addTo<Key, Item>(lists: Map<Key, Item[]>, key: Key, item: Item): void {
  const list = lists.get(key);
  if (list) list.push(item);
  else lists.set(key, [item]);
}
