import { writePng } from '../build/png.ts';

/** How often the plate swings across and down. */
export type PlateTone = readonly [across: number, down: number];

/** Sand on a swinging square plate: it gathers where the plate is at rest. */
export function drawPlate([across, down]: PlateTone = [5, 2], side = 420): Buffer {
  // The swing is a product of two waves, each the same for a whole row or column.
  const [first, second] = [across, down].map((times) =>
    Float64Array.from({ length: side }, (_, place) => Math.cos((times * place * Math.PI) / side)),
  ) as [Float64Array, Float64Array];
  return writePng(side, side, (column, row) => {
    const swing = first[column]! * second[row]! + second[column]! * first[row]!;
    const sand = Math.exp(-((swing / 0.16) ** 2));
    const grain = ((column * 7919 + row * 104_729) % 17) / 17;
    return Math.round(44 + 190 * Math.max(0, sand - 0.25 * grain));
  });
}
