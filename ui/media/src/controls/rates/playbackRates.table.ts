export interface PlaybackRate {
  label: string;
  value: number;
}

/** A label other than these is the name of a message. */
const rate = (value: number): PlaybackRate => ({ label: `${value}x`, value });

/** The speeds that each player offers, in its order. */
export const playbackRates = {
  default: [0.5, 0.75, 1, 1.25, 1.5, 2].map(rate),
  newAudio: [rate(2), rate(1.5), { label: 'Normal', value: 1 }, rate(0.75), rate(0.5)],
  /** For films whose host wants steps of a quarter. */
  film25Step: [rate(2), rate(1.75), rate(1.5), rate(1.25), { label: 'Normal', value: 1 }, rate(0.75)],
  qolt: [0.5, 0.75, 1, 1.5].map(rate),
  playlist: [0.5, 0.75, 1, 1.25, 1.5, 2, 3].map(rate),
} satisfies Record<string, readonly PlaybackRate[]>;
