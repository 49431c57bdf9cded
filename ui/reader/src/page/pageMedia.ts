/** Keeps sound and pictures that move to the page that is on the screen. Returns what the reader tells it. */
export function controlMedia(page: Document, signal: AbortSignal) {
  let isShown = false;
  page.addEventListener(
    'play',
    (event) => {
      if (!isShown) (event.target as HTMLMediaElement).pause();
    },
    { capture: true, signal },
  );
  return {
    show(): void {
      if (isShown) return;
      isShown = true;
      for (const medium of page.querySelectorAll<HTMLMediaElement>('audio[autoplay], video[autoplay]')) {
        medium.play().catch(() => undefined);
      }
    },
    hide(): void {
      if (!isShown) return;
      isShown = false;
      for (const medium of page.querySelectorAll<HTMLMediaElement>('audio, video')) medium.pause();
    },
  };
}

export type PageMedia = ReturnType<typeof controlMedia>;
