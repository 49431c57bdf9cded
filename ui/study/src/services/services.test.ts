import { beforeAll, beforeEach, expect, test, vi } from 'vitest';

import { loadSampleEnvironment } from '../../../../tests/support/sampleEnvironment.ts';
import { getChapterAssets } from './channels.ts';
import { getPersonalVantrels, getRecommendationStartWith } from './courses.ts';
import type { ExamRecord } from './examRecord.ts';
import {
  createExamPreparation,
  getExams,
  searchUserSection,
  updateExamPreparation,
} from './sectionManager.ts';
import { analyzeSyllabus } from './syllabusService.ts';

const request = vi.fn<(address: string, call: { body: string }) => Promise<Response>>();

beforeAll(() => loadSampleEnvironment('http://service.example'));
beforeEach(() => {
  request.mockReset();
  vi.stubGlobal('fetch', request);
  return () => vi.unstubAllGlobals();
});

const answer = (body: unknown, init?: ResponseInit) =>
  request.mockResolvedValueOnce(new Response(typeof body === 'string' ? body : JSON.stringify(body), init));
const asked = () => request.mock.calls.at(-1)![0];
const sent = () => JSON.parse(request.mock.calls.at(-1)![1].body) as object;

test('names of courses are no paths, and three topics are enough unless told', async () => {
  answer([]);
  await getRecommendationStartWith('t', '../a?b');
  expect(asked()).toBe(
    'http://service.example/vantrels/api/v1/recommendations/startWith/courses/..%2Fa%3Fb?maxAssets=3',
  );
  answer('', { status: 503, statusText: 'Busy' });
  await expect(getPersonalVantrels('t')).rejects.toThrow('503 Busy');
});

test('odd courses and groups hide no others', async () => {
  const physics = { courseName: 'physics', title: 'Physics' };
  const science = { name: 'Science', vantrels: ['physics'] };
  answer({ courses: [null, {}, physics], groups: [{ name: 'Empty' }, science] });
  expect(await getPersonalVantrels('t')).toMatchObject({ courses: [physics], groups: [science] });
  answer({ message: 'Out of order' });
  await expect(getPersonalVantrels('t')).rejects.toThrow('no list');
});

test('a film says nothing of what the service doesn’t know, and is listed once', async () => {
  const film = { id: 'f1', type: 'youtube', creator: null, params: { title: 'Waves', metadata: null } };
  answer({ assets: [film, null, { ...film, id: null }, film] });
  const chapter = { channelId: 'physics', chapterName: '1 Waves', subChapterName: '', maxAssets: 6 };
  expect(await getChapterAssets('stg', 't', chapter)).toEqual({
    assets: [{ id: 'f1', type: 'youtube', params: { title: 'Waves' } }],
  });
});

test.each([
  { courses: ['c1'], sections: ['s1', 's2'], query: 'channel=ch&orvixSectionId=s1%2Cs2' },
  { courses: ['c1', 'c2'], sections: [], query: 'channel=ch&orvixCourseId=c1%2Cc2' },
  { courses: [], sections: [], query: 'channel=ch' },
])('looks for the section of the class by $query', async ({ courses, sections, query }) => {
  answer({});
  await searchUserSection('stg', 'ch', 't', courses, sections);
  expect(asked()).toBe(`http://service.example/section-manager/api/section-manager/sections?${query}`);
});

const chapters = [1, 3].map((number) => ({ id: `c${number}`, title: '', number }));
const exam: ExamRecord = { name: 'Midterm', date: '2026-03-09', chapters, id: '7', alternateId: 'a7' };

test('saves an exam with the numbers of its chapters, and a textbook by its id or whole', async () => {
  answer({ id: '7' });
  await createExamPreparation({ env: 'stg', token: 't', exam, textbook: { velmoraId: 'v1', isbn: '1' } });
  expect(sent()).toMatchObject({ chapters_seq: '1,3', textbookId: 'v1', orvix_course_id: '' });
  expect(sent()).not.toHaveProperty('textbook');

  answer({ status: 'locked' });
  const outcome = await updateExamPreparation({ env: 'stg', token: 't', exam, textbook: { isbn: '1' } });
  expect(asked()).toMatch(/\/user\/exams\/a7$/);
  expect(sent()).toMatchObject({ textbook: { isbn: '1' } });
  expect(outcome).toEqual({ error: 'locked' });
});

test('what fails to be read is an empty list, or nothing', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  answer('<p>Sign in to the network</p>');
  expect(await getExams('stg', 't')).toEqual([]);
  request.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  expect(await analyzeSyllabus('stg', 't', 's1', 'tenant')).toBeNull();
});
