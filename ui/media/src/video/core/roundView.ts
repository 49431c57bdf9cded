import type { FilmEngine } from './filmEngine.ts';

interface RoundPlayer {
  mediainfo?: { projection: string };
  vr: (options: { projection: string; debug: boolean; forceCardboard: boolean }) => void;
  trigger: (event: string) => void;
}

/** Loads with the first film that one can look around in. */
export async function loadRoundView(): Promise<void> {
  await import('videojs-vr');
}

/** Lets one look around by pulling. It begins with the next source. */
export function showRound(engine: FilmEngine, frame: HTMLElement, signal: AbortSignal): void {
  const player = engine.player as unknown as RoundPlayer;
  player.mediainfo = { ...player.mediainfo, projection: '360' };
  player.vr({ projection: 'AUTO', debug: true, forceCardboard: false });
  // It measures its place only when it hears of the full screen, which frames don't tell it.
  const { ResizeObserver: Observer } = frame.ownerDocument.defaultView as Window & typeof globalThis;
  const observer = new Observer(() => player.trigger('fullscreenchange'));
  observer.observe(frame);
  signal.addEventListener('abort', () => observer.disconnect());
}
