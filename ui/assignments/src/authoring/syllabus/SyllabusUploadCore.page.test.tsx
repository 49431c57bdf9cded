import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { renderPage } from '../../../../../tests/support/renderPage.tsx';
import { loadSampleEnvironment } from '../../../../../tests/support/sampleEnvironment.ts';
import { AssignmentsContainer } from '../../foundation/texts/LibraryTexts.tsx';
import { SyllabusUploadCore } from './SyllabusUploadCore.tsx';

const ANALYSIS = {
  validation: {},
  data: {
    schedule: [
      { type: 'exam', title: 'Exam', date: '2126-03-02', textbookCoverage: { chapters: [{ num: 2 }] } },
      { type: 'reading', title: 'Sound', date: '2126-03-09', textbookCoverage: { chapters: [{ num: 2 }] } },
    ],
  },
};

let analysis: unknown;
beforeAll(() => loadSampleEnvironment());
beforeEach(() => {
  analysis = ANALYSIS;
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.stubGlobal('fetch', (address: string) => {
    const place = { id: 's1', uploadUrl: 'http://storage.example/s1' };
    const answer = address.endsWith('/analyze') ? analysis : place;
    return Promise.resolve(Response.json(answer ?? {}, { status: answer ? 200 : 500 }));
  });
  return () => vi.unstubAllGlobals();
});

async function uploadTo(onSyllabusExtracted: () => void, onFileError: () => void) {
  await renderPage(
    <AssignmentsContainer>
      <SyllabusUploadCore
        textInfo={{ uploadTitleText: 'Your syllabus', progressTitle: 'One moment' }}
        clientInformation={{ tenantId: '90' }}
        tocData={[{ id: 'c2', title: '2 Sound', type: 'chapter' }]}
        getUserCallback={() => ({ userId: 'u', token: 't' })}
        onSyllabusExtracted={onSyllabusExtracted}
        onFileError={onFileError}
      />
    </AssignmentsContainer>,
  );
  const upload = page.getByRole('button', { name: 'Upload', exact: true });
  await expect.element(upload).toBeVisible();
  const file = new File(['words'], 'Plan.pdf');
  await userEvent.upload(document.querySelector<HTMLInputElement>('input[type=file]')!, file);
  await upload.click();
}

test('tells the reading in a syllabus with the chapters that it means', async () => {
  const take = vi.fn();
  await uploadTo(take, vi.fn());
  await vi.waitFor(() => expect(take).toHaveBeenCalledOnce());
  expect(take.mock.lastCall).toMatchObject([
    [{ title: 'Sound', date: '2126-03-09', textbookCoverage: { pages: ['c2'] } }],
  ]);
});

test('goes back to the upload once a file could not be read', async () => {
  analysis = undefined;
  const fail = vi.fn();
  await uploadTo(vi.fn(), fail);
  await vi.waitFor(() => expect(fail).toHaveBeenCalledOnce());
  await expect.element(page.getByRole('heading', { name: 'Your syllabus' })).toBeVisible();
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect.element(page.getByRole('button', { name: 'Upload', exact: true })).toBeDisabled();
});
