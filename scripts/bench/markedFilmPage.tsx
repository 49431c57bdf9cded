import { createRoot } from 'react-dom/client';

import { VideoJsPlayerSkins } from '../../ui/media/src/video/VideoJsPlayerSkins.tsx';

const SECTIONS = 30;
const MARKS = 100;
const SECONDS = 720;

const clock = (second: number) => new Date(second * 1000).toISOString().slice(11, 19);

/** Each section begins with the first of its marks. */
const sections = Array.from({ length: SECTIONS }, (_, index) => {
  const begin = (index * SECONDS) / SECTIONS;
  const marks = Math.floor(((index + 1) * MARKS) / SECTIONS) - Math.floor((index * MARKS) / SECTIONS);
  return {
    name: `Section ${index + 1}`,
    timestamps: Array.from({ length: marks }, (_mark, place) => clock(begin + place * 5)),
    endtimestamp: clock(begin + SECONDS / SECTIONS),
  };
});

/** How long a film with all its controls takes to follow its time, in milliseconds. */
async function timeToFollow([isMarked, src]: [boolean, string]): Promise<number> {
  const place = document.createElement('div');
  place.style.cssText = 'width: 1200px; height: 675px';
  document.body.append(place);
  const root = createRoot(place);
  root.render(
    <VideoJsPlayerSkins
      url={src}
      title="A long film"
      skin="skin1"
      embeddedMode
      enableControlsOnPause
      enableSectionNavigation
      enableSectionMarkerOnProgressbar
      showPlaybackSpeed
      chapteringMarkup={isMarked ? { navigation: { sections } } : undefined}
    />,
  );
  const find = () => place.querySelector('video');
  while (!find()?.readyState || !place.querySelector('.controls')) await new Promise(requestAnimationFrame);
  place.querySelector('.video-player-wrapper-v3')!.dispatchEvent(new Event('mousemove', { bubbles: true }));
  const video = find()!;
  let now = 0;
  Object.defineProperty(video, 'currentTime', { get: () => now });
  const times: number[] = [];
  for (let step = 0; step < 60; step += 1) {
    now += 11;
    await new Promise(requestAnimationFrame);
    const start = performance.now();
    video.dispatchEvent(new Event('timeupdate'));
    await Promise.resolve();
    place.getBoundingClientRect();
    times.push(performance.now() - start);
  }
  root.unmount();
  place.remove();
  return times.toSorted((a, b) => a - b)[30]!;
}

Object.assign(window, { timeToFollow });
