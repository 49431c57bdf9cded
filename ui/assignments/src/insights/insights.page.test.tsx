import { afterEach, expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';

import { renderPage } from '../../../../tests/support/renderPage.tsx';
import { AssignmentsContainer } from '../foundation/texts/LibraryTexts.tsx';
import { DownloadProgressButton } from './courses/DownloadProgressButton.tsx';
import { TempAccessEmailModal } from './courses/TempAccessEmailModal.tsx';
import { AssignmentProgressCardContainer } from './progress/AssignmentProgressCardContainer.tsx';
import { ProgressCard } from './progress/ProgressCard.tsx';
import { McqReviewCard } from './questions/McqReviewCard.tsx';
import { ReportQuestionModal } from './questions/ReportQuestionModal.tsx';
import { ReviewComponent } from './review/ReviewComponent.tsx';

afterEach(() => vi.restoreAllMocks());

test.each([
  { progress: 0, shown: 'Download Fennicbook', asks: 'download' },
  { progress: 3, shown: '1 % Downloading', asks: 'cancel' },
  { progress: 10, shown: '3 % Downloading', asks: 'cancel' },
  { progress: 100, shown: '90 % Downloading', asks: 'cancel' },
  { progress: 101, shown: 'Download Fennicbook', asks: 'download' },
  { progress: 55, status: 'EXTRACTING', shown: '95 % Extracting', asks: 'download' },
  { status: 'COMPLETED', shown: '100 % Download Fennicbook', asks: 'download' },
])('a cover at $progress says "$shown" and asks to $asks', async ({ progress, status, shown, asks }) => {
  const asked: string[] = [];
  const view = await renderPage(
    <AssignmentsContainer>
      <div role="presentation" onClick={() => asked.push('card')}>
        <DownloadProgressButton
          progress={progress}
          downloadStatus={status}
          onClick={() => asked.push('download')}
          onCancelClick={() => asked.push('cancel')}
        />
      </div>
    </AssignmentsContainer>,
  );
  const button = view.getByRole('button', { name: shown, exact: true });
  await button.click();
  expect(asked).toEqual(asks === 'cancel' ? ['cancel'] : ['download', 'card']);
});

test('a letter copies with its links, and says so only once it has', async () => {
  const write = vi.spyOn(navigator.clipboard, 'writeText').mockRejectedValueOnce(new Error('refused'));
  const onCopy = vi.fn();
  const segments = [
    { text: 'See the ' },
    { text: 'page', isLink: true, href: 'https://example.org/a' },
    { text: ' or ' },
    { text: 'run', isLink: true, href: 'javascript:alert(1)' },
  ];
  const view = await renderPage(
    <TempAccessEmailModal
      open
      handleCopyInstructions={onCopy}
      config={{
        linkDetails: [
          { title: 'To', linkText: 'a@example.org', CTA: 'Copy names' },
          { title: 'Text', CTA: 'Copy text', copiedCTA: 'Done', subInstructions: [{ segments }] },
        ],
      }}
    />,
  );
  expect(
    view
      .getByRole('link')
      .elements()
      .map(({ textContent }) => textContent),
  ).toEqual(['page']);

  await view.getByRole('button', { name: 'Copy text' }).click();
  await expect.element(view.getByRole('alert')).toBeVisible();
  expect(onCopy).not.toHaveBeenCalled();

  write.mockResolvedValue();
  await view.getByRole('button', { name: 'Copy text' }).click();
  await expect.element(view.getByRole('button', { name: 'Done' })).toBeVisible();
  expect(onCopy).toHaveBeenCalledExactlyOnceWith(
    'See the page [https://example.org/a] or run [javascript:alert(1)]',
  );

  await userEvent.fill(view.getByLabelText('To'), '  ');
  await expect.element(view.getByRole('button', { name: 'Copy names' })).toBeDisabled();
});

test('a card of an assignment has two lines for its title, and opens wherever it is pressed', async () => {
  const onCardClick = vi.fn();
  const view = await renderPage(
    <div style={{ width: 400 }}>
      <AssignmentProgressCardContainer
        title={'What a string does when it is plucked '.repeat(9)}
        status={{ id: 'completed', label: 'Completed' }}
        onCardClick={onCardClick}
      />
    </div>,
  );
  const title = view.getByRole('heading').element();
  expect(title.clientHeight).toBe(2 * parseFloat(getComputedStyle(title).lineHeight));
  await userEvent.click(document.body, { position: centreOf(view.getByText('Completed').element()) });
  expect(onCardClick).toHaveBeenCalledOnce();
});

test('a ring names the share whose line in the legend is pointed at', async () => {
  const view = await renderPage(
    <ProgressCard
      title="Students"
      segments={[
        { label: 'Done', value: 6, valueInPercentage: 60, color: '#006632' },
        { label: 'Begun', value: 4, valueInPercentage: 40, color: '#806700' },
      ]}
    />,
  );
  await view.getByRole('listitem').filter({ hasText: 'Begun' }).hover();
  await expect.element(view.getByRole('tooltip')).toBeVisible();
  await expect.element(view.getByRole('tooltip')).toHaveTextContent('Begun: 4');
});

function centreOf(element: Element) {
  const { left, top, width, height } = element.getBoundingClientRect();
  return { x: left + width / 2, y: top + height / 2 };
}

test('marks the right answer and what was chosen in its place', async () => {
  const options = ['a', 'b', 'c'].map((id) => ({
    id,
    value: id,
    label: `answer ${id}`,
    correct: id === 'b',
  }));
  const view = await renderPage(
    <AssignmentsContainer>
      <McqReviewCard
        parentApp="ereader"
        question="Which?"
        options={options}
        selectedOptions={[{ id: ' A ' }, 'c']}
      />
    </AssignmentsContainer>,
  );
  expect(
    view
      .getByRole('listitem')
      .elements()
      .map(({ textContent }) => textContent),
  ).toEqual(['Aanswer aWrong answer', 'Banswer bCorrect answer', 'Canswer c']);
});

test('a report that was closed waits for its own question, and for another try where it was refused', async () => {
  const onReport = vi.fn(() => Promise.resolve(false));
  const draw = (id: string) => (
    <AssignmentsContainer>
      <ReportQuestionModal
        open
        onClose={() => {}}
        onInaccurateClick={onReport}
        reviewData={{ question: { id } }}
        reportQuestionReasons={['a', 'b'].map((one) => ({
          id: one,
          label: `Reason ${one}`,
          value: `v-${one}`,
        }))}
        textInfo={{ placeholderText: 'More', reportAsInaccurateButtonText: 'Send' }}
      />
    </AssignmentsContainer>
  );
  const view = await renderPage(draw('one'));
  const send = view.getByRole('button', { name: 'Send' });
  await userEvent.fill(view.getByLabelText('More'), '  ');
  await expect.element(send).toBeDisabled();
  await view.getByLabelText('Reason b').click();
  await view.getByLabelText('Reason a').click();

  await view.rerender(draw('two'));
  await expect.element(view.getByLabelText('Reason b')).not.toBeChecked();
  await view.rerender(draw('one'));
  await send.click();
  expect(onReport).toHaveBeenCalledExactlyOnceWith({
    questionId: 'one',
    comments: '  ',
    reasonForDisLike: ['v-b', 'v-a'],
  });
  await expect.element(view.getByLabelText('Reason b')).toBeChecked();
});

test('reviews topics of one name apart, and goes on when a rating takes the last question away', async () => {
  const onSelect = vi.fn();
  const topic = (chapterTitle: string) => ({
    name: 'Summary::all',
    chapterTitle,
    assignments: [
      {
        assignmentId: 1,
        questions: [
          {
            questionId: chapterTitle,
            status: 'needsreview',
            questionStem: `About ${chapterTitle}?`,
            options: [],
          },
        ],
      },
    ],
  });
  const draw = (...chapters: string[]) => (
    <ReviewComponent
      headerTitle="Review"
      onSelect={onSelect}
      onQuestionStatusChange={({ questionId }) =>
        void view.rerender(draw(...chapters.filter((chapter) => chapter !== questionId)))
      }
      data={[
        { id: 'Okay', label: 'Okay', topics: [] },
        { id: 'Needs review', label: 'Needs review', topics: chapters.map(topic) },
      ]}
    />
  );
  const view = await renderPage(draw('waves', 'sound', 'music'));
  await expect.element(view.getByRole('heading', { name: 'About waves?' })).toBeVisible();
  if (innerWidth < 1024) await view.getByRole('button', { name: 'Topics' }).click();
  await view.getByRole('button', { name: 'Summary::all sound' }).click();
  await expect.element(view.getByRole('heading', { name: 'About sound?' })).toBeVisible();

  await view.getByRole('button', { name: 'Select feedback tag' }).click();
  await userEvent.keyboard('{ArrowUp}{Enter}');
  const next = view.getByRole('heading', { name: 'About music?' });
  await expect.element(next).toBeVisible();
  await expect.poll(() => document.activeElement?.closest('[tabindex]')?.contains(next.element())).toBe(true);
  // The service has refused the rating that took the topic away.
  await view.rerender(draw('waves', 'sound', 'music'));
  await expect.element(view.getByRole('heading', { name: 'About sound?' })).toBeVisible();
  expect(onSelect.mock.calls.map(([{ chapterTitle }]) => chapterTitle)).toEqual([
    'waves',
    'sound',
    'music',
    'sound',
  ]);
});
