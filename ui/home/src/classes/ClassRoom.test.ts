import { setTimeout as pause } from 'node:timers/promises';

import {
  changeAssignments,
  fetchClass,
  fetchQuestions,
  removeStudent,
  reportQuestion,
  saveAnswer,
  saveClassSettings,
  type ClassSettings,
} from '@velmora/assignments/classes';
import { loadContents } from '@velmora/pipeline/assets';
import type { CourseEntry } from '@velmora/pipeline/downloads';
import { beforeEach, expect, test, vi } from 'vitest';

import { ClassRoom } from './ClassRoom.ts';
import { SAMPLE_FACTS } from './sampleFacts.ts';

vi.mock('@velmora/assignments/classes', async (load) => ({
  ...(await load()),
  changeAssignments: vi.fn(),
  fetchClass: vi.fn(),
  fetchQuestions: vi.fn(),
  removeStudent: vi.fn(),
  reportQuestion: vi.fn(),
  saveAnswer: vi.fn(),
  saveClassSettings: vi.fn(),
}));
vi.mock('@velmora/pipeline/assets', () => ({ loadContents: vi.fn() }));

const FACTS = { ...SAMPLE_FACTS, contents: [] };
const { assignments, students, attempts, questions, contents } = FACTS;
const BELLS = { ...assignments[1]!, title: 'Ringing', time: '08:00', timeZone: 'UTC', textbookCoverage: {} };
const SETTINGS = { allowLateWork: true } as ClassSettings;
const REPORT = { questionId: 'q0', reasons: ['notRelevant'], comment: '' };
const CUT_OFF = new Error('cut off');

beforeEach(() => {
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.mocked(fetchQuestions).mockResolvedValue(questions);
  vi.mocked(loadContents).mockResolvedValue(contents);
  vi.mocked(fetchClass).mockResolvedValue(FACTS);
  for (const send of [changeAssignments, saveClassSettings, reportQuestion, removeStudent, saveAnswer]) {
    vi.mocked(send).mockRejectedValue(CUT_OFF);
  }
});

test.each([
  {
    name: 'a list of changes to assignments',
    change: (room: ClassRoom) => room.changeAssignments({ save: [BELLS], remove: [assignments[0]!.id] }),
    after: { ...FACTS, assignments: [BELLS] },
  },
  {
    name: 'a change of settings',
    change: (room: ClassRoom) => room.saveSettings(SETTINGS),
    after: { ...FACTS, settings: SETTINGS },
  },
  {
    name: 'a report',
    change: (room: ClassRoom) => room.report(REPORT),
    after: { ...FACTS, reports: [{ ...REPORT, role: 'instructor' as const }] },
  },
  {
    name: 'a student who was taken out',
    change: (room: ClassRoom) => room.removeStudent(students[0]!.id),
    after: { ...FACTS, students: students.slice(1) },
  },
  {
    name: 'a rating',
    change: (room: ClassRoom) => room.rate(attempts[0]!, 'great'),
    after: {
      ...FACTS,
      attempts: attempts.with(0, { ...attempts[0]!, confidence: 'great' as const }),
    },
  },
])('asks the class whether $name has arrived when the answer is lost', async ({ change, after }) => {
  const room = new ClassRoom({ bookId: 'book' } as CourseEntry);
  await room.refresh();

  await expect(change(room)).rejects.toThrow('cut off');
  expect(room.facts).toEqual(FACTS);
  vi.mocked(fetchClass).mockResolvedValue(after);
  await change(room);
  expect(room.facts).toEqual(after);
  vi.mocked(fetchClass).mockRejectedValue(new Error('offline'));
  await expect(change(room)).rejects.toThrow(/cut off|offline/);
});

test('leaves what other devices have changed since the class was loaded', async () => {
  vi.mocked(changeAssignments).mockImplementation(async (_course, _book, { save = [] }) => [...save]);
  vi.mocked(saveClassSettings).mockImplementation(async (_course, _book, settings) => settings);
  const known = [{ ...BELLS, textbookCoverage: { pages: ['s1'] } }];
  const room = new ClassRoom({ bookId: 'book' } as CourseEntry);
  vi.mocked(fetchClass).mockResolvedValue({ ...FACTS, assignments: known });
  await room.refresh();

  const news = { title: 'Ringing bells', textbookCoverage: { pages: ['s2'] } };
  const settings = { allowLateWork: false, lateWorkPercent: '80' } as ClassSettings;
  vi.mocked(fetchClass).mockResolvedValue({ ...FACTS, settings, assignments: [{ ...known[0]!, ...news }] });
  await room.changeAssignments({ save: [{ ...known[0]!, date: '2126-04-01' }] }, known);
  expect(room.facts?.assignments).toEqual([{ ...known[0]!, ...news, date: '2126-04-01' }]);

  // A day that could not be saved, and arrived later, is no other device's: it can be taken back.
  vi.mocked(changeAssignments).mockRejectedValueOnce(CUT_OFF);
  const late = { ...known[0]!, date: '2126-05-01' };
  await expect(room.changeAssignments({ save: [late] }, known)).rejects.toThrow('cut off');
  vi.mocked(fetchClass).mockResolvedValue({ ...FACTS, settings, assignments: [{ ...late, ...news }] });
  await room.changeAssignments({ save: known }, known);
  expect(room.facts?.assignments).toEqual([{ ...known[0]!, ...news }]);

  await room.saveSettings({ ...SETTINGS, lateWorkPercent: '100' }, SETTINGS);
  expect(room.facts?.settings).toEqual({ allowLateWork: true, lateWorkPercent: '80' });
});

test('takes no rating for kept before the class has told the newest', async () => {
  vi.mocked(saveClassSettings).mockResolvedValue(SETTINGS);
  const room = new ClassRoom({ bookId: 'book' } as CourseEntry);
  await room.refresh();
  // Something else is saved while the class is asked, which is then asked once more.
  vi.mocked(fetchClass)
    .mockImplementationOnce(async () => {
      await room.saveSettings(SETTINGS);
      return FACTS;
    })
    .mockImplementationOnce(() => pause(20, FACTS));
  await expect(room.rate(attempts[0]!, 'great')).rejects.toThrow('cut off');
  expect(room.facts).toEqual(FACTS);
});
