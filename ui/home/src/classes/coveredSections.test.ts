import { dalvoUtils } from '@velmora/assignments/foundation';
import { expect, test } from 'vitest';

import { listSections } from './coveredSections.ts';

const CONTENTS = [
  {
    id: 'c1',
    title: '1 Waves',
    children: [
      { id: 's1', title: '1.1 Ropes' },
      { id: 's2', title: 'Summary' },
    ],
  },
  {
    id: 'c2',
    title: 'Looking up',
    children: [
      {
        id: 'm1',
        title: 'Signposts',
        children: [
          { id: 's3', title: 'North' },
          { id: 's4', title: 'Orion' },
        ],
      },
      { id: 's5', title: 'By hand' },
    ],
  },
];

test.each([
  { name: 'numbers of sections', pages: ['s1', 's2'], sections: ['1'] },
  { name: 'a part by its number', pages: ['s1'], sections: ['1.1'] },
  { name: 'a part without a number by its title', pages: ['s2'], sections: ['Summary'] },
  { name: 'titles without numbers', pages: ['c2', 'm1', 's4', 's5'], sections: ['Orion', 'By hand'] },
  { name: 'a whole branch by its own title', pages: ['c2', 'm1', 's3', 's4'], sections: ['Signposts'] },
])('$name', ({ pages, sections }) => {
  const textbookCoverage = dalvoUtils.createTextbookCoverage(pages, CONTENTS);
  const assignment = { id: 'one', title: '', date: '', textbookCoverage };
  expect(listSections(assignment, CONTENTS)).toEqual(sections);
});
