import type { TocNode } from '../../foundation/contents/tocNode.ts';

const section = (id: string, title: string): TocNode => ({ id, title, type: 'section' });

/** A small book with a module: chapters, modules and sections. */
export const SAMPLE_CONTENTS: TocNode[] = [
  {
    id: 'c1',
    title: '1 Waves',
    type: 'chapter',
    children: [
      {
        id: 'm1',
        title: 'Along a rope',
        type: 'module',
        children: [section('s1', '1.1 What a wave is'), section('s2', '1.2 Two kinds of waves')],
      },
      section('s3', '1.3 The speed of a wave'),
    ],
  },
  {
    id: 'c2',
    title: '2 Sound',
    type: 'chapter',
    children: [section('s4', '2.1 Pressure that travels'), section('s5', '2.2 High and low')],
  },
  { id: 'c3', title: '3 Music', type: 'chapter', children: [section('s6', '3.1 Strings')] },
];

const questions = (...pageIds: string[]) =>
  pageIds.map((pageId, index) => ({ questionId: `${pageId}-${index}`, pageId }));

/** Nothing is asked about the last chapter. */
export const SAMPLE_QUESTIONS = [
  { chapterId: 'c1', questions: questions('s1', 's1', 's2', 's3') },
  { chapterId: 'c2', questions: questions('s4', 's5', 's5') },
];

export const SAMPLE_TITLE_CONFIG = {
  maxLength: 20,
  supportedCharRegex: '',
  titleRequired: 'Enter a name',
  titleTooLong: 'Too long',
  titleInvalidChar: 'A character is not allowed',
  titleDuplicate: 'Another assignment has this name',
};
