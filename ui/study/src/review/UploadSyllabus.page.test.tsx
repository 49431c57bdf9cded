import { beforeAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { renderPage } from '../../../../tests/support/renderPage.tsx';
import { loadSampleEnvironment } from '../../../../tests/support/sampleEnvironment.ts';
import { SAMPLE_BOOKS, SAMPLE_SYLLABUS, SAMPLE_TOC } from './sampleReview.ts';
import { UploadSyllabus, type UploadSyllabusProps } from './UploadSyllabus.tsx';

/** By the end of their paths; 500 for those without an answer. */
let answers: Record<string, unknown>;
/** Who asks for the contents of textbooks. */
let readers: (string | undefined)[];
let sent: { path: string; body: Record<string, unknown> }[];
const saved = vi.fn<NonNullable<UploadSyllabusProps['onSyllabusSaved']>>();

beforeAll(async () => {
  await loadSampleEnvironment();
  await page.viewport(1000, 800);
});
beforeEach(() => {
  sent = [];
  readers = [];
  saved.mockReset();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  answers = {
    '/v1/textbooks': SAMPLE_BOOKS,
    '/toc/t1': { toc: SAMPLE_TOC },
    '/v1/schools': [
      { id: 's2', name: 'Harbor State' },
      { id: 's1', name: 'Northfield College' },
    ],
    '/courses': [],
    '/bulk': { kept: true },
  };
  vi.stubGlobal('fetch', (address: string, { body, headers }: RequestInit & { body?: string } = {}) => {
    const path = new URL(address).pathname;
    if (path.endsWith('/toc/t1')) readers.push((headers as Record<string, string>)['Authorization']);
    if (body) sent.push({ path, body: JSON.parse(body) as Record<string, unknown> });
    const [, answer] = Object.entries(answers).find(([end]) => path.endsWith(end)) ?? [];
    return Promise.resolve(Response.json(answer ?? null, { status: answer ? 200 : 500 }));
  });
  return () => vi.unstubAllGlobals();
});

const review = async (props: Partial<UploadSyllabusProps> = {}) => {
  await renderPage(
    <UploadSyllabus
      tenantId="90"
      channelId="physics"
      getUserCallback={() => ({ userId: 'u', token: 't' })}
      extractedData={SAMPLE_SYLLABUS}
      showEditExams
      vantrelsApi={false}
      onSyllabusSaved={saved}
      {...props}
    />,
  );
  await expect.element(page.getByText('Exam schedule:')).toBeVisible();
};
const button = (name: string) => page.getByRole('button', { name, exact: true });
const dates = () => page.getByRole('textbox', { name: 'Date' });

test('saves what was corrected by the keys alone, with its days as they are here', async () => {
  await review();
  const field = dates().first();
  await expect.element(field).toHaveValue('03/09/2027');
  (field.element() as HTMLElement).focus();
  await userEvent.keyboard('{ArrowDown}');
  await expect.element(page.getByRole('gridcell', { name: /March 9/ })).toHaveFocus();
  await userEvent.keyboard('{ArrowRight}{Enter}');
  await expect.element(field).toHaveValue('03/10/2027');

  const name = page.getByRole('textbox', { name: 'Exam name' }).nth(1);
  await name.fill('');
  await userEvent.tab();
  await expect.element(button('Complete')).toBeDisabled();
  await name.fill('Last exam');
  await userEvent.tab();
  await button('Complete').click();
  await expect.poll(() => saved.mock.lastCall).toEqual([{ kept: true }, 't1']);
  expect(sent).toEqual([
    {
      path: '/section-manager/user/exams/bulk',
      body: {
        textbookId: 'vantrels:physics:waves',
        orvix_course_id: '',
        orvix_section_id: '',
        exams: [
          { name: 'Exam 1', date: '2027-03-10', chapters_seq: '1' },
          { name: 'Last exam', date: '2027-04-20', chapters_seq: '1,2,9' },
        ],
      },
    },
  ]);
});

test('says that a plan without a textbook is not saved, and offers no chapters of the one before', async () => {
  await review();
  await page.getByRole('combobox', { name: 'Textbook' }).fill('nothing of the kind');
  await page.getByRole('option', { name: 'My textbook is not on the list' }).click();
  await expect.element(button('Delete Chapter')).not.toBeInTheDocument();
  await button('Complete').click();
  await expect.element(page.getByRole('alert')).toHaveTextContent('choose a textbook from the list');
  expect(sent).toEqual([]);
  expect(saved).not.toHaveBeenCalled();
});

test('reads another textbook with the token that the user has by then', async () => {
  let token = 'old';
  await review({ getUserCallback: () => ({ userId: 'u', token }) });
  await expect.poll(() => readers).toEqual(['Bearer old']);
  const choose = async (title: string) => {
    await page.getByRole('combobox', { name: 'Textbook' }).click();
    await page.getByRole('option', { name: title }).click();
  };
  await choose('Light');
  token = 'new';
  await choose('Waves');
  await expect.poll(() => readers).toEqual(['Bearer old', 'Bearer new']);
});

test('asks again for the contents of a textbook, and doesn’t blame the book meanwhile', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  onTestFinished(() => void vi.useRealTimers());
  answers['/toc/t1'] = undefined;
  await review({ vantrelsApi: true, syllabusId: 's' });
  await button('Complete').click();
  await expect.element(page.getByRole('alert')).toHaveTextContent('may not have been saved');
  answers['/toc/t1'] = { toc: SAMPLE_TOC };
  vi.advanceTimersByTime(5000);
  await expect.element(button('Delete Chapter').first()).toBeVisible();
  await button('Complete').click();
  await expect.poll(() => sent[0]?.path).toBe('/vantrels/api/v1/users/u/courses/physics/exams/bulk');
});

