import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';

import { renderPage } from '../../../../tests/support/renderPage.tsx';
import { loadSampleEnvironment } from '../../../../tests/support/sampleEnvironment.ts';
import { SyllabusUpload, type SyllabusUploadProps } from './SyllabusUpload.tsx';

const PLACE = { id: 's1', uploadUrl: 'http://storage.example/s1' };
const ANALYSIS = { validation: {}, data: { schedule: [] } };

/** The answers of the services by the end of their addresses; 500 for those without one. */
let answers: Record<string, unknown>;
const sent: { address: string; headers: Headers }[] = [];
const told = vi.fn<(...news: unknown[]) => void>();

beforeAll(() => loadSampleEnvironment());
beforeEach(() => {
  answers = { '/upload-url': PLACE, '/s1': {}, '/analyze': ANALYSIS };
  sent.length = 0;
  told.mockReset();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.stubGlobal('fetch', (address: string, { headers }: RequestInit = {}) => {
    sent.push({ address, headers: new Headers(headers) });
    const [, answer] = Object.entries(answers).find(([end]) => address.endsWith(end)) ?? [];
    return Promise.resolve(Response.json(answer ?? {}, { status: answer ? 200 : 500 }));
  });
  return () => vi.unstubAllGlobals();
});

const tell = (kind: string) => (news?: unknown) => told(kind, news instanceof Error ? news.message : news);

const show = (props: Partial<SyllabusUploadProps> = {}) =>
  renderPage(
    <SyllabusUpload
      tenantId="90"
      getUserCallback={() => ({ userId: 'u', token: 't' })}
      onStateChange={tell('state')}
      onScreenChange={tell('screen')}
      onComplete={tell('answer')}
      onUploadSuccess={tell('file')}
      onError={tell('error')}
      {...props}
    />,
  );

const file = (name: string, bytes = 10) => new File([new Uint8Array(bytes)], name);
/** Chosen by the driver, large files would travel through it for many seconds. */
const choose = (chosen: File) => {
  const files = new DataTransfer();
  files.items.add(chosen);
  const input = document.querySelector<HTMLInputElement>('input[type=file]')!;
  input.files = files.files;
  input.dispatchEvent(new Event('change', { bubbles: true }));
};
const upload = () => page.getByRole('button', { name: 'Upload', exact: true });

test('takes one file of a kind that can be read, up to ten megabytes', async () => {
  await show();
  choose(file('a.docx', 10_485_761));
  await expect.element(page.getByRole('alert')).toHaveTextContent('File exceeds 10Mb size limit');
  await expect.element(upload()).toBeDisabled();
  choose(file('a.docx', 10_485_760));
  await expect.element(upload()).toBeEnabled();
  await expect.element(page.getByRole('alert')).not.toBeInTheDocument();

  // What is dropped passes by the file chooser and its filter.
  const dropped = new DataTransfer();
  for (const name of ['a.pdf', 'b.png']) dropped.items.add(file(name));
  const event = new DragEvent('drop', { dataTransfer: dropped, bubbles: true, cancelable: true });
  document.querySelector('#drop-zone-container')!.dispatchEvent(event);
  await expect.element(upload()).toBeDisabled();

  choose(file('Plan.pdf'));
  await page.getByRole('button', { name: 'Delete Plan.pdf' }).click();
  await expect.element(page.getByText('Select or drop a syllabus')).toBeVisible();
});

test('has the file read, tells its host every step and leaves the rest to it', async () => {
  await show();
  choose(file('Plan.pdf'));
  await upload().click();
  await expect.poll(() => told.mock.lastCall).toEqual(['file', 'Plan.pdf']);
  expect(told.mock.calls).toEqual([
    ['screen', 'loading'],
    ['state', 'UPLOAD_START'],
    ['state', 'UPLOAD_COMPLETE'],
    ['state', 'ANALYZE_START'],
    ['state', 'ANALYZE_COMPLETE'],
    ['answer', ANALYSIS],
    ['screen', 'edit_syllabus'],
    ['file', 'Plan.pdf'],
  ]);
  expect(sent.map(({ headers }) => headers.get('authorization'))).toEqual(['Bearer t', null, 'Bearer t']);
  expect(sent.map(({ headers }) => headers.get('x-tenant-id'))).toEqual(['90', null, '90']);
  await expect.element(page.getByText('Extracting...')).toBeVisible();
});

test.each([
  { failure: 'Failed to get signed URL', given: { '/upload-url': undefined } },
  {
    failure: 'Syllabus id is missing from the signed URL response',
    given: { '/upload-url': { uploadUrl: PLACE.uploadUrl } },
  },
  { failure: 'Failed to upload syllabus file', given: { '/s1': undefined } },
  { failure: 'Failed to analyze syllabus', given: { '/analyze': undefined } },
  {
    failure: 'Invalid syllabus data: syllabus data is required',
    given: { '/analyze': { validation: {} } },
  },
  { failure: 'Channel ID not exists', given: {}, props: { syllabusAPI: false } },
])('says that it failed, and lets it be tried again: $failure', async ({ failure, given, props }) => {
  Object.assign(answers, given);
  await show(props);
  choose(file('Plan.pdf'));
  await upload().click();
  await expect.element(page.getByText('Upload Failed')).toBeVisible();
  expect(told).toHaveBeenCalledWith('error', failure);
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect.element(upload()).toBeDisabled();
});

test('keeps the chosen file while there is no network', async () => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  await show({ onOfflineAction: tell('offline') });
  choose(file('Plan.pdf'));
  await upload().click();
  expect(told.mock.calls).toEqual([['offline', undefined]]);
  await expect.element(upload()).toBeEnabled();
});
