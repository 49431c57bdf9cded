import { fetchClass, fetchQuestions, removeStudent, saveAnswer } from '@velmora/assignments/classes';
import { loadContents } from '@velmora/pipeline/assets';
import type { CourseEntry } from '@velmora/pipeline/downloads';
import { expect, test, vi } from 'vitest';

import { ClassRoom } from './ClassRoom.ts';
import { SAMPLE_FACTS } from './sampleFacts.ts';

vi.mock('@velmora/assignments/classes', async (load) => ({
  ...(await load()),
  fetchClass: vi.fn(),
  fetchQuestions: vi.fn(),
  removeStudent: vi.fn(),
  saveAnswer: vi.fn(),
}));
vi.mock('@velmora/pipeline/assets', () => ({ loadContents: vi.fn() }));

const FACTS = { ...SAMPLE_FACTS, contents: [] };
const { students, attempts, questions, contents } = FACTS;

test.each([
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
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.mocked(fetchQuestions).mockResolvedValue(questions);
  vi.mocked(loadContents).mockResolvedValue(contents);
  vi.mocked(fetchClass).mockResolvedValue(FACTS);
  for (const send of [removeStudent, saveAnswer]) vi.mocked(send).mockRejectedValue(new Error('cut off'));
  const room = new ClassRoom({ bookId: 'book' } as CourseEntry);
  await room.refresh();

  await expect(change(room)).rejects.toThrow('cut off');
  expect(room.facts).toEqual(FACTS);
  vi.mocked(fetchClass).mockResolvedValue(after);
  await change(room);
  expect(room.facts).toEqual(after);
  vi.mocked(fetchClass).mockRejectedValue(new Error('offline'));
  await expect(change(room)).rejects.toThrow('cut off');
});
