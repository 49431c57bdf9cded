import { writePng } from '../build/png.ts';

const SIDE = 420;

/** Sand on a swinging square plate: it gathers where the plate is at rest. */
export function drawPlate(): Buffer {
  return writePng(SIDE, SIDE, (column, row) => {
    const x = (column / SIDE) * Math.PI;
    const y = (row / SIDE) * Math.PI;
    const swing = Math.cos(5 * x) * Math.cos(2 * y) + Math.cos(2 * x) * Math.cos(5 * y);
    const sand = Math.exp(-((swing / 0.16) ** 2));
    const grain = ((column * 7919 + row * 104_729) % 17) / 17;
    return Math.round(44 + 190 * Math.max(0, sand - 0.25 * grain));
  });
}
