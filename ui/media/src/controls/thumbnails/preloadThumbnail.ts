/** Takes a picture of a second. Its address is the receiver's, who has to release it. */
export type TakeThumbnail = (second: number, url: string, step: number) => void;

/**
 * Draws small pictures of a film for its seek bar, one after the other, from a hidden copy that it moves along.
 * A run ends when all are there, when it is told to, and when the copy gets another film.
 */
export class PreloadThumbnail {
  /** Share of the film between two pictures, in whole seconds and at least one. */
  readonly stepRate = 0.0022;
  stepValue = 1;
  currentSecond = 0;
  /** By second: whether its picture was taken. */
  processedTracker = new Map<number, boolean>();
  #run = new AbortController();
  readonly #log: (...words: unknown[]) => void;

  constructor(debugModeApplicable = false) {
    this.#log = debugModeApplicable ? (...words) => console.log(...words) : () => undefined;
  }

  generate(video: HTMLVideoElement | null | undefined, take: TakeThumbnail): HTMLVideoElement | undefined {
    if (!video) return undefined;
    this.#log('PreloadThumbnail generate');
    this.#run.abort();
    this.#run = new AbortController();
    const { signal } = this.#run;
    const begin = () => void this.#process(video, take, signal);
    if (video.readyState === HTMLMediaElement.HAVE_ENOUGH_DATA) begin();
    else video.addEventListener('loadeddata', begin, { once: true, signal });
    const fail = () => this.#log('PreloadThumbnail error', video.error?.code, video.currentSrc);
    video.addEventListener('error', fail, { signal });
    return video;
  }

  /** Goes on from there, where the viewer looks; what was passed comes later. */
  jumpTo(second: number): void {
    if (second) this.currentSecond = Math.trunc(second);
  }

  /** The picture that is being taken still comes. */
  stopToGenerate(): void {
    this.#run.abort();
  }

  async #process(video: HTMLVideoElement, take: TakeThumbnail, signal: AbortSignal): Promise<void> {
    const { duration } = video;
    // A live stream has no end, and no pictures.
    if (!Number.isFinite(duration)) return;
    const step = Math.max(Math.round(duration * this.stepRate), 1);
    const end = Math.floor(duration);
    this.stepValue = step;
    this.processedTracker = new Map();
    for (let second = 0; second < end; second += step) this.processedTracker.set(second, false);

    const begun = performance.now();
    while (!signal.aborted) {
      const second = this.currentSecond;
      if (second >= end) {
        const left = [...this.processedTracker].find(([, isTaken]) => !isTaken);
        if (!left) break;
        [this.currentSecond] = left;
      } else if (this.processedTracker.get(second)) this.currentSecond += step;
      else {
        if (!(await moveTo(video, second))) break;
        this.#capture(video, second, take);
        this.processedTracker.set(second, true);
        // Someone may have asked for another second meanwhile.
        if (this.currentSecond === second) this.currentSecond += step;
        // The page is drawn in between.
        await new Promise((resolve) => void setTimeout(resolve));
      }
    }
    this.#log('endCallback Total', performance.now() - begun);
  }

  #capture(video: HTMLVideoElement, second: number, take: TakeThumbnail): void {
    const step = this.stepValue;
    const canvas = video.ownerDocument.createElement('canvas');
    canvas.width = video.videoWidth;
    canvas.height = video.videoHeight;
    try {
      canvas.getContext('2d')?.drawImage(video, 0, 0);
      canvas.toBlob((picture) => {
        if (picture) take(second, URL.createObjectURL(picture), step);
      }, 'image/jpeg');
    } catch (error) {
      // A film of another site may not be read.
      this.#log('Thumbnail creation failed', error);
    }
  }
}

/** False when the film has gone or can't be read on. */
function moveTo(video: HTMLVideoElement, second: number): Promise<boolean> {
  return new Promise((resolve) => {
    const listeners = new AbortController();
    const settle = ({ type }: Event) => {
      listeners.abort();
      resolve(type === 'seeked');
    };
    for (const type of ['seeked', 'error', 'emptied']) video.addEventListener(type, settle, listeners);
    video.currentTime = second;
  });
}
