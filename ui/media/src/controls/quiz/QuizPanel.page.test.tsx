import { expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { page, userEvent } from 'vitest/browser';

import { MediaTexts } from '../../core/MediaTexts.tsx';
import { QuizPanel, type QuizPanelProps } from './QuizPanel.tsx';

const conceptcheck = {
  question: 'How many <b>beats</b>?',
  starttime: '00:01:05',
  answers: [{ answerLabel: 'One' }, { answerLabel: '<i>Two</i>', starttime: '00:00:58' }],
};

async function ask(props: Partial<QuizPanelProps> = {}) {
  const onSubmit = vi.fn();
  const handleMode = vi.fn();
  await render(
    <MediaTexts>
      <QuizPanel quizData={{ conceptcheck }} {...{ onSubmit, handleMode }} {...props} />
    </MediaTexts>,
  );
  return { onSubmit, handleMode, submit: page.getByRole('button', { name: 'Submit' }) };
}

test('is answered by keys, and hands over the answer with its stretch of the film', async () => {
  const { onSubmit, submit } = await ask();
  await expect.element(submit).toBeDisabled();
  await userEvent.tab();
  await userEvent.tab();
  await userEvent.keyboard('{ArrowDown}{Tab}{Enter}');
  expect(onSubmit).toHaveBeenCalledExactlyOnceWith({
    id: 'mcq00_01_05_choice_1',
    content: [{ type: 'text', text: '<i>Two</i>' }],
    data: conceptcheck.answers[1],
  });
});

test('asks for the other layout, unless it must be answered first', async () => {
  const { handleMode } = await ask({ mode: 'SIDEBYSIDE' });
  await page.getByRole('button', { name: 'Quiz Close' }).click();
  expect(handleMode).toHaveBeenCalledExactlyOnceWith('OVERLAY');
});

test('a mandatory question takes the focus and can’t be passed', async () => {
  const { submit } = await ask({ mandatoryToAnswer: true });
  await expect.poll(() => document.activeElement?.textContent).toBe('How many beats?');
  expect(page.getByRole('button', { name: 'Quiz Close' }).query()).toBeNull();
  await expect.element(submit).toBeDisabled();
});
