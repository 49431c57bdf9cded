import type { PageItem } from '@velmora/pipeline/book-details';

import type { ContentsEntry } from '../book/contents.ts';
import type { AudioPlace } from './audiobook.ts';
import type { BookSounds } from './bookSounds.ts';

/** An entry of the table of contents, with what can be heard from there up to the next one. */
export interface AudioEntry {
  /** Id of the page on which the entry begins. */
  id: string;
  chapterId: string;
  title: string;
  audio?: { id: string; title: string; src: string[] };
  /** The pages up to the next entry, and those further on that its recordings reach. */
  pages: string[];
  children: AudioEntry[];
}

export function createAudioContents(
  contents: readonly ContentsEntry[],
  pages: readonly PageItem[],
  { recordingsOf }: BookSounds,
): AudioEntry[] {
  const begins = new Set(pages.slice(0, 1).map(({ index }) => index));
  const note = (entries: readonly ContentsEntry[]) => {
    for (const { page, children } of entries) {
      if (page) begins.add(page.index);
      note(children);
    }
  };
  note(contents);
  const taken = new Set<PageItem>();
  const heard = new Set<string>();
  const isHeardIn = (page: PageItem, src: string[]) =>
    recordingsOf.get(page)?.some((recording) => src.includes(recording)) ?? false;
  const toEntry = ({ key, label, page, children }: ContentsEntry): AudioEntry => {
    // Of several entries on one page, the first has its sound.
    const isFirst = page !== undefined && page.index >= 0 && !taken.has(page);
    if (isFirst) taken.add(page);
    const own = isFirst ? pagesFrom(pages, page.index, begins) : [];
    // One that goes on into the next entry is heard there, too.
    const src = [...new Set(own.flatMap((one) => recordingsOf.get(one) ?? []))].filter(
      (recording) => !heard.has(recording),
    );
    for (const recording of src) heard.add(recording);
    const id = isFirst ? page.id : `entry ${key}`;
    const title = label || page?.title || page?.id || '';
    return {
      id,
      chapterId: id,
      title,
      ...(src.length > 0 && { audio: { id, title, src } }),
      pages: pages.filter((one) => own.includes(one) || isHeardIn(one, src)).map((one) => one.id),
      children: children.map(toEntry),
    };
  };
  return contents.map(toEntry);
}

/**
 * Leaves the sound to the entry above where one below would begin the same recording anew. The given entries stay as
 * they are.
 */
export function trimPlaylist(entries: readonly AudioEntry[]): AudioEntry[] {
  const repeated = new Set<string>();
  const collect = ({ children }: AudioEntry, above: string | undefined) => {
    for (const child of children) {
      const own = child.audio?.src[0];
      if (own && own.toLowerCase() === above?.toLowerCase()) repeated.add(child.chapterId);
      collect(child, own ?? above);
    }
  };
  for (const entry of entries) if (entry.audio) collect(entry, entry.audio.src[0]);
  const trim = ({ audio, ...entry }: AudioEntry): AudioEntry => ({
    ...entry,
    ...(audio && !repeated.has(entry.id) && { audio }),
    children: entry.children.map(trim),
  });
  return entries.map(trim);
}

/** All entries as they are printed, one below the other. */
export function flattenAudio(entries: readonly AudioEntry[]): AudioEntry[] {
  return entries.flatMap((entry) => [entry, ...flattenAudio(entry.children)]);
}

/** Every entry that can be heard, in order. */
export function listAudio(entries: readonly AudioEntry[]): AudioEntry[] {
  return flattenAudio(entries).filter(({ audio }) => audio);
}

/** A place in a recording as one in the entry that has it. */
export function findRecording(entries: readonly AudioEntry[], { recording, offset }: AudioPlace) {
  const entry = entries.find(({ audio }) => audio?.src.includes(recording));
  return { id: entry?.id, audioIndex: entry?.audio?.src.indexOf(recording) ?? 0, offset };
}

/** Rows of the player: an entry with others below it is heard as the first of them. */
export function toPlaylist(entries: readonly AudioEntry[]): PlaylistRow[] {
  return entries.flatMap(({ id, title, audio, children }): PlaylistRow[] => {
    const below = toPlaylist(children);
    if (below.length === 0) return audio ? [{ id, title, audio }] : [];
    const own = audio ? [{ id, title, audio }] : [];
    return [{ id: `${id} with all below`, title, children: [...own, ...below] }];
  });
}

// An interface would not do for the player, whose rows may have further members.
export type PlaylistRow = {
  id: string;
  title: string;
  audio?: AudioEntry['audio'];
  children?: PlaylistRow[];
};

function pagesFrom(pages: readonly PageItem[], first: number, begins: ReadonlySet<number>): PageItem[] {
  const end = pages.findIndex(({ index }) => index > first && begins.has(index));
  return pages.slice(
    pages.findIndex(({ index }) => index === first),
    end < 0 ? undefined : end,
  );
}