test('keeps the plan that a service refuses, and can be asked again', async () => {
  answers['/bulk'] = undefined;
  await review();
  await button('Complete').click();
  await expect.element(page.getByRole('alert')).toHaveTextContent('may not have been saved');
  answers['/bulk'] = { kept: true };
  await button('Complete').click();
  await expect.poll(() => saved.mock.calls.length).toBe(1);
});

test('adds an exam, whose name, day and chapters are all needed', async () => {
  await review();
  await button('Add an exam').click();
  await expect.element(page.getByRole('textbox', { name: 'Exam name' }).nth(2)).toHaveFocus();
  await userEvent.keyboard('Quiz{Tab}05/03/2027{Tab}');
  await expect.element(button('Complete')).toBeDisabled();
  await page.getByRole('combobox', { name: 'Chapters' }).nth(2).click();
  for (const name of ['Waves', 'Sound']) await page.getByRole('option', { name }).click();
  // By the keys alone, the first of the two goes again.
  await userEvent.keyboard('{Escape}{ArrowLeft}{ArrowLeft}{Enter}');
  await button('Complete').click();
  await expect.poll(() => sent[0]?.body.exams).toHaveLength(3);
  expect((sent[0]!.body.exams as object[])[2]).toEqual({
    name: 'Quiz',
    date: '2027-05-03',
    chapters_seq: '2',
  });
});

test('takes the day of a moment, and asks for one that can’t be read', async () => {
  const [exam] = SAMPLE_SYLLABUS.exams!;
  const exams = [
    { ...exam!, date: '2027-03-09T12:00:00Z' },
    { ...exam!, id: 'e2', date: 'Week 5' },
  ];
  await review({ extractedData: { ...SAMPLE_SYLLABUS, exams } });
  await expect.element(button('Complete')).toBeDisabled();
  await dates().nth(1).fill('03/10/2027');
  await userEvent.keyboard('{Enter}');
  await button('Complete').click();
  await expect
    .poll(() => sent[0]?.body.exams)
    .toMatchObject([{ date: '2027-03-09' }, { date: '2027-03-10' }]);
});

test('a classmate’s plan is confirmed, or makes room for an own syllabus', async () => {
  await review({ orvixMode: true, vantrelsApi: true });
  await expect.element(page.getByText('School: Northfield College. Class: Jonas Lindqvist')).toBeVisible();
  await button('Confirm').click();
  await expect.poll(() => sent[0]?.path).toBe('/section-manager/user/exams/bulk');
  await button("I'll upload my own").click();
  await expect.element(button('Upload')).toBeVisible();
});

test('a classmate’s plan can be the first one', async () => {
  await review({ orvixMode: true, vantrelsApi: true, onBoarding: true });
  await button('Complete').click();
  await expect.poll(() => sent[0]?.path).toBe('/section-manager/user/exams/bulk');
});
