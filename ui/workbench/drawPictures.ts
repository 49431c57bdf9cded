/** Draws the core library's two pictures anew: `npx tsx ui/workbench/drawPictures.ts`. */
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { crc32, deflateSync } from 'node:zlib';

/** Whether a layer covers a point. */
type Shape = (x: number, y: number) => boolean;
type Color = readonly [red: number, green: number, blue: number];

interface Picture {
  width: number;
  height: number;
  /** From the back to the front; `opacity` is that of the whole layer. */
  layers: { shape: Shape; color: Color; opacity: number }[];
}

const TEAL: Color = [0, 120, 153];
const DEEP_TEAL: Color = [0, 90, 112];
const WHITE: Color = [255, 255, 255];
/** Samples along each side of a pixel, for smooth edges. */
const SAMPLES = 4;

const FOLDER = join(import.meta.dirname, '../framework/src/components/core');

/** An open book with the sun over its fold; see-through, so that it suits light and dark pages. */
const defaultThumbnail: Picture = {
  width: 1333,
  height: 750,
  layers: [
    { shape: () => true, color: TEAL, opacity: 0.14 },
    { shape: allOf(circle(666.5, 330, 88), (_x, y) => y < 322), color: TEAL, opacity: 0.3 },
    { shape: allOf(bookPages(28), (x, y) => !bookPages(0)(x, y)), color: TEAL, opacity: 0.24 },
    { shape: bookPages(0), color: TEAL, opacity: 0.5 },
  ],
};

/** A pointer on a disc. */
const interactiveIcon: Picture = {
  width: 200,
  height: 200,
  layers: [
    { shape: circle(100, 100, 96), color: WHITE, opacity: 0.9 },
    { shape: circle(100, 100, 86), color: DEEP_TEAL, opacity: 1 },
    {
      shape: polygon([
        [74, 54],
        [74, 136],
        [94, 118],
        [107, 148],
        [121, 142],
        [108, 112],
        [134, 110],
      ]),
      color: WHITE,
      opacity: 1,
    },
  ],
};

writeFileSync(join(FOLDER, 'defaultThumbnail.png'), encode(defaultThumbnail));
writeFileSync(join(FOLDER, 'interactiveIcon.png'), encode(interactiveIcon));

function circle(centerX: number, centerY: number, radius: number): Shape {
  return (x, y) => Math.hypot(x - centerX, y - centerY) < radius;
}

function allOf(...shapes: Shape[]): Shape {
  return (x, y) => shapes.every((shape) => shape(x, y));
}

/** Two pages that rise from the fold; those beneath stand out by `spread` at the sides and below. */
function bookPages(spread: number): Shape {
  return (x, y) => {
    const fromFold = Math.abs(x - 666.5);
    if (fromFold < 6 || fromFold > 250 + spread) return false;
    const top = 396 - 44 * Math.sin(Math.PI * Math.min(1, fromFold / 290) ** 0.75);
    return y > top + spread / 2 && y < top + 170 + spread;
  };
}

function polygon(corners: [x: number, y: number][]): Shape {
  return (x, y) => {
    let isInside = false;
    for (const [index, [x1, y1]] of corners.entries()) {
      const [x2, y2] = corners.at(index - 1)!;
      if (y1 > y !== y2 > y && x < ((x2 - x1) * (y - y1)) / (y2 - y1) + x1) isInside = !isInside;
    }
    return isInside;
  };
}

/** A PNG file with a palette, which keeps flat drawings at a few kilobytes. */
function encode({ width, height, layers }: Picture): Buffer {
  const palette = new Map<number, number>();
  const rows = Buffer.alloc(height * (width + 1));
  for (let y = 0; y < height; y += 1) {
    for (let x = 0; x < width; x += 1) {
      const color = blend(layers, x, y);
      if (!palette.has(color)) palette.set(color, palette.size);
      rows[y * (width + 1) + 1 + x] = palette.get(color)!;
    }
  }
  if (palette.size > 256) throw new Error(`${palette.size} colours do not fit into a palette`);

  const colors = Buffer.from(
    [...palette.keys()].flatMap((color) => [color >>> 24, (color >>> 16) & 255, (color >>> 8) & 255]),
  );
  const opacities = Buffer.from([...palette.keys()].map((color) => color & 255));
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width, 0);
  header.writeUInt32BE(height, 4);
  header.set([8, 3], 8);
  return Buffer.concat([
    Buffer.from([137, 80, 78, 71, 13, 10, 26, 10]),
    chunk('IHDR', header),
    chunk('PLTE', colors),
    chunk('tRNS', opacities),
    chunk('IDAT', deflateSync(rows, { level: 9 })),
    chunk('IEND', Buffer.alloc(0)),
  ]);
}

/** The colour of a pixel as one number, red first and opacity last, in steps coarse enough for a palette. */
function blend(layers: Picture['layers'], x: number, y: number): number {
  let mixed = [0, 0, 0];
  let opacity = 0;
  for (const layer of layers) {
    const covered = layer.opacity * coverage(layer.shape, x, y);
    if (covered === 0) continue;
    const total = covered + opacity * (1 - covered);
    mixed = mixed.map(
      (part, index) => (layer.color[index]! * covered + part * opacity * (1 - covered)) / total,
    );
    opacity = total;
  }
  const [red, green, blue] = mixed.map((part) => Math.min(255, Math.round(part / 17) * 17));
  return ((red! << 24) | (green! << 16) | (blue! << 8) | (Math.round(opacity * 15) * 17)) >>> 0;
}

function coverage(shape: Shape, x: number, y: number): number {
  let hits = 0;
  for (let sample = 0; sample < SAMPLES * SAMPLES; sample += 1) {
    const across = (sample % SAMPLES) + 0.5;
    const down = Math.floor(sample / SAMPLES) + 0.5;
    if (shape(x + across / SAMPLES, y + down / SAMPLES)) hits += 1;
  }
  return hits / (SAMPLES * SAMPLES);
}

function chunk(type: string, data: Buffer): Buffer {
  const body = Buffer.concat([Buffer.from(type, 'latin1'), data]);
  const frame = Buffer.alloc(body.length + 8);
  frame.writeUInt32BE(data.length, 0);
  body.copy(frame, 4);
  frame.writeUInt32BE(crc32(body), body.length + 4);
  return frame;
}
