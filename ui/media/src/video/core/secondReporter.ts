/** Tells of each second that playback enters, once, also of those between two time updates. */
export class SecondReporter {
  #last = -1;
  #leaps = 0;
  readonly #onSecond: (second: number) => void;

  constructor(onSecond: (second: number) => void) {
    this.#onSecond = onSecond;
  }

  playTo(time: number): void {
    const second = Math.floor(time);
    const leaps = this.#leaps;
    // What happens at a second may lead elsewhere, as a question does.
    while (this.#last < second && this.#leaps === leaps) {
      this.#last += 1;
      this.#onSecond(this.#last);
    }
  }

  /** A leap passes nothing. A quiet one, such as that of a question, sets nothing off where it lands either. */
  leapTo(time: number, isQuiet = false): void {
    this.#leaps += 1;
    this.#last = Math.floor(time) - (isQuiet ? 0 : 1);
  }

  /** The medium stands elsewhere, and nobody announced it: a line of the transcript leads anywhere. */
  noticeLeap(time: number): void {
    if (Math.abs(Math.floor(time) - this.#last) > 1) this.leapTo(time);
  }
}
