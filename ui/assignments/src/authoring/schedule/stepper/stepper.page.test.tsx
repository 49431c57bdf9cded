import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';

import { renderPage } from '../../../../../../tests/support/renderPage.tsx';
import { StepperShell } from './StepperShell.tsx';
import { useQuickScheduleStepper } from './useQuickScheduleStepper.ts';

test('leads from the weekdays to the top of the days and back, and keeps what was chosen', async () => {
  const onFinish = vi.fn();
  const view = await renderPage(<Schedule onFinish={onFinish} />);
  const button = (name: string) => view.getByRole('button', { name, exact: true });
  await expect.element(button('2')).toBeDisabled();

  await userEvent.click(button('Save'));
  await expect.element(view.getByText('Due on M')).toBeVisible();
  await expect.element(view.getByRole('heading', { name: 'Schedule' })).toBeInViewport();
  await userEvent.click(button('1'));
  await userEvent.click(button('Later'));
  await expect.element(view.getByText('Due on M')).toBeVisible();
  await expect.element(button('2')).toHaveAttribute('aria-current', 'step');

  await userEvent.click(button('Done'));
  expect(onFinish).toHaveBeenCalledExactlyOnceWith({ dueDays: ['W'] });
  await expect.element(view.getByText('Due on W')).toBeVisible();
});

function Schedule({ onFinish }: { onFinish: () => void }) {
  const stepper = useQuickScheduleStepper({ onFinish });
  return (
    <StepperShell title="Schedule" {...stepper} footerActionsStepId="review">
      {(id, { onComplete }) =>
        id === 'schedule' ? (
          <>
            <p style={{ height: 2000 }}>Weekdays</p>
            <button onClick={() => onComplete({ dueDays: ['M'] })}>Save</button>
            <button onClick={() => onComplete({ skipped: true })}>Later</button>
          </>
        ) : (
          <>
            <p style={{ height: 2000 }}>Due on {stepper.formValues.dueDays}</p>
            <button onClick={() => onComplete({ dueDays: ['W'] })}>Done</button>
          </>
        )
      }
    </StepperShell>
  );
}
