import { setObjectInStorage } from '@velmora/framework/storage';
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';

import { renderPage } from '../../../../../tests/support/renderPage.tsx';
import { VantrelsExamsWrapper } from './VantrelsExamsWrapper.tsx';

let failure: Error | undefined;

vi.mock('@velmora/study/components', () => ({
  studyComponents: {
    VantrelsExams: () =>
      Promise.resolve(({ getUserCallback }: { getUserCallback: () => { token: string } }) => {
        if (failure) throw failure;
        const report = ({ currentTarget }: { currentTarget: HTMLElement }) => {
          currentTarget.textContent = getUserCallback().token;
        };
        return (
          <button type="button" onClick={report}>
            Exams
          </button>
        );
      }),
  },
}));

const exams = <VantrelsExamsWrapper userId="u1" env="stg" channelId="physics" />;

test('gives the exams the token as it is now', async () => {
  setObjectInStorage('orielSession', { currentToken: 'first' });
  await renderPage(exams);
  await page.getByRole('button', { name: 'Exams' }).click();
  await expect.element(page.getByRole('button')).toHaveTextContent('first');
  setObjectInStorage('orielSession', { currentToken: 'renewed' });
  await page.getByRole('button').click();
  await expect.element(page.getByRole('button')).toHaveTextContent('renewed');
});

test('exams that fail leave their place empty', async () => {
  failure = new Error('No exams today');
  const report = vi.spyOn(console, 'error').mockImplementation(() => {});
  const { container } = await renderPage(
    <main>
      <p>Your books</p>
      {exams}
    </main>,
  );
  await expect.poll(() => report.mock.calls.some(([text]) => text === 'Component error >')).toBe(true);
  expect(container.textContent).toBe('Your books');
});
