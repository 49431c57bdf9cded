import { EventProvider } from '@velmora/framework/analytics';
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { renderPage } from '../../../../../tests/support/renderPage.tsx';
import { sampleGallery, sampleHotspots, samplePicture } from '../samplePictures.ts';
import {
  ImageSlideshowPreviewComponent,
  ImageViewerPreviewComponent,
  type ImageViewerPreviewProps,
} from './previews.tsx';

const onEvent = vi.fn<(event: object) => void>();
const events = () => onEvent.mock.calls.map(([event]) => event);

beforeEach(async () => {
  onEvent.mockClear();
  await page.viewport(1000, 700);
});

async function openCard(properties: Partial<ImageViewerPreviewProps> = {}) {
  const screen = await renderPage(
    <EventProvider onEvent={onEvent}>
      <ImageViewerPreviewComponent
        data={{ ...samplePicture, additionalGaData: { unit: 4 } }}
        {...properties}
      />
    </EventProvider>,
  );
  screen.container.querySelector('button')!.focus();
  await userEvent.keyboard('{Enter}');
  const lightbox = screen.getByRole('dialog');
  await expect.element(lightbox).toBeVisible();
  return { screen, lightbox };
}

test('a card opens once by key, tells of it, and gets the focus back', async () => {
  const { screen, lightbox } = await openCard();
  await userEvent.keyboard('{Escape}');
  await expect.element(lightbox).not.toBeInTheDocument();
  expect(screen.container.querySelector('button')).toHaveFocus();
  expect(events()).toEqual(
    ['Open', 'Close'].map((action) => ({
      action,
      category: 'ImageViewer',
      data: { Title: samplePicture.title, ID: 'waves' },
      contentId: 'waves',
      componentVersion: expect.any(String) as string,
      unit: 4,
    })),
  );
});

test('zooms in steps, and tells where it has come to', async () => {
  const { lightbox } = await openCard();
  await lightbox.getByRole('button', { name: 'Zoomin' }).click();
  await expect.element(lightbox.getByText('Zoom in to 100%')).toBeInTheDocument();
  await expect.poll(events).toContainEqual(expect.objectContaining({ action: 'ClickZoom', zoomValue: 100 }));
  expect(events()).toContainEqual(expect.objectContaining({ action: 'Zoom In' }));
  // What belongs to the whole picture is in the way now.
  await expect.element(lightbox.getByRole('button', { name: 'Hide Caption' })).not.toBeInTheDocument();
});

test('goes through a gallery by keys, and round from its ends', async () => {
  const screen = await renderPage(<ImageSlideshowPreviewComponent data={sampleGallery(3)} standAloneMode />);
  const picture = (name: string) => screen.getByRole('img', { name, exact: true });
  await expect.element(picture('Pond 1')).toBeVisible();
  await userEvent.keyboard('{ArrowLeft}');
  await expect.element(picture('Pond 3')).toBeVisible();
  await expect.element(screen.getByRole('button', { name: 'Next' })).not.toBeInTheDocument();
  await userEvent.keyboard('{ArrowRight}{ArrowRight}');
  await expect.element(picture('Pond 2')).toBeVisible();
  // Chosen again, it stays.
  await screen.getByRole('button', { name: 'Selected Pond 2' }).click();
  await expect.element(picture('Pond 2')).toBeVisible();
});

test('explains the places of a picture one at a time, and Escape closes the explanation alone', async () => {
  const { lightbox } = await openCard({ data: sampleHotspots });
  const crest = lightbox.getByRole('button', { name: 'Hotspot 1 - A crest' });
  const trough = lightbox.getByRole('button', { name: 'Trough 2 - Learn More' });
  const explanation = lightbox.getByRole('tooltip');
  await crest.click();
  await expect.element(explanation).toHaveTextContent('The highest place of a wave.');
  await trough.click();
  await expect.element(explanation).toHaveTextContent('A trough.');
  await userEvent.keyboard('{Escape}');
  await expect.element(explanation).not.toBeInTheDocument();
  await expect.element(trough).toHaveFocus();
  await userEvent.keyboard('{Enter}');
  await expect.element(explanation).toBeVisible();
  await expect.element(lightbox).toBeVisible();
  expect(
    events()
      .slice(1)
      .map((event) => [(event as { action: string }).action, (event as { pinTitle: string }).pinTitle]),
  ).toEqual([
    ['OpenAnnotation', 'A'],
    ['CloseAnnotation', 'A'],
    ['OpenAnnotation', '2'],
    ['CloseAnnotation', '2'],
    ['OpenAnnotation', '2'],
  ]);
});
