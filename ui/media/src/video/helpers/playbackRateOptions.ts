export interface RateChoice {
  enable25stepSpeedOption?: boolean;
}

const PlaybackRates = [0.5, 0.75, 1, 1.5, 2];
const PlaybackRates25Step = [0.75, 1, 1.25, 1.5, 1.75, 2];

/** The speeds of the streaming player, in one of two sets. */
export class PlaybackRateOptions {
  readonly PlaybackRates = PlaybackRates;
  readonly PlaybackRates25Step = PlaybackRates25Step;
  options?: readonly number[];

  constructor(choice?: RateChoice) {
    if (choice?.enable25stepSpeedOption) this.options = PlaybackRates25Step;
  }

  setOptions(choice: RateChoice): readonly number[] {
    this.options = findRates(choice);
    return this.options;
  }

  getOptions(): readonly number[] | undefined {
    return this.options;
  }

  getPresentableOptionName(rate: number, normalName = 'Normal'): string {
    return rate === 1 ? normalName : `${rate}x`;
  }

  getNextPlaybackRate(rate: number, choice: RateChoice): number {
    return step(findRates(choice), rate, 1);
  }

  getPrevPlaybackRate(rate: number, choice: RateChoice): number {
    return step(findRates(choice), rate, -1);
  }
}

function findRates({ enable25stepSpeedOption }: RateChoice): readonly number[] {
  return enable25stepSpeedOption ? PlaybackRates25Step : PlaybackRates;
}

/** From a speed of another set, the way leads back to the normal one. */
function step(rates: readonly number[], rate: number, direction: 1 | -1): number {
  const index = rates.indexOf(rate);
  return index < 0 ? 1 : (rates[index + direction] ?? rate);
}
