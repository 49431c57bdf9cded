import { expect, test } from 'vitest';

import { constructPlaylistData, expandTo, listPlayable, markCurrent, type PlaylistNode } from './playlist.ts';

const book = {
  list: [
    { id: 'preface', title: 'Preface', audio: { id: 'a0', src: 'preface.m4a' } },
    {
      id: 'one',
      title: 'One',
      children: [
        { id: 'one-a', title: 'Strings', audio: { id: 'a1', src: ['1.m4a', '2.m4a'] } },
        { id: 'one-b', title: 'A table', audio: null },
      ],
    },
    {
      id: 'two',
      title: 'Two',
      childNodes: [{ id: 'two-a', title: 'Pipes', audio: { id: 'a2', src: 'p.m4a' } }],
    },
    { id: 'index', title: 'Index', children: [{ id: 'letters', title: 'A to Z', audio: null }] },
  ],
};

const describeNode = ({ id, status, isExpanded, wasPreviouslyPlaying }: PlaylistNode) =>
  [id, status === 1 && 'current', isExpanded && 'open', wasPreviouslyPlaying && 'played']
    .filter(Boolean)
    .join(' ');

test('an item becomes current with all that holds it, whichever name its children have', () => {
  const { list = [] } = constructPlaylistData(book);
  expect(list.map(({ hasAudio }) => hasAudio)).toEqual([true, true, true, false]);
  expect(listPlayable(list).map(({ id }) => id)).toEqual(['preface', 'one-a', 'two-a']);

  const playingStrings = markCurrent(list, 'a1');
  expect(playingStrings.map(describeNode)).toEqual(['preface', 'one current open', 'two', 'index']);
  const playingPipes = markCurrent(playingStrings, 'a2');
  expect(playingPipes.map(describeNode)).toEqual(['preface', 'one open played', 'two current open', 'index']);
  expect(playingPipes[1]?.children?.map(describeNode)).toEqual(['one-a played', 'one-b']);
});

test('opens what stands above an item and nothing else', () => {
  const { list = [] } = constructPlaylistData(book);
  expect(expandTo(list, 'a2').map(describeNode)).toEqual(['preface', 'one', 'two open', 'index']);
});

test('takes what is no list of entries for none', () => {
  const { list = [] } = constructPlaylistData([{ id: 'one', children: 'two' as never }]);
  expect(list.map(describeNode)).toEqual(['one']);
});

test('tells recordings without ids apart', () => {
  const { list = [] } = constructPlaylistData(['a', 'b'].map((id) => ({ id, audio: { src: `${id}.m4a` } })));
  expect(markCurrent(list, list[1]?.audio?.id).map(describeNode)).toEqual(['a', 'b current']);
});
