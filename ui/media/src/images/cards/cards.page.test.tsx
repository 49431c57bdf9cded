import { EventProvider } from '@velmora/framework/analytics';
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { renderPage } from '../../../../../tests/support/renderPage.tsx';
import type { ImageRecord } from '../imageRecord.ts';
import { makePicture, sampleGallery, samplePicture } from '../samplePictures.ts';
import {
  NewImageSlideshowPreviewComponent,
  NewImageViewerPreviewComponent,
} from './NewImageViewerPreview.tsx';

beforeEach(() => page.viewport(1000, 700));

const cropInfo = { xpos: 10, ypos: 20, cropwidth: 100, cropheight: 50 };

/** Nothing but glass. */
function makeClearPicture(): string {
  return Object.assign(document.createElement('canvas'), { width: 200, height: 200 }).toDataURL();
}

test.each([
  { name: 'the part that it names, on white', src: makeClearPicture(), width: 100 },
  { name: 'all of a picture that can’t be cut', src: makePicture(20), crop: { cropwidth: 0 }, width: 1200 },
])('a card shows $name, and so does its viewer', async ({ src, width, crop }) => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const data: ImageRecord = { ...samplePicture, src, cropInfo: { ...cropInfo, ...crop } };
  const screen = await renderPage(<NewImageViewerPreviewComponent data={data} />);
  const card = screen.getByRole('button', { name: samplePicture.alt });
  const picture = card.getByRole('img');
  await expect.poll(() => (picture.element() as HTMLImageElement).naturalWidth).toBe(width);
  const pen = document.createElement('canvas').getContext('2d')!;
  pen.drawImage(picture.element() as HTMLImageElement, 0, 0);
  // Clear parts would be black.
  expect(pen.getImageData(5, 5, 1, 1).data[0]).toBeGreaterThan(200);
  const { src: shown } = picture.element() as HTMLImageElement;
  await card.click();
  await expect.poll(() => document.querySelector<HTMLImageElement>('[role="dialog"] img')?.src).toBe(shown);
});

test('an element of the host opens the viewer, and only the user’s openings are reported', async () => {
  const onEvent = vi.fn<(event: object) => void>();
  const node = document.createElement('p');
  node.innerHTML = '<button type="button">See the ponds</button>';
  document.body.append(node);
  const screen = await renderPage(
    <EventProvider onEvent={onEvent}>
      <NewImageSlideshowPreviewComponent data={sampleGallery(2)} node={node} isOpen />
    </EventProvider>,
  );
  const viewer = screen.getByRole('dialog', { name: 'Pond 1' });
  await expect.element(viewer).toBeVisible();
  expect(onEvent).not.toHaveBeenCalled();
  await userEvent.keyboard('{Escape}');
  await expect.element(viewer).not.toBeInTheDocument();
  node.querySelector('button')!.click();
  await expect.element(viewer).toBeVisible();
  expect(onEvent.mock.calls.map(([event]) => (event as { action: string }).action)).toEqual([
    'Close',
    'Open',
  ]);
  node.remove();
});

test('a gallery in the text shows what is chosen, and opens it alone', async () => {
  const screen = await renderPage(
    <NewImageSlideshowPreviewComponent data={sampleGallery(20)} embeddedMode />,
  );
  const caption = document.querySelector('.image-caption-container')!;
  expect(caption.textContent).toContain('Waves that meet add up.');
  await screen.getByRole('button', { name: 'Next' }).click();
  await screen.getByRole('button', { name: 'Pond 9' }).click();
  await expect.poll(() => caption.textContent).toBe('Pond 9');
  (screen.getByRole('button', { name: 'Pond 9' }).first().element() as HTMLElement).focus();
  await userEvent.keyboard('{Enter}');
  await expect.element(screen.getByRole('dialog', { name: 'Pond 9' })).toBeVisible();
  await expect.element(screen.getByRole('button', { name: /Pond 10/ })).not.toBeInTheDocument();
});
