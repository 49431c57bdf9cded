import Dialog from '@mui/material/Dialog';
import type { ReactElement } from 'react';
import { createRoot } from 'react-dom/client';

import { VelmoraTheme } from '../../ui/framework/src/components/theme/VelmoraTheme.tsx';
import {
  NewImageSlideshowPreviewComponent,
  NewImageViewerPreviewComponent,
} from '../../ui/media/src/images/cards/NewImageViewerPreview.tsx';

/** As large as a camera takes them. */
const photograph = drawPhotograph(2400, 1600);
const small = drawPhotograph(240, 160);

function drawPhotograph(width: number, height: number): Promise<Blob> {
  const canvas = new OffscreenCanvas(width, height);
  const pen = canvas.getContext('2d')!;
  for (let row = 0; row < height; row += 8) {
    for (let column = 0; column < width; column += 8) {
      pen.fillStyle = `hsl(${(row * column) % 360} 50% 50%)`;
      pen.fillRect(column, row, 8, 8);
    }
  }
  return canvas.convertToBlob({ type: 'image/jpeg' });
}

const viewers: Record<string, (src: string, thumbnail: string) => ReactElement> = {
  viewer: (src) => <NewImageViewerPreviewComponent standAloneMode data={{ src, alt: 'A photograph' }} />,
  bare: (src) => (
    <Dialog open fullScreen>
      <img src={src} alt="A photograph" style={{ width: '100%', height: '100%', objectFit: 'contain' }} />
    </Dialog>
  ),
  '20': (src, thumbnail) => drawGallery(20, src, thumbnail),
  '200': (src, thumbnail) => drawGallery(200, src, thumbnail),
};

function drawGallery(count: number, src: string, thumbnail: string): ReactElement {
  const gallery = Array.from({ length: count }, (_, index) => ({
    src,
    alt: `Picture ${index + 1}`,
    title: `Picture ${index + 1}`,
    thumbnail: { src: thumbnail },
  }));
  return <NewImageSlideshowPreviewComponent standAloneMode data={{ title: 'A gallery', gallery }} />;
}

/** From the call until the picture is on the screen, in milliseconds. */
async function timeToPicture(name: string): Promise<number> {
  const src = URL.createObjectURL(await photograph);
  const thumbnail = URL.createObjectURL(await small);
  const place = document.createElement('div');
  document.body.append(place);
  const root = createRoot(place);
  const start = performance.now();
  root.render(<VelmoraTheme>{viewers[name]!(src, thumbnail)}</VelmoraTheme>);
  let picture: HTMLImageElement | null = null;
  while (!picture?.complete || getComputedStyle(picture).opacity !== '1') {
    await new Promise(requestAnimationFrame);
    picture = document.querySelector<HTMLImageElement>(`[role="dialog"] img[src="${src}"]`);
  }
  await picture.decode();
  await new Promise(requestAnimationFrame);
  const time = performance.now() - start;
  root.unmount();
  place.remove();
  URL.revokeObjectURL(src);
  URL.revokeObjectURL(thumbnail);
  return time;
}

Object.assign(window, { timeToPicture });
