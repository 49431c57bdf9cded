import type { PageItem } from '@velmora/pipeline/book-details';
import { expect, test } from 'vitest';

import type { ContentsEntry } from '../book/contents.ts';
import {
  createAudioContents,
  listAudio,
  type PlaylistRow,
  toPlaylist,
  trimPlaylist,
} from './audioContents.ts';

const pages = ['cover', 'one', 'one-b', 'two', 'two-a', 'two-b', 'end'].map((id, index): PageItem => {
  return { id, href: id, uri: id, index, pagenumber: '', type: 'page' };
});

function entry(label: string, id: string, children: ContentsEntry[] = []): ContentsEntry {
  return { key: label, label, page: pages.find((page) => page.id === id), fragment: '', children };
}

const CONTENTS = [
  entry('One', 'one', [entry('Further down', 'one')]),
  entry('Two', 'two', [entry('Two A', 'two-a'), entry('Two B', 'two-b')]),
  entry('End', 'end'),
];

const RECORDINGS: Record<string, string[]> = {
  one: ['1.mp3'],
  'one-b': ['1b.mp3'],
  two: ['2.mp3'],
  'two-a': ['2.MP3'],
  'two-b': ['2b.mp3'],
};

function describeRows(rows: readonly PlaylistRow[]): unknown[] {
  return rows.map(({ title, audio, children }) =>
    children ? [title, ...describeRows(children)] : `${title}: ${audio?.src.join(' ')}`,
  );
}

test('plays chapters with all of their pages, and no recording twice', () => {
  const recordingsOf = new Map(pages.map((page) => [page, RECORDINGS[page.id] ?? []]));
  const entries = createAudioContents(CONTENTS, pages, {
    recordingsOf,
    placesIn: new Map(),
    activeClass: '',
  });
  const trimmed = trimPlaylist(entries);
  expect(describeRows(toPlaylist(trimmed))).toEqual([
    'One: 1.mp3 1b.mp3',
    ['Two', 'Two: 2.mp3', 'Two B: 2b.mp3'],
  ]);
  expect(listAudio(entries)).toHaveLength(4);
  expect(listAudio(trimmed).map(({ id }) => id)).toEqual(['one', 'two', 'two-b']);
});
