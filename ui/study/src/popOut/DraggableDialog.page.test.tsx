import { Floating } from '@velmora/framework/floating';
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';

import { renderPage } from '../../../../tests/support/renderPage.tsx';
import { DraggableDialog, type DraggableDialogProps } from './DraggableDialog.tsx';

let area: HTMLElement;

beforeEach(async () => {
  await page.viewport(1100, 700);
  area = document.createElement('div');
  Object.assign(area.style, {
    position: 'absolute',
    left: '50px',
    top: '40px',
    width: '1000px',
    height: '600px',
  });
  document.body.append(area);
  return () => area.remove();
});

const show = (props: Partial<DraggableDialogProps> = {}) =>
  renderPage(
    <main>
      <button type="button">Behind</button>
      <DraggableDialog show title="Film" onClose={() => {}} container={area} {...props}>
        <p style={{ height: 200 }}>Picture</p>
      </DraggableDialog>
    </main>,
  );

const find = () => page.getByRole('dialog', { name: 'Film' }).element().getBoundingClientRect();

function drag(selector: string, across: number, down: number): void {
  const handle = document.querySelector(`[role=dialog] ${selector}`)!;
  // Tests have no pointer to capture.
  handle.setPointerCapture = () => {};
  const { left, top } = handle.getBoundingClientRect();
  const send = (type: string, x: number, y: number) =>
    handle.dispatchEvent(
      new PointerEvent(type, { bubbles: true, pointerId: 1, clientX: left + x, clientY: top + y }),
    );
  send('pointerdown', 2, 2);
  send('pointermove', 2 + across, 2 + down);
  send('lostpointercapture', 0, 0);
}

test.each([
  { name: 'most of its container', props: {}, padding: '0', width: 800, left: 50 },
  { name: 'no more than it may', props: { defaultMaxWidth: 600 }, padding: '0', width: 600, left: 50 },
  { name: 'the container without its edges', props: {}, padding: '0 24px', width: 752, left: 74 },
])('takes $name', async ({ props, padding, width, left }) => {
  area.style.padding = padding;
  await show(props);
  expect(find()).toMatchObject({ left, top: 70 });
  expect(find().width).toBeCloseTo(width, 0);
});

test('is moved by its title and resized at its corner, within its container', async () => {
  const press = vi.fn<() => void>();
  await show({ defaultMaxWidth: 500 });
  drag('p', 100, 100);
  expect(find()).toMatchObject({ left: 50, top: 70 });
  drag('#draggable-dialog-title', 100, 60);
  expect(find()).toMatchObject({ left: 150, top: 130 });
  drag('#draggable-dialog-title', 5000, -5000);
  expect(find()).toMatchObject({ right: 1050, top: 40 });
  drag('> svg', -5000, -5000);
  expect(find()).toMatchObject({ width: 300, height: 187 });
  drag('> svg', 5000, 5000);
  expect(find()).toMatchObject({ right: 1050, bottom: 640 });

  area.style.width = '600px';
  await expect.poll(() => find().right).toBe(650);
  area.style.width = '400px';
  await expect.poll(() => find().right).toBe(450);

  const behind = page.getByRole('button', { name: 'Behind' });
  behind.element().addEventListener('click', press);
  await behind.click();
  expect(press).toHaveBeenCalledOnce();
});

test('lies below what is opened after it, until it is used', async () => {
  await renderPage(
    <>
      <DraggableDialog show title="Film" onClose={() => {}} container={area}>
        <p style={{ height: 200 }}>Picture</p>
      </DraggableDialog>
      <Floating width="500px">
        <textarea aria-label="Note" style={{ height: 200 }} />
      </Floating>
    </>,
  );
  const note = page.getByRole('textbox', { name: 'Note' });
  const { left, top } = note.element().getBoundingClientRect();
  const findUppermost = () => document.elementFromPoint(left + 20, top + 100);
  expect(findUppermost()).toBe(note.element());
  await page.getByRole('heading', { name: 'Film' }).click({ position: { x: 5, y: 5 } });
  expect(findUppermost()?.textContent).toBe('Picture');
  note.element().focus();
  expect(findUppermost()).toBe(note.element());
});
