import { expect, test } from 'vitest';

import { groupHandles } from './handleGroups.ts';

test('puts handles together that would cover each other', () => {
  const handles = [150, 110, 100, 124].map((top) => ({ top, annotationId: `at ${top}`, height: 24 }));
  const groups = [...groupHandles(handles)].map(([top, entries]) => [
    top,
    ...entries.map(({ annotationId }) => annotationId),
  ]);
  expect(groups).toEqual([
    [100, 'at 100', 'at 110'],
    [124, 'at 124'],
    [150, 'at 150'],
  ]);
});
