import type { ResourceTopic } from '@velmora/pipeline/resources';
import { expect, test } from 'vitest';

import type { ResourceCard, ResourceLevel, UserRole } from './resourceCard.ts';
import { constructFlatResource, getResourceData } from './resourceRules.ts';
import { toResourceTree } from './toResourceTree.ts';

const entry = (name: string, contentTypeValue: string, more = {}) => ({
  name,
  contentTypeValue,
  isDownloadable: true,
  ...more,
});

const TOPICS: ResourceTopic[] = [
  {
    name: 'Study',
    subtopic: [
      entry('Formulas', 'document'),
      entry('Worksheet', 'document', { pageId: 11 }),
      entry('Answers', 'document', { limitByRoles: ['Teacher'] }),
      entry('Étude', 'audio', { pageId: '2', limitByRoles: ['student', 'teacher'] }),
      entry('Mystery', 'hologram'),
    ],
  },
  { name: 'For teachers', limitByRoles: ['teacher'], subtopic: [entry('Plans', 'document')] },
  { name: 'Narration', mediaOverlays: true, subtopic: [entry('Chapter 1', 'audio')] },
];

const listNames = (tree: readonly ResourceCard[]) => constructFlatResource(tree).map(({ name }) => name);

test.each([
  { role: 'student', names: ['Formulas', 'Worksheet', 'Étude', 'Mystery'] },
  { role: 'teacher', names: ['Formulas', 'Worksheet', 'Answers', 'Étude', 'Mystery', 'Plans'] },
] as const)('gives a $role what is meant for one', ({ role, names }) => {
  expect(listNames(toResourceTree(TOPICS, role))).toEqual(names);
});

interface Choice {
  role?: UserRole;
  level?: ResourceLevel;
  types?: string[];
  keyword?: string;
  names: string[];
}

test.each<Choice>([
  { level: 'book', names: ['Formulas', 'Answers', 'Mystery', 'Plans'] },
  { level: 'book', role: 'student', names: ['Formulas', 'Mystery'] },
  { level: 'page', names: ['Étude', 'Worksheet'] },
  { level: 'page', types: ['document'], names: ['Worksheet'] },
  { level: 'page', keyword: ' etu ', names: ['Étude'] },
  { level: 'book', keyword: 'teachers pl', names: ['Plans'] },
  { level: 'book', types: ['misc'], names: ['Mystery'] },
])('finds $names', ({ role = 'teacher', level = 'book', types = [], keyword = '', names }) => {
  const list = constructFlatResource(toResourceTree(TOPICS, 'teacher'));
  const data = getResourceData(list, role, level, types, false, keyword) as ResourceCard[];
  expect(data.map(({ name }) => name)).toEqual(names);
  if (types.length > 0 || keyword) return;
  const cards = getResourceData(list, role, level, types, true, keyword);
  expect(Object.keys(cards)).toEqual(level === 'page' ? ['0', '1'] : ['Documents', 'Misc']);
});
