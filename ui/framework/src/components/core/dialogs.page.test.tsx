import '../theme/styles.ts';
import { afterEach, expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { userEvent } from 'vitest/browser';

import { Header } from './Header.tsx';
import { Modal } from './Modal.tsx';
import { Popover } from './Popover.tsx';
import { scopeTab } from './scopeTab.ts';

const OPEN_CLASS = 'velmora-dialog-open';

afterEach(() => vi.useRealTimers());

const content = <button type="button">Zoom</button>;

test('Modal covers the page, hides it from screen readers and answers to Escape', async () => {
  const onClose = vi.fn();
  const screen = await render(
    <Modal modalIsOpen contentLabel="Figure 4.2" onClose={onClose} wrapperId="figure" animate={false}>
      {content}
    </Modal>,
  );
  const dialog = screen.getByRole('dialog', { name: 'Figure 4.2' }).element();
  expect(dialog).toHaveAttribute('aria-modal', 'true');
  expect(dialog.id).toBe('figure');
  expect(getComputedStyle(dialog).backgroundColor).toBe('rgb(255, 255, 255)');
  expect(getComputedStyle(dialog.closest('.MuiModal-root')!).zIndex).toBe('1200');
  expect(dialog.getBoundingClientRect().width).toBe(innerWidth);
  expect(screen.container).toHaveAttribute('aria-hidden', 'true');
  expect(document.body).toHaveClass(OPEN_CLASS);

  await userEvent.keyboard('{Escape}');
  expect(onClose).toHaveBeenCalledOnce();
  await screen.rerender(
    <Modal modalIsOpen={false} contentLabel="Figure 4.2" animate={false}>
      {content}
    </Modal>,
  );
  expect(screen.getByRole('dialog').query()).toBeNull();
  expect(document.body).not.toHaveClass(OPEN_CLASS);
  expect(screen.container).not.toHaveAttribute('aria-hidden');
});

test('Modal over a part of the window leaves the rest of it in use', async () => {
  const onClick = vi.fn();
  const onClose = vi.fn();
  const place = { top: '100px', left: '20px', width: '200px', height: '80px' };
  const screen = await render(
    <>
      <button type="button" onClick={onClick}>
        Contents
      </button>
      <Modal
        modalIsOpen
        contentLabel="Films"
        onClose={onClose}
        animate={false}
        embeddedLightBoxReferenceDimensions={place}
      >
        {content}
      </Modal>
    </>,
  );
  const { x, y, width, height } = screen.getByRole('dialog').element().getBoundingClientRect();
  expect([x, y, width, height]).toEqual([20, 100, 200, 80]);
  await screen.getByRole('button', { name: 'Contents' }).click();
  expect(onClick).toHaveBeenCalledOnce();
  expect(onClose).not.toHaveBeenCalled();
});

test('Modal keeps its content for the 300 ms of the closing animation', async () => {
  const screen = await render(
    <Modal modalIsOpen contentLabel="Figure">
      {content}
    </Modal>,
  );
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  await screen.rerender(
    <Modal modalIsOpen={false} contentLabel="Figure">
      {content}
    </Modal>,
  );
  await vi.advanceTimersByTimeAsync(290);
  expect(document.querySelector('[role=dialog]')).toHaveTextContent('Zoom');
  await vi.advanceTimersByTimeAsync(20);
  await expect.poll(() => document.querySelector('[role=dialog]')).toBeNull();
});

test.each([
  { name: 'title', properties: { title: 'Figure' }, classes: 'modal-header', heading: 'Figure' },
  {
    name: 'rich title before the plain one',
    properties: { title: 'Figure', displayTitle: 'H<sub>2</sub>O', isFixedHeader: true },
    classes: 'modal-header fixed-header',
    heading: 'H2O',
  },
  { name: 'nothing', properties: {}, classes: 'modal-header close-btn', heading: '' },
  {
    name: 'floating',
    properties: { isFloatingHeader: true },
    classes: 'modal-header std-close-btn',
    heading: undefined,
  },
])('Header with $name', async ({ properties, classes, heading }) => {
  const onClose = vi.fn();
  const screen = await render(<Header {...properties} onClose={onClose} />);
  const bar = screen.container.firstElementChild!;
  expect(bar.className).toBe(classes);
  expect(bar.querySelector('h5')?.textContent).toBe(heading);
  await screen.getByRole('button', { name: 'Close' }).click();
  expect(onClose).toHaveBeenCalledOnce();
});

test('Popover stands beside its anchor and closes on a click or Escape', async () => {
  const hidePopup = vi.fn();
  const screen = await render(
    <div style={{ position: 'relative', height: 300, marginTop: 20 }}>
      <span id="term">Mitosis</span>
      <Popover id="term" hidePopup={hidePopup}>
        <p>Division of the nucleus</p>
      </Popover>
      <Popover id="no such element">
        <p>Nowhere</p>
      </Popover>
    </div>,
  );
  const anchor = document.getElementById('term')!.getBoundingClientRect();
  const panel = document.querySelector('.popover-container')!.getBoundingClientRect();
  expect(panel.top).toBeCloseTo(anchor.top - 2);
  expect(panel.width).toBe(252);
  expect(screen.getByText('Nowhere').query()).toBeNull();

  await screen.getByText('Division of the nucleus').click();
  await userEvent.keyboard('{Escape}');
  expect(hidePopup).toHaveBeenCalledTimes(2);
});

test('scopeTab goes round inside its container', async () => {
  const screen = await render(
    <>
      <button type="button">outside</button>
      <div data-testid="box">
        <button type="button">first</button>
        <button type="button" hidden>
          hidden
        </button>
        <a href="#last">last</a>
        <button type="button" disabled>
          disabled
        </button>
      </div>
    </>,
  );
  const box = screen.getByTestId('box').element() as HTMLElement;
  box.addEventListener('keydown', (event) => event.key === 'Tab' && scopeTab(box, event));
  await screen.getByText('first').click();
  const visited: (string | null)[] = [];
  for (const keys of ['{Tab}', '{Tab}', '{Shift>}{Tab}{/Shift}', '{Shift>}{Tab}{/Shift}']) {
    await userEvent.keyboard(keys);
    visited.push(document.activeElement!.textContent);
  }
  expect(visited).toEqual(['last', 'first', 'last', 'first']);
});
