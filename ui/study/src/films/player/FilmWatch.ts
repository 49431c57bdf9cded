import { findMark, type WatchMark } from './watchMarks.ts';

/** What the media library hands over for a film. */
export interface VideoPlayer {
  currentTime?: number;
  /** False before its film is there, and when that has gone. */
  getCurrentTime?: () => number | false;
  seekTo?: (second: number) => void;
  volume?: (level: number) => unknown;
  play?: () => void;
  pause?: () => void;
}

interface WatchHost {
  onTick: (second: number) => void;
  onMark: (mark: WatchMark) => void;
  /** The user would go on from here. */
  onSave: (second: number) => void;
}

const TICK = 1000;
/** While a film plays, its place is still moving. */
const SAVE_DELAY = 1200;

/** Follows one film in its player: once a second while it plays, and to the place where it is left. */
export class FilmWatch {
  private readonly getHost: () => WatchHost;
  private player: VideoPlayer | undefined;
  private timer: ReturnType<typeof setInterval> | undefined;
  private saving: ReturnType<typeof setTimeout> | undefined;
  private readonly reported = new Set<WatchMark>();
  /** Where it was last; nothing before it has played. */
  private reached: number | undefined;
  private isOver = false;

  constructor(getHost: () => WatchHost) {
    this.getHost = getHost;
  }

  /** Whole seconds. */
  get second(): number {
    return Math.floor(this.player?.getCurrentTime?.() || 0);
  }

  /** A player has come, or gone: what it had reached is kept at once. */
  take(player: VideoPlayer | undefined): void {
    this.leave();
    this.player = player;
  }

  /** Keeps the place without waiting. A film that has not played leaves the place of before. */
  leave(): void {
    if (!this.player || this.reached === undefined) return;
    clearTimeout(this.saving);
    // A player that is going may no longer know, and one at its end stands there.
    this.getHost().onSave(this.isOver ? 0 : (readSecond(this.player) ?? this.reached));
  }

  start(): void {
    this.reached ??= this.second;
    this.isOver = false;
    this.timer ??= setInterval(() => this.tick(), TICK);
  }

  pause(): void {
    if (!this.timer) return;
    this.stop();
    this.tick();
  }

  /** The next time it begins anew. */
  end(): void {
    this.isOver = true;
    this.saveLater(0);
  }

  stop(): void {
    clearInterval(this.timer);
    this.timer = undefined;
  }

  private tick(): void {
    const second = (this.player && readSecond(this.player)) ?? 0;
    const host = this.getHost();
    host.onTick(second);
    const mark = findMark(second);
    if (mark && !this.reported.has(mark)) {
      this.reported.add(mark);
      host.onMark(mark);
    }
    this.saveLater(second);
  }

  private saveLater(second: number): void {
    this.reached = second;
    clearTimeout(this.saving);
    this.saving = setTimeout(() => this.getHost().onSave(second), SAVE_DELAY);
  }
}

function readSecond({ currentTime, getCurrentTime }: VideoPlayer): number | undefined {
  if (currentTime) return currentTime;
  const second = getCurrentTime?.();
  return typeof second === 'number' ? second : undefined;
}
