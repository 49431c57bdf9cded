import { eventManager } from '@velmora/framework/bus';

declare global {
  interface BusTopics {
    /** An audio was to be heard and can't be: its file is missing or damaged. */
    'MEDIA-FAILED': [];
  }
}

/** Starts an audio; a source that has failed before gets another chance. */
export function playAudio(audio: HTMLAudioElement): void {
  if (audio.error) audio.load();
  audio.play().catch((error: unknown) => {
    // Paused before it could start.
    if ((error as Error).name === 'AbortError') return;
    console.warn('The audio can’t be played:', error);
    audio.pause();
  });
}

/** For the element's "error" event. A source that nobody listens to fails in silence. */
export function endFailedAudio({ target }: Event): void {
  const audio = target as HTMLAudioElement;
  if (audio.paused) return;
  audio.pause();
  eventManager.publish('MEDIA-FAILED');
}
