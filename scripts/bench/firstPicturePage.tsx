import { createRoot } from 'react-dom/client';
import videojs from 'video.js';

import { VideoJsPlayerSkins } from '../../ui/media/src/video/VideoJsPlayerSkins.tsx';

const TYPE = 'application/x-mpegURL';

/** Nothing of the stream is loaded before "Play". */
const players: Record<string, (place: HTMLElement, src: string) => Promise<{ play(): void; end(): void }>> = {
  async ours(place, src) {
    const root = createRoot(place);
    const button = () => place.querySelector<HTMLElement>('[data-vjs-player] video, video');
    root.render(
      <VideoJsPlayerSkins
        videojs
        url={src}
        srcType={TYPE}
        title="A lesson"
        preload="none"
        anonymous
        embeddedMode
      />,
    );
    await waitFor(() => button()?.classList.contains('vjs-tech') && place.querySelector('button'));
    return { play: () => place.querySelector('button')!.click(), end: () => root.unmount() };
  },
  async bare(place, src) {
    const video = document.createElement('video');
    place.append(video);
    const player = videojs(video, { preload: 'none', html5: { vhs: { overrideNative: true } } });
    player.src({ src, type: TYPE });
    await new Promise<void>((resolve) => player.ready(resolve));
    return { play: () => void player.play(), end: () => player.dispose() };
  },
};

async function timeToPicture([name, src]: [string, string]): Promise<number> {
  const place = document.createElement('div');
  place.style.cssText = 'width: 640px; height: 360px';
  document.body.append(place);
  const player = await players[name]!(place, src);
  const video = place.querySelector('video')!;
  video.muted = true;
  // Nobody presses in the moment in which a player comes.
  await new Promise((resolve) => setTimeout(resolve, 200));
  const picture = new Promise((resolve) => video.requestVideoFrameCallback(resolve));
  const start = performance.now();
  player.play();
  await picture;
  const time = performance.now() - start;
  player.end();
  place.remove();
  return time;
}

async function waitFor(isThere: () => unknown): Promise<void> {
  while (!isThere()) await new Promise(requestAnimationFrame);
}

Object.assign(window, { timeToPicture });
