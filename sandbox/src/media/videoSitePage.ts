import { escapeMarkup } from '../../library/index.ts';

/** Stands in for the player page of the video site: it answers the same messages, and tells the same. */
export function renderVideoSitePage(
  { title, src }: { title: string; src: string },
  autoplay: boolean,
): string {
  return `<!doctype html>
<html lang="en">
  <meta charset="utf-8" />
  <title>${escapeMarkup(title)}</title>
  <style>
    body { margin: 0; background: #000; }
    video { display: block; width: 100vw; height: 100vh; }
  </style>
  <video controls${autoplay ? ' autoplay' : ''} src="${escapeMarkup(src)}"></video>
  <script>${SCRIPT}</script>
</html>`;
}

const SCRIPT = `
  const video = document.querySelector('video');
  const host = new URLSearchParams(location.search).get('origin');
  const post = (event, info) => parent.postMessage(JSON.stringify({ event, info }), host);
  const facts = () => ({
    currentTime: video.currentTime,
    duration: video.duration || 0,
    volume: video.volume * 100,
    muted: video.muted,
  });
  const states = { playing: 1, pause: 2, waiting: 3, ended: 0 };
  for (const [type, state] of Object.entries(states)) {
    video.addEventListener(type, () => {
      post('infoDelivery', facts());
      if (!(type === 'pause' && video.ended)) post('onStateChange', state);
    });
  }
  for (const type of ['timeupdate', 'volumechange', 'loadedmetadata']) {
    video.addEventListener(type, () => post('infoDelivery', facts()));
  }
  const toAddress = (id) => '/assets/' + encodeURIComponent(id);
  const commands = {
    playVideo: () => video.play(),
    pauseVideo: () => video.pause(),
    stopVideo: () => video.pause(),
    seekTo: (seconds) => (video.currentTime = seconds),
    mute: () => (video.muted = true),
    unMute: () => (video.muted = false),
    setVolume: (volume) => (video.volume = volume / 100),
    setPlaybackRate: (rate) => (video.playbackRate = rate),
    cueVideoById: (id) => (video.src = toAddress(id)),
    loadVideoById(id, seconds) {
      video.src = toAddress(id);
      video.currentTime = seconds;
      void video.play();
    },
  };
  addEventListener('message', ({ data, origin }) => {
    if (origin !== host) return;
    const { event, func, args = [] } = JSON.parse(data);
    if (event === 'command') commands[func]?.(...args);
    if (event !== 'listening') return;
    post('initialDelivery', facts());
    post('onReady');
  });
`;
