import { VelmoraTheme } from '@velmora/framework/theme';
import type { ReactElement } from 'react';
import { createRoot } from 'react-dom/client';
import { IntlProvider } from 'react-intl';

import { loadSampleEnvironment } from '../../tests/support/sampleEnvironment.ts';
import { StudyAssetCards } from '../../ui/study/src/films/StudyAssetCards.tsx';

const COUNT = 300;
const PICTURE = await drawPicture();

async function drawPicture(): Promise<string> {
  const canvas = new OffscreenCanvas(640, 360);
  const pen = canvas.getContext('2d')!;
  for (let column = 0; column < 640; column += 8) {
    pen.fillStyle = `hsl(${column % 360} 50% 50%)`;
    pen.fillRect(column, 0, 8, 360);
  }
  return URL.createObjectURL(await canvas.convertToBlob({ type: 'image/jpeg' }));
}

const films = Array.from({ length: COUNT }, (_, index) => ({
  id: `film-${index}`,
  type: 'video-stream',
  vantrelsUrl: `/physics/learn/${index}`,
  params: { title: `Film ${index}`, url: '/film.mp4', thumbUrl: PICTURE, duration: '4:35' },
  creator: { name: 'Amara Diallo' },
}));

const lists: Record<string, () => ReactElement> = {
  films: () => <StudyAssetCards env="stage" channelId="physics" assets={films} />,
  pictures: () => (
    <ul>
      {films.map(({ id, params }) => (
        <li key={id}>
          <img src={params.thumbUrl} alt={params.title} style={{ width: '100%' }} />
        </li>
      ))}
    </ul>
  ),
};

/** Until its first pictures are on the screen. Returns what takes the list away again. */
async function showList(name: string): Promise<() => void> {
  const place = document.createElement('aside');
  place.style.cssText = 'width: 340px; height: 600px; overflow: auto';
  document.body.append(place);
  const root = createRoot(place);
  root.render(
    <IntlProvider locale="en">
      <VelmoraTheme>{lists[name]!()}</VelmoraTheme>
    </IntlProvider>,
  );
  while (!place.querySelector('img')?.complete) await new Promise(requestAnimationFrame);
  await place.querySelector('img')!.decode();
  await new Promise(requestAnimationFrame);
  return () => {
    root.unmount();
    place.remove();
  };
}

await loadSampleEnvironment();
Object.assign(window, { showList });
