import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { renderPage } from '../../../../../tests/support/renderPage.tsx';
import { withMediaTexts } from '../../core/MediaTexts.tsx';
import { makePicture, sampleGallery, samplePicture } from '../samplePictures.ts';
import { ZoomableImageViewer, type ZoomableImageViewerProps } from './ZoomableImageViewer.tsx';

const Viewer = withMediaTexts(ZoomableImageViewer);

beforeEach(() => page.viewport(1000, 700));

async function open(properties: Partial<ZoomableImageViewerProps> = {}) {
  const onClose = vi.fn<() => void>();
  const screen = await renderPage(
    <Viewer
      open
      items={samplePicture}
      openedByKey={{ shiftKey: false }}
      handleLightboxClose={onClose}
      {...properties}
    />,
  );
  const picture = document.querySelector<HTMLImageElement>('.image-viewer-dialog-paper-content img')!;
  await expect.poll(() => picture.style.opacity).toBe('1');
  await expect.element(screen.getByRole('button', { name: 'Zoomin' })).toHaveFocus();
  const box = () => picture.getBoundingClientRect();
  return { screen, picture, box, onClose };
}

test('enlarges a picture and looks around in it by keys, and reads its caption before the way out', async () => {
  const { screen, box, onClose } = await open();
  const { width } = box();
  const zoomIn = screen.getByRole('button', { name: 'Zoomin' });
  await userEvent.keyboard('{Enter}');
  await expect.poll(() => Math.round(box().width / width)).toBe(2);
  const { left } = box();
  await userEvent.keyboard('{ArrowRight}');
  await expect.poll(() => box().left).toBeLessThan(left);
  await userEvent.keyboard('{Enter}{Enter}');
  await expect.element(zoomIn).toHaveAttribute('aria-disabled', 'true');
  await expect.poll(() => Math.round(box().width / width)).toBe(4);

  for (const name of ['Hide Caption', 'Close']) {
    while (document.activeElement!.getAttribute('aria-label') !== name) await userEvent.tab();
  }
  expect(onClose).not.toHaveBeenCalled();
  await userEvent.keyboard('{Escape}');
  expect(onClose).toHaveBeenCalledOnce();
});

test('zooms by double clicks, but not by the one that opened it', async () => {
  const { picture, box } = await open();
  const { width } = box();
  for (const type of ['click', 'dblclick']) {
    picture.dispatchEvent(new MouseEvent(type, { detail: 2, bubbles: true }));
  }
  expect(box().width).toBe(width);
  await userEvent.dblClick(picture);
  await expect.poll(() => Math.round(box().width / width)).toBe(2);
});

test('zooms with Ctrl and the wheel where the pointer is, and moves with the mouse', async () => {
  const { picture, box } = await open();
  const area = picture.parentElement!;
  const { left, top, width } = box();
  const turn = new WheelEvent('wheel', {
    ctrlKey: true,
    deltaY: -500,
    clientX: left + width / 4,
    clientY: top + 10,
    bubbles: true,
    cancelable: true,
  });
  area.dispatchEvent(turn);
  expect(turn.defaultPrevented).toBe(true);
  await expect.poll(() => Math.round(box().width / width)).toBe(2);
  expect(box().left).toBeCloseTo(left - width / 4, 0);

  const point = (type: string, clientX: number) =>
    area.dispatchEvent(new PointerEvent(type, { pointerId: 1, clientX, clientY: 200, bubbles: true }));
  vi.spyOn(area, 'setPointerCapture').mockReturnValue();
  point('pointerdown', 500);
  point('pointermove', 400);
  point('pointerup', 400);
  point('pointermove', 100);
  expect(box().left).toBeCloseTo(left - width / 4 - 100, 0);
});

test('shows the long text in place of the picture, scrolls it by keys, and gives them back', async () => {
  // Beside the window's other parts, which would take them.
  const { screen } = await open({ embeddedLightBoxReferenceDimensions: {} });
  const show = screen.getByRole('button', { name: 'Show Long Alt Text' });
  (show.element() as HTMLElement).focus();
  await userEvent.keyboard('{Enter}');
  const hide = screen.getByRole('button', { name: 'Hide Long Alt Text' }).last();
  await expect.element(hide).toHaveFocus();
  const panel = document.querySelector('.long-description-panel')!;
  await userEvent.keyboard('{PageDown}');
  await expect.poll(() => panel.scrollTop).toBeGreaterThan(100);
  await userEvent.keyboard('{Enter}');
  await expect.element(hide).not.toBeInTheDocument();
  await expect.element(show).toHaveFocus();
});

test('goes through a gallery, and round from its end', async () => {
  const { screen, picture } = await open({ items: sampleGallery(3) });
  const title = document.querySelector('.image-title-container-popup')!;
  await screen.getByRole('button', { name: 'Previous Pond 3' }).click();
  await expect.poll(() => title.textContent).toBe('Pond 3');
  await expect.element(screen.getByRole('button', { name: 'Selected Pond 3' })).toBeVisible();
  await expect.poll(() => document.querySelector('.slider-image')).toBeNull();
  await screen.getByRole('button', { name: 'Pond 1', exact: true }).click();
  await expect.poll(() => title.textContent).toBe('Pond 1');
  await expect.poll(() => document.querySelector('.slider-image')).toBeNull();
  // From wherever the focus is.
  screen.getByRole('dialog').element().focus();
  await userEvent.keyboard('{ArrowRight}');
  await expect.poll(() => title.textContent).toBe('Pond 2');
  await expect.poll(() => document.querySelector('.slider-image')).toBeNull();
  // Also when it was on the enlarged picture.
  await userEvent.keyboard('+');
  picture.focus();
  await userEvent.keyboard('-{ArrowRight}');
  await expect.poll(() => title.textContent).toBe('Pond 3');
});

test.each([
  { name: 'a text', caption: 'Five&nbsp;metres&#8203; high.&nbsp;' },
  { name: 'parts', caption: ['Five ', 'metres high.', '&nbsp;'].map((text) => ({ type: 'text', text })) },
])('leaves the words of a caption apart that is $name, and what is none at its end', async ({ caption }) => {
  await open({ items: { ...samplePicture, caption } });
  await expect.poll(() => document.querySelector('.caption-scroll')?.textContent).toBe('Five metres high.');
});

test('says so when a picture can’t be loaded', async () => {
  const items = { ...samplePicture, src: 'data:image/png;base64,AA' };
  const screen = await renderPage(<Viewer open items={items} />);
  await expect.element(screen.getByRole('alert')).toHaveTextContent("Sorry, the image didn't load.");
  // Another one that can takes its place.
  await screen.rerender(<Viewer open items={{ ...items, src: makePicture(10) }} />);
  await expect.element(screen.getByRole('alert')).not.toBeInTheDocument();
});
