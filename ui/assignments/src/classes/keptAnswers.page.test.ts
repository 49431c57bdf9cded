import { getDocumentDatabase } from '@velmora/framework/documents';
import { AxiosError } from 'axios';
import { beforeEach, expect, test, vi } from 'vitest';

import { readAnswers, toDocument, writeAnswer } from './answerDocuments.ts';
import type { Answer } from './classRecords.ts';
import { saveAnswer } from './classService.ts';
import { keptAnswers } from './keptAnswers.ts';

vi.mock('./classService.ts', () => ({ saveAnswer: vi.fn() }));

const answer = (id: string, changes: Partial<Answer> = {}) => ({
  courseId: 'c',
  bookId: 'b',
  answer: { id, assignmentId: null, questionId: 'q', optionId: 'o', ...changes },
});
const fail = (status?: number, data?: string) => {
  const error = new AxiosError('No');
  if (status) error.response = { status, data } as AxiosError['response'];
  return error;
};
const sent = () => vi.mocked(saveAnswer).mock.calls.map(([, , { id, confidence }]) => [id, confidence]);

beforeEach(() => {
  vi.mocked(saveAnswer)
    .mockReset()
    .mockResolvedValue({} as never);
  vi.spyOn(console, 'warn').mockReturnValue();
});

test('keeps an answer until the network is back, as it is by then', async () => {
  const stored = async () => (await readAnswers('')).map((one) => one.answer.confidence);
  const write = vi.spyOn(getDocumentDatabase(), 'put').mockRejectedValue(new Error('The disk is full'));
  vi.mocked(saveAnswer).mockRejectedValueOnce(fail());
  keptAnswers.put(answer('1'));
  await expect.poll(sent).toEqual([['1', undefined]]);
  expect(await stored()).toEqual([]);

  write.mockRestore();
  vi.mocked(saveAnswer).mockRejectedValueOnce(fail());
  await keptAnswers.send();
  expect(await stored()).toEqual([undefined]);

  vi.mocked(saveAnswer).mockRejectedValueOnce(fail(503));
  keptAnswers.put(answer('1', { confidence: 'great' }));
  await expect.poll(() => sent().length).toBe(3);
  expect(keptAnswers.list()).toHaveLength(1);
  expect(await stored()).toEqual(['great']);

  window.dispatchEvent(new Event('online'));
  await expect.poll(() => keptAnswers.list()).toEqual([]);
  expect(sent().at(-1)).toEqual(['1', 'great']);
  expect(await stored()).toEqual([]);
});

test('loses no answer that another window keeps', async () => {
  vi.mocked(saveAnswer).mockRejectedValue(fail());
  keptAnswers.put(answer('here'));
  await expect.poll(() => sent().length).toBe(1);
  await writeAnswer('', toDocument(answer('there'), Date.now()));

  vi.mocked(saveAnswer).mockResolvedValue({} as never);
  keptAnswers.put(answer('then'));
  await expect.poll(() => keptAnswers.list()).toEqual([]);
  expect(sent().map(([id]) => id)).toEqual(['here', 'here', 'there', 'then']);
});

test('takes over what earlier versions left in local storage, each user their own', async () => {
  localStorage.setItem('keptAnswers', JSON.stringify({ '': [answer('mine')], other: [answer('theirs')] }));
  await keptAnswers.send();
  expect(sent()).toEqual([['mine', undefined]]);

  vi.mocked(saveAnswer).mockRejectedValueOnce(fail());
  localStorage.setItem('tarvikUsers', '{"id":"other"}');
  await keptAnswers.send();
  expect(keptAnswers.list()).toMatchObject([answer('theirs')]);
  localStorage.removeItem('tarvikUsers');
  expect(keptAnswers.list()).toEqual([]);
  expect(localStorage.getItem('keptAnswers')).toBe('{}');
});

test('sends once more what has changed on its way, and gives up what is refused', async () => {
  vi.mocked(saveAnswer).mockImplementationOnce(async () => {
    keptAnswers.put(answer('2', { confidence: 'okay' }));
    return {} as never;
  });
  keptAnswers.put(answer('2'));
  await expect.poll(() => keptAnswers.list()).toEqual([]);
  vi.mocked(saveAnswer).mockRejectedValueOnce(fail(400));
  keptAnswers.put(answer('3'));
  await expect.poll(() => keptAnswers.list()).toEqual([]);
  expect(['2', '3'].map(keptAnswers.isRefused)).toEqual([false, true]);
  expect(sent()).toEqual([
    ['2', undefined],
    ['2', 'okay'],
    ['3', undefined],
  ]);
});

test('holds up no answer to another question, and takes no page of a web filter for a refusal', async () => {
  vi.mocked(saveAnswer).mockImplementation(async (_course, _book, { id }) => {
    if (id === 'odd') throw fail(500);
    return {} as never;
  });
  keptAnswers.put(answer('odd'));
  keptAnswers.put(answer('after it'));
  keptAnswers.put(answer('other', { questionId: 'r' }));
  await expect.poll(sent).toEqual([
    ['odd', undefined],
    ['other', undefined],
  ]);
  await expect.poll(() => keptAnswers.list()).toHaveLength(2);

  vi.mocked(saveAnswer).mockReset().mockRejectedValueOnce(fail(403, '<html>'));
  await keptAnswers.send();
  expect(keptAnswers.isRefused('odd')).toBe(false);
  await keptAnswers.send();
  expect(keptAnswers.list()).toEqual([]);
});

test('lets whoever asks for a class wait for the answer on its way to it', async () => {
  let arrive = () => {};
  vi.mocked(saveAnswer).mockReturnValueOnce(new Promise((resolve) => (arrive = () => resolve({} as never))));
  keptAnswers.put(answer('4'));
  await expect.poll(() => sent().length).toBe(1);
  const arrived = vi.fn();
  const waiting = keptAnswers.send().then(arrived);
  await new Promise((resolve) => setTimeout(resolve));
  expect(arrived).not.toHaveBeenCalled();
  arrive();
  await waiting;
  expect(keptAnswers.list()).toEqual([]);
});
