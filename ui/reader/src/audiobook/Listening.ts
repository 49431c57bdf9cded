import type { LastLocations, ListeningLocation } from './listeningLocation.ts';

const SAVE_INTERVAL = 60_000;

/**
 * Keeps the place of whoever listens: every minute, and whenever the sound stops. One audio element may play all
 * entries, so what is told of the last one is what was heard of it.
 */
export class Listening {
  private location: ListeningLocation = {
    activity: 'audio',
    type: 'audioUrn',
    id: '',
    offset: 0,
    duration: 0,
    audioIndex: 0,
  };
  private audio: HTMLAudioElement | undefined;
  private source = '';
  private timer: ReturnType<typeof setInterval> | undefined;
  private listeners = new AbortController();
  private isKept = true;
  private readonly locations: Pick<LastLocations, 'updateUserLastLocation'>;

  constructor(locations: Pick<LastLocations, 'updateUserLastLocation'>) {
    this.locations = locations;
  }

  /** Saves what was heard before, and begins to count the minutes anew. */
  restart(): void {
    clearInterval(this.timer);
    this.timer = setInterval(() => this.save(), SAVE_INTERVAL);
    this.save();
  }

  /** Follows the element while it plays the entry. */
  follow(
    { id, title, audioIndex }: { id: string; title: string; audioIndex: number },
    audio: HTMLAudioElement,
    events: { onPause: () => void; onEnd: () => void },
  ): void {
    this.listeners.abort();
    this.listeners = new AbortController();
    const { signal } = this.listeners;
    this.audio = audio;
    this.source = audio.src;
    this.location = { ...this.location, id, audioIndex, displayTitle: title };
    this.measure();
    audio.addEventListener('timeupdate', () => this.measure(), { signal });
    audio.addEventListener('pause', events.onPause, { signal });
    audio.addEventListener('ended', events.onEnd, { signal });
  }

  save(): void {
    const { audio, source } = this;
    if (!audio || !this.isKept) return;
    this.measure();
    const location = { ...this.location };
    if (!Number.isNaN(location.duration)) {
      this.locations.updateUserLastLocation(location);
      return;
    }
    // The length is known once the recording has begun to load.
    const finish = () => {
      if (audio.src !== source) return;
      this.locations.updateUserLastLocation({ ...location, duration: Math.floor(audio.duration) });
    };
    audio.addEventListener('loadeddata', finish, { once: true, signal: this.listeners.signal });
  }

  /** Whether places are worth keeping at present. */
  keepPlaces(isKept: boolean): void {
    this.isKept = isKept;
  }

  /** Nothing more is saved until something else is played. */
  forget(): void {
    this.audio = undefined;
  }

  end(): void {
    this.save();
    clearInterval(this.timer);
    this.listeners.abort();
    this.forget();
  }

  private measure(): void {
    const { audio } = this;
    // The element may have gone on to another recording.
    if (!audio || audio.src !== this.source) return;
    this.location.offset = Math.floor(audio.currentTime || 0);
    this.location.duration = Math.floor(audio.duration);
  }
}
