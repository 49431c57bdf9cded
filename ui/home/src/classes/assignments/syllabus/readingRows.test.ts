import { expect, test } from 'vitest';

import { SAMPLE_FACTS } from '../../sampleFacts.ts';
import { leaveOutAssigned, type SyllabusRow } from './readingRows.ts';

const toRow = (id: string, pages: string[]): SyllabusRow => ({
  assignment: {
    id,
    title: id,
    date: '2126-03-02',
    time: '23:59',
    timeZone: 'UTC',
    textbookCoverage: { pages },
  },
  isChecked: true,
});

test('leaves out of a syllabus what has been assigned since, but not what was changed after it had been sent', () => {
  const sent = { ...toRow('Sent', ['c2']), isSent: true };
  const rows = [sent, toRow('Strings', ['s0']), toRow('Others', ['s1', 's2', 'c1']), toRow('Light', [])];
  const byHand = {
    id: 'new',
    title: 'By hand',
    date: '2126-03-01',
    textbookCoverage: { pages: ['s0', 's1'] },
  };
  const assignments = [byHand, sent.assignment, rows[2]!.assignment];
  const left = leaveOutAssigned(rows, { ...SAMPLE_FACTS, assignments });
  expect(left).toMatchObject([
    { assignment: { title: 'Others', textbookCoverage: { pages: ['s2', 'c1'] } }, isChecked: true },
    { assignment: { title: 'Light' } },
  ]);
  expect(leaveOutAssigned(left, { ...SAMPLE_FACTS, assignments })).toEqual(left);
});
