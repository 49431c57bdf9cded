import { type ReactNode, useState } from 'react';
import { describe, expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { page, userEvent } from 'vitest/browser';

import { HelperCardList } from './help/HelperCardList.tsx';
import { MarkupText } from './pieces/MarkupText.tsx';
import { WidgetRoot } from './pieces/WidgetContext.tsx';
import { SAMPLE_QUESTION } from './practice.states.tsx';
import { McqFeedbackRow } from './question/McqFeedbackRow.tsx';
import { McqQuestionContent } from './question/McqQuestionContent.tsx';
import { PerfMcqOptionList } from './question/PerfMcqOptionList.tsx';
import { PracticeQuestion } from './question/PracticeQuestion.tsx';
import { ChatInputBox } from './report/ChatInputBox.tsx';
import type { OptionId } from './widgetContract.ts';

const ignore = () => undefined;
const options = ['440 Hz', '880 Hz', '220 Hz', '*0* Hz'].map((distractor, id) => ({
  id,
  distractor,
  correct_choice: id === 1 ? 'Yes' : 'No',
}));

/** As a host draws texts: the signs of markdown are not read out either. */
const drawText = (element: HTMLElement, text: string) =>
  void (element.textContent = text.replaceAll('*', ''));

const show = (content: ReactNode) =>
  render(<WidgetRoot settings={{ locale: 'en', drawText }}>{content}</WidgetRoot>);

describe('a question', () => {
  function Question({ onCheck, wrong }: { onCheck: (id: OptionId) => void; wrong?: OptionId }) {
    const [selected, setSelected] = useState<OptionId | null>(null);
    return (
      <McqQuestionContent
        questionId="q"
        questionStem="Which is the highest?"
        allOptions={options}
        selectedOptionId={selected}
        lastIncorrectOptionId={wrong}
        isRestoredIncorrect={wrong !== undefined}
        onOptionSelect={setSelected}
        onCheckAnswer={onCheck}
      />
    );
  }

  test('is answered by the keys alone, also with the answer whose id is 0', async () => {
    const onCheck = vi.fn();
    await show(<Question onCheck={onCheck} />);
    const check = page.getByRole('button', { name: 'Check answer' });
    await expect.element(check).toBeDisabled();
    await userEvent.keyboard('{Tab}{ArrowUp}');
    await expect.element(page.getByRole('radio', { name: 'Option D, 0 Hz' })).toBeChecked();
    await userEvent.keyboard('{ArrowDown}{Tab}{Enter}');
    expect(onCheck).toHaveBeenCalledExactlyOnceWith(0);
  });

  test('begins at the first other answer after a wrong one, which is closed', async () => {
    await show(<Question onCheck={ignore} wrong="0" />);
    const [first, second] = page.getByRole('radio').elements();
    expect(first!.ariaDisabled).toBe('true');
    expect(second!.hasAttribute('aria-disabled')).toBe(false);
    expect(document.activeElement).toBe(second);
    await userEvent.keyboard('{ArrowUp}');
    await expect.element(page.getByRole('radio', { name: 'Option D' })).toBeChecked();
    await expect.element(page.getByRole('region', { name: /^Previous selection was/ })).toBeVisible();
  });
});

test('texts show the whole of wide pictures, and lead to the end of wide formulas', async () => {
  const draw = (element: HTMLElement, text: string) => void (element.innerHTML = text);
  const { container } = await render(
    <div style={{ width: 300 }}>
      <WidgetRoot settings={{ locale: 'en', drawText: draw }}>
        <MarkupText
          text={`<img width="900" src="data:image/svg+xml,<svg xmlns='http://www.w3.org/2000/svg'/>">`}
        />
        <MarkupText text='<span style="display: inline-block; width: 900px">x = y</span>' />
      </WidgetRoot>
    </div>,
  );
  await expect.poll(() => container.querySelector('img')?.clientWidth).toBe(300);
  const formula = container.querySelector('.mcq-text:last-child')!;
  formula.scrollLeft = 600;
  expect(formula.scrollLeft).toBe(600);
});

describe('help', () => {
  const help = {
    questionId: 'q',
    questionLabelId: 'label',
    options,
    attempts: [],
    evidence: [{ mediaType: 'text' }, { mediaType: 'video' }],
    enabledHelpOptions: ['ai', 'video', 'reading'] as const,
    isModuleDataLoaded: true,
    hasVantrelsAsset: true,
    onWatchRelatedVideo: ignore,
    onAskAIStudyTool: ignore,
  };

  test('comes into sight when it is opened from the menu', async () => {
    const question = (isHelpUnlocked: boolean) => (
      <WidgetRoot settings={{ locale: 'en', drawText }}>
        <div style={{ height: 300, overflow: 'auto' }}>
          <PracticeQuestion {...SAMPLE_QUESTION} isHelpUnlocked={isHelpUnlocked} />
        </div>
      </WidgetRoot>
    );
    const { rerender } = await render(question(false));
    await rerender(question(true));
    await expect.element(page.getByText('Check the reading')).toBeInViewport({ ratio: 1 });
  });

  test.each([
    { name: 'nothing', props: {}, open: [] },
    {
      name: 'two wrong answers',
      props: { attempts: [{ optionId: 0 }, { optionId: 2 }] },
      open: ['Review the relevant content, then try again', 'Watch a Korvath video, then try again.'],
    },
    {
      name: 'a wrong answer and the right one',
      props: { attempts: [{ optionId: 0 }, { optionId: '1' }] },
      open: ['Review the relevant content', 'Watch a Korvath video', 'Get personalized coaching'],
    },
    {
      name: 'a flag that is no flag',
      props: { isHelpUnlocked: 'yes' as unknown as boolean },
      open: [],
    },
    {
      name: 'help that was opened',
      props: { isHelpUnlocked: true },
      open: [
        'Review the relevant content, then try again',
        'Watch a Korvath video, then try again.',
        'Get personalized coaching, then try again',
      ],
    },
  ])('opens after $name', async ({ props, open }) => {
    const { container } = await show(<HelperCardList {...help} {...props} />);
    const texts = [...container.querySelectorAll('.helper-card-description')].map((one) => one.textContent);
    expect(texts).toEqual(open);
    const locked = ['first', 'second', 'third'].slice(open.length);
    expect(
      page
        .getByRole('group', { name: 'locked' })
        .elements()
        .map((one) => one.lastChild?.textContent),
    ).toEqual(locked.map((order) => `Unlocks after your ${order} incorrect try`));
  });

  test('leads to each kind of content, and waits for films', async () => {
    const onReread = vi.fn();
    const props = { ...help, forceHelpUnlocked: true, isModuleDataLoaded: false };
    await show(<HelperCardList {...props} onRereadRelevantText={onReread} />);
    await page.getByRole('button', { name: 'Review video content' }).click();
    expect(onReread).toHaveBeenCalledExactlyOnceWith('video');
    expect(page.getByRole('button', { name: 'Watch Video' }).elements()).toEqual([]);
  });
});

test('tells how sure the student is, and when the choice is left open', async () => {
  const [onSelect, onDismissed] = [vi.fn(), vi.fn()];
  await show(
    <McqFeedbackRow
      questionLabelId="label"
      showGetHelp={false}
      onConfidenceKeySelected={onSelect}
      onConfidenceDropdownDismissed={onDismissed}
    />,
  );
  const button = page.getByRole('button', { name: 'Rate your confidence' });
  await button.click();
  await userEvent.keyboard('{Escape}');
  await expect.element(button).toHaveFocus();
  expect(onDismissed).toHaveBeenCalledOnce();
  await userEvent.keyboard('{Enter}{ArrowUp}{Enter}');
  expect(onSelect).toHaveBeenCalledExactlyOnceWith('needsWork');
  expect(onDismissed).toHaveBeenCalledOnce();
});

test('marks the right answer and the mistakes of a question, whatever the type of their ids', async () => {
  const { container } = await show(
    <PerfMcqOptionList options={options} correctOptionId="1" incorrectSelectedOptionIds={['2']} />,
  );
  const rows = [...container.querySelectorAll('.perf-mcq-option')];
  expect(rows.map(({ className }) => className.replace('perf-mcq-option', '').trim())).toEqual([
    '',
    'is-correct',
    'is-incorrect',
    '',
  ]);
  expect(rows.map((row) => row.textContent?.[0]).join('')).toBe('ABCD');
});

test('sends what was typed, but no blanks', async () => {
  const onSubmit = vi.fn();
  await show(<ChatInputBox onSubmit={onSubmit} />);
  const field = page.getByRole('textbox');
  await field.fill('  ');
  await userEvent.keyboard('{Enter}');
  await expect.element(field).toHaveValue('  ');
  await field.fill(' pitch ');
  await userEvent.keyboard('{Enter}');
  expect(onSubmit).toHaveBeenCalledExactlyOnceWith(' pitch ');
  await expect.element(field).toHaveValue('');
});
