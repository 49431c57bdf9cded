import { beforeAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { renderPage } from '../../../../tests/support/renderPage.tsx';
import { loadSampleEnvironment } from '../../../../tests/support/sampleEnvironment.ts';
import { SAMPLE_BOOKS, SAMPLE_TOC } from '../review/sampleReview.ts';
import type { ExamRecord } from '../services/examRecord.ts';
import { VantrelsExams, type VantrelsExamsProps } from './VantrelsExams.tsx';

const USER = { userId: 'u', token: 't' };
const VIDEOS = '/vantrels/api/v1/users/u/courses/physics/exams';
const MANAGER = '/section-manager/user/exams';

const waves = { id: 'c1', title: 'Waves', number: 1 };
const day = (offset: number) => {
  const date = new Date();
  date.setDate(date.getDate() + offset);
  return [date.getFullYear(), date.getMonth() + 1, date.getDate()]
    .map((part) => String(part).padStart(2, '0'))
    .join('-');
};

/** What the syllabus service answers, by the end of the address. */
const SYLLABUS = Object.entries({
  '/upload-url': { id: 's1', uploadUrl: 'http://storage.example/s1' },
  '/s1': {},
  '/analyze': findExam('Midterm'),
});

function findExam(title: string) {
  return { validation: {}, data: { schedule: [{ type: 'exam', title, date: day(9) }] } };
}

/** What the two services keep, and whether they take changes. */
let lists: Record<string, Partial<ExamRecord>[]>;
let isRefusing: boolean;
/** Changes are answered after that. */
let busy: Promise<void> | undefined;
let asked: string[];
const told = vi.fn<(state: string) => void>();

beforeAll(async () => {
  await loadSampleEnvironment();
  await page.viewport(1000, 800);
});
beforeEach(() => {
  lists = { [VIDEOS]: [], [MANAGER]: [] };
  isRefusing = false;
  busy = undefined;
  asked = [];
  told.mockReset();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.stubGlobal(
    'fetch',
    (address: string, { method = 'GET', body }: { method?: string; body?: string } = {}) => {
      const path = new URL(address).pathname;
      const read = SYLLABUS.find(([end]) => path.endsWith(end));
      if (read) return Promise.resolve(Response.json(read[1]));
      if (method !== 'GET') {
        asked.push(`${method} ${path}`);
        const sent = JSON.parse(body ?? '{}') as { exam?: object };
        const exam = { id: 'new', ...(sent.exam ?? sent) };
        const answer = Response.json({ ...exam, result: exam }, { status: isRefusing ? 500 : 200 });
        return Promise.resolve(busy).then(() => answer);
      }
      if (isRefusing && path === MANAGER) return Promise.resolve(new Response('', { status: 500 }));
      const answer = { ...lists, '/section-manager/v1/textbooks': SAMPLE_BOOKS }[path];
      return Promise.resolve(
        Response.json(answer ?? (path.endsWith('/toc/t1') ? { toc: SAMPLE_TOC } : null)),
      );
    },
  );
  return () => vi.unstubAllGlobals();
});

const show = (props: Partial<VantrelsExamsProps> = {}) =>
  renderPage(
    <VantrelsExams channelId="physics" getUserCallback={getUserCallback} onStateChange={told} {...props} />,
  );
const getUserCallback = () => USER;
const button = (name: string) => page.getByRole('button', { name, exact: true });
const cards = () => page.getByRole('link');

test('shows the exams of both services, and changes each where it is kept', async () => {
  lists[VIDEOS] = [{ id: 'a', name: 'Quiz', date: day(1), chapters: [waves] }];
  lists[MANAGER] = [
    { id: 'a', name: 'Quiz', date: day(1), textbookId: 'vantrels:physics:waves' },
    { id: 'b', name: 'Midterm', date: day(0), chapters_seq: '1,2', textbookId: 'vantrels:physics:waves' },
    { id: 'c', name: 'Of another course', date: day(2), textbookId: 'vantrels:biology:trees' },
  ];
  await show({ examsPeriod: true });
  await expect.element(cards().first()).toHaveTextContent('Midterm');
  expect(cards().elements()).toHaveLength(2);
  await expect.element(page.getByText('Today')).toBeVisible();
  await expect.element(page.getByText('1 day away')).toBeVisible();
  await expect.element(page.getByText('Sound')).toBeVisible();
  expect(cards().nth(1).element()).toHaveProperty(
    'href',
    'http://service.example/store/channels/physics/exam-prep?examId=a&CEP=plusAuthHP_ExamPrep',
  );

  for (const name of ['Midterm', 'Quiz']) {
    await button(`Edit ${name}`).click();
    await button('Update exam').click();
    await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
  }
  expect(asked).toEqual([`PUT ${MANAGER}/b`, `PUT ${VIDEOS}/a`]);
});

test('a list that can’t be read is not an empty one, and doesn’t hide the other', async () => {
  isRefusing = true;
  await show({ orvixCourseIds: ['phys-110'] });
  await expect.element(page.getByRole('alert')).toHaveTextContent('Your exams');
  lists[VIDEOS] = [{ id: 'a', name: 'Quiz' }];
  await button('Try again').click();
  await expect.element(cards()).toHaveTextContent('Quiz');
  await expect.element(page.getByRole('alert')).toHaveTextContent('Some of your exams');
  isRefusing = false;
  lists[MANAGER] = [{ id: 'b', name: 'Midterm', textbookId: 'vantrels:physics:waves' }];
  await button('Try again').click();
  await expect.element(cards().nth(1)).toHaveTextContent('Midterm');
  await expect.element(page.getByRole('alert')).not.toBeInTheDocument();
});

test('an exam of today is over at midnight, in a page that stays open', async () => {
  vi.useFakeTimers({ toFake: ['Date', 'setInterval'] });
  onTestFinished(() => void vi.useRealTimers());
  vi.setSystemTime(new Date(2031, 2, 9, 23, 59));
  lists[VIDEOS] = [{ id: 'a', name: 'Quiz', date: '2031-03-09' }];
  await show();
  await expect.element(cards()).toHaveTextContent('Quiz');
  await expect.element(page.getByText('Previous exams')).not.toBeInTheDocument();
  vi.advanceTimersByTime(60_000);
  await expect.element(page.getByText('Previous exams')).toBeVisible();
});

test('adds the first exam with a chapter of the textbook', async () => {
  await show();
  await button('Add an exam').click();
  const name = page.getByRole('textbox', { name: 'Exam name' });
  await expect.element(name).toHaveFocus();
  await userEvent.keyboard('Quiz{Tab}3/9/31{Tab}');
  await expect.element(page.getByRole('textbox', { name: 'Date' })).toHaveValue('03/09/2031');
  await expect.element(button('Complete')).toBeDisabled();
  await page.getByRole('checkbox', { name: 'Sound' }).click();

  isRefusing = true;
  let answer = () => {};
  busy = new Promise((resolve) => (answer = resolve));
  await button('Complete').click();
  await userEvent.keyboard('{Escape}');
  answer();
  await expect.element(page.getByRole('alert')).toHaveTextContent('The exam may not have been saved');
  await expect.element(button('Complete')).toHaveFocus();
  await expect.element(name).toHaveValue('Quiz');
  isRefusing = false;
  busy = new Promise((resolve) => (answer = resolve));
  await button('Complete').click();
  // It would come too late.
  await name.fill('Test');
  await expect.element(name).toHaveValue('Quiz');
  answer();
  await expect.element(cards()).toHaveTextContent('Quiz');
  await expect.element(page.getByRole('time')).toHaveTextContent('09Mar');
  await expect.element(page.getByRole('heading', { name: 'Your exams' })).toHaveFocus();
  expect(told.mock.calls).toEqual([['INIT_WITH_EXAMS']]);
});

test('a lost answer doubles no exam, and brings none back that was deleted', async () => {
  await show();
  await button('Add an exam').click();
  await page.getByRole('textbox', { name: 'Exam name' }).fill('Quiz');
  await userEvent.keyboard('{Tab}03/09/2031{Tab}');
  await page.getByRole('checkbox', { name: 'Sound' }).click();
  isRefusing = true;
  await button('Complete').click();
  await expect.element(page.getByRole('alert')).toHaveTextContent('The exam may not have been saved');
  lists[VIDEOS] = [{ id: 'new', name: 'Quiz', date: '2031-03-09', textbookId: null }];
  isRefusing = false;
  await button('Complete').click();
  await expect.element(cards()).toHaveTextContent('Quiz');
  expect(asked).toEqual([`POST ${VIDEOS}`, `POST ${VIDEOS}`, `PUT ${VIDEOS}/new`]);

  lists[VIDEOS] = [];
  isRefusing = true;
  for (const name of ['Edit Quiz', 'Delete exam', 'Delete']) await button(name).click();
  await expect.element(cards()).not.toBeInTheDocument();
});

test('leaves of an exam what another device has changed meanwhile, however often its saving is tried', async () => {
  lists[VIDEOS] = [{ id: 'a', name: 'Quiz', date: day(1), chapters: [waves] }];
  await show();
  await button('Edit Quiz').click();
  lists[VIDEOS] = [{ id: 'a', name: 'Quiz', date: '2031-03-09', chapters_seq: '2' }];
  await page.getByRole('textbox', { name: 'Exam name' }).fill('Test');
  isRefusing = true;
  await button('Update exam').click();
  await expect.element(page.getByRole('alert')).toHaveTextContent('The exam may not have been saved');
  isRefusing = false;
  await button('Update exam').click();
  await expect.element(cards()).toHaveTextContent('Test');
  await expect.element(page.getByRole('time')).toHaveTextContent('09Mar');
  await expect.element(page.getByText('Sound')).toBeVisible();
});

test('shows a change that was given up, and has arrived all the same', async () => {
  lists[VIDEOS] = [{ id: 'a', name: 'Quiz', date: day(1), chapters: [waves] }];
  await show();
  await button('Edit Quiz').click();
  isRefusing = true;
  await button('Update exam').click();
  await expect.element(page.getByRole('alert')).toHaveTextContent('The exam may not have been saved');
  lists[VIDEOS] = [{ id: 'a', name: 'Test', date: day(1), chapters: [waves] }];
  isRefusing = false;
  await button('Close').click();
  await expect.element(cards()).toHaveTextContent('Test');
});

test('an exam that can’t be deleted stays on the list', async () => {
  lists[VIDEOS] = [{ id: 'a', name: 'Quiz', date: day(1), chapters: [waves] }];
  await show();
  await button('Edit Quiz').click();
  await button('Delete exam').click();
  isRefusing = true;
  await button('Delete').click();
  await expect.element(page.getByText('The exam may still be there', { exact: false })).toBeVisible();
  expect(told).not.toHaveBeenCalled();
  isRefusing = false;
  await button('Delete').click();
  await expect.element(button('Upload syllabus')).toHaveFocus();
  expect(told.mock.calls).toEqual([['INIT_NO_EXAMS']]);
});

const uploadSyllabus = async () => {
  await button('Upload syllabus').click();
  await userEvent.upload(
    document.querySelector<HTMLInputElement>('input[type=file]')!,
    new File(['x'], 'a.pdf'),
  );
  await button('Upload').click();
};

/** Lets a test say when a syllabus is read, and what comes of it. */
const holdReading = () => {
  const reading: { fail?: () => void; find?: (title: string) => void } = {};
  const { fetch } = globalThis;
  vi.stubGlobal('fetch', (address: string, request?: RequestInit) =>
    address.endsWith('/analyze')
      ? new Promise((resolve, reject) => {
          reading.fail = () => reject(new Error('No'));
          reading.find = (title) => resolve(Response.json(findExam(title)));
        })
      : fetch(address, request),
  );
  return reading;
};

test('a syllabus that can’t be read is told once, be it that the dialog was closed meanwhile', async () => {
  const reading = holdReading();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  await show();
  await uploadSyllabus();
  await button('Close').click();
  await expect.element(button('Your syllabus is being read')).toBeVisible();
  await expect.poll(() => reading.fail).toBeDefined();
  reading.fail!();
  await button('Upload syllabus').click();
  await expect.element(page.getByRole('alert')).toBeVisible();
  await userEvent.keyboard('{Escape}');
  await button('Upload syllabus').click();
  await expect.element(button('Upload')).toBeVisible();
  await expect.element(page.getByRole('alert')).not.toBeInTheDocument();
});

test('what was read in a syllabus waits for whoever has opened a book meanwhile', async () => {
  const { unmount } = await show();
  await uploadSyllabus();
  await unmount();
  const name = page.getByRole('textbox', { name: 'Exam name' });
  const next = await show();
  await button('Check the exam dates').click();
  await expect.element(name).toHaveValue('Midterm');
  await name.fill('Final');
  await userEvent.keyboard('{Tab}');
  await next.unmount();
  await show();
  await button('Check the exam dates').click();
  await expect.element(name).toHaveValue('Final');
  await userEvent.keyboard('{Escape}');
  await button('Upload syllabus').click();
  await expect.element(button('Upload')).toBeDisabled();
  // No other file after all.
  await userEvent.keyboard('{Escape}');
  await expect.element(button('Check the exam dates')).toHaveFocus();
  await button('Check the exam dates').click();
  await expect.element(name).toHaveValue('Final');
});

test('a file takes the place of the one before also where its reader had left the page meanwhile', async () => {
  const { unmount } = await show();
  await uploadSyllabus();
  const name = page.getByRole('textbox', { name: 'Exam name' });
  await expect.element(name).toHaveValue('Midterm');
  await button('Close').click();
  const reading = holdReading();
  await uploadSyllabus();
  await expect.poll(() => reading.find).toBeDefined();
  await unmount();
  await show();
  await expect.element(button('Check the exam dates')).toBeVisible();
  reading.find!('Final');
  const lookThrough = async () => {
    if (name.query()) await button('Close').click();
    await button('Check the exam dates').click();
    await expect.element(name).toBeVisible();
    return (name.element() as HTMLInputElement).value;
  };
  await expect.poll(lookThrough).toBe('Final');
});
