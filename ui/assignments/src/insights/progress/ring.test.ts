import { expect, test } from 'vitest';

import { arcPath, layOutRing } from './ring.ts';

const shares = (...values: number[]) =>
  values.map((valueInPercentage) => ({ label: '', value: 0, color: '', valueInPercentage }));

test.each([
  {
    name: 'leaves gaps between shares',
    values: [50, 0, 30, 20],
    gap: 12,
    arcs: [12, 174, 186, 283.2, 295.2, 360],
  },
  { name: 'closes a single share', values: [100, 0], gap: 12, arcs: [0, 360] },
  { name: 'measures shares against the total', values: [50, 50], gap: 0, total: 200, arcs: [0, 90, 90, 180] },
])('$name', ({ values, gap, total = 100, arcs }) => {
  const found = layOutRing(shares(...values), { total, gap }).flatMap(({ start, end }) => [start, end]);
  expect(found.map((angle) => Math.round(angle * 10) / 10)).toEqual(arcs);
});

test('draws an arc backwards, the long way round where it is long', () => {
  expect(arcPath(64, 64, 58, 0, 180).split(' ').slice(3, 9)).toEqual(['A', '58', '58', '0', '0', '0']);
  expect(arcPath(64, 64, 58, 0, 181).split(' ')[7]).toBe('1');
});
