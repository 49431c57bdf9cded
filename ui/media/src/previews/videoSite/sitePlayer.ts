import { toServerAddress } from '../../core/links/fetchJson.ts';

const SITE = 'https://www.youtube.com';

/** By the number that the site reports. */
const STATES: Record<number, SiteState> = {
  [-1]: 'unstarted',
  0: 'ended',
  1: 'playing',
  2: 'paused',
  3: 'buffering',
  5: 'video cued',
};
export type SiteState = 'unstarted' | 'ended' | 'playing' | 'paused' | 'buffering' | 'video cued' | '';

interface SiteFacts {
  currentTime: number;
  duration: number;
  /** From 0 to 100. */
  volume: number;
  muted: boolean;
}

interface SiteMessage {
  event?: string;
  info?: unknown;
}

interface SiteListeners {
  onReady: () => void;
  /** Told of each state that the site reports, also of one again, and of numbers without a name. */
  onState: (state: SiteState, number: number) => void;
  /** Told of what the site says of its film, several times a second while that plays. */
  onFacts: (facts: Partial<SiteFacts>) => void;
  /** The film is gone, or may not be shown outside of the site. */
  onError: () => void;
}

/** The address of the site's own player page. It stands in a frame, and its code never enters our pages. */
export function toPlayerPage(id: string, page: string, options: Record<string, string | number>): string {
  const query = new URLSearchParams({
    enablejsapi: '1',
    showinfo: '0',
    rel: '0',
    controls: '1',
    iv_load_policy: '3',
    loop: '1',
    origin: new URL(page).origin,
    ...Object.fromEntries(Object.entries(options).map(([name, value]) => [name, String(value)])),
  });
  return toServerAddress(`${SITE}/embed/${encodeURIComponent(id)}?${query}`);
}

/** The video site's player in its frame, to which messages alone lead. */
export class SitePlayer {
  state: SiteState = '';
  readonly facts: Partial<SiteFacts> = {};
  readonly #frame: HTMLIFrameElement;
  readonly #origin: string;
  readonly #listeners: SiteListeners;
  #isReady = false;

  constructor(frame: HTMLIFrameElement, listeners: SiteListeners) {
    this.#frame = frame;
    this.#origin = new URL(frame.src).origin;
    this.#listeners = listeners;
  }

  /** Listens to the frame, and tells it so until it answers; returns what ends that. */
  connect(): () => void {
    const view = this.#frame.ownerDocument.defaultView!;
    const life = new AbortController();
    view.addEventListener('message', (event) => this.#receive(event), life);
    const greet = () => this.#post({ event: 'listening', id: 1, channel: 'widget' });
    const timer = setInterval(() => (this.#isReady ? clearInterval(timer) : greet()), 250);
    return () => {
      clearInterval(timer);
      life.abort();
    };
  }

  play = () => this.#command('playVideo');
  pause = () => this.#command('pauseVideo');
  stop = () => this.#command('stopVideo');
  mute = () => this.#command('mute');
  unMute = () => this.#command('unMute');
  seekTo(seconds: number): void {
    this.facts.currentTime = seconds;
    this.#command('seekTo', seconds, true);
  }
  load = (id: string, seconds = 0) => this.#command('loadVideoById', id, seconds);
  setVolume = (volume: number) => this.#command('setVolume', volume);
  setPlaybackRate = (rate: number) => this.#command('setPlaybackRate', rate);

  #command(func: string, ...args: unknown[]): void {
    this.#post({ event: 'command', func, args });
  }

  #post(message: object): void {
    // Before the page is there, the frame has another origin, and the browser says so on the console.
    this.#frame.contentWindow?.postMessage(JSON.stringify(message), this.#origin);
  }

  #receive({ source, origin, data }: MessageEvent): void {
    if (source !== this.#frame.contentWindow || origin !== this.#origin) return;
    const { event, info } = readMessage(data);
    if (typeof info === 'object' && info !== null) this.#takeFacts(info as Record<string, unknown>);
    if (event === 'onStateChange' && typeof info === 'number') this.#takeState(info);
    if (event === 'onError') this.#listeners.onError();
    if (event === 'onReady' && !this.#isReady) {
      this.#isReady = true;
      this.#command('addEventListener', 'onStateChange');
      this.#command('addEventListener', 'onError');
      this.#listeners.onReady();
    }
  }

  #takeFacts({ currentTime, duration, volume, muted }: Record<string, unknown>): void {
    if (typeof currentTime === 'number') this.facts.currentTime = currentTime;
    if (typeof duration === 'number') this.facts.duration = duration;
    if (typeof volume === 'number') this.facts.volume = volume;
    if (typeof muted === 'boolean') this.facts.muted = muted;
    this.#listeners.onFacts(this.facts);
  }

  #takeState(number: number): void {
    this.state = STATES[number] ?? '';
    this.#listeners.onState(this.state, number);
  }
}

function readMessage(data: unknown): SiteMessage {
  try {
    return (typeof data === 'string' && (JSON.parse(data) as SiteMessage | null)) || {};
  } catch {
    return {};
  }
}
