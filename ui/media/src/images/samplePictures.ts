import type { LightboxItem } from './hotspots/hotspotRecord.ts';
import type { ImageRecord } from './imageRecord.ts';

const pictures = new Map<string, string>();

/** A picture with a size of its own, as the data of a PNG. */
export function makePicture(hue: number, width = 1200, height = 750): string {
  const key = [hue, width, height].join();
  const picture = pictures.get(key) ?? drawWaves(hue, width, height);
  pictures.set(key, picture);
  return picture;
}

function drawWaves(hue: number, width: number, height: number): string {
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  const pen = canvas.getContext('2d')!;
  pen.fillStyle = `hsl(${hue} 50% 92%)`;
  pen.fillRect(0, 0, width, height);
  for (let row = 1; row < 12; row++) {
    pen.beginPath();
    for (let x = 0; x <= width; x += 8) {
      pen.lineTo(x, (row * height) / 12 + Math.sin((x / width) * Math.PI * 8) * (36 - row * 3));
    }
    pen.strokeStyle = `hsl(${hue + row * 6} 60% ${30 + row * 4}%)`;
    pen.lineWidth = 2 + row;
    pen.stroke();
  }
  return canvas.toDataURL();
}

export const CAPTION =
  'Waves that meet add up. Where two crests arrive together the water rises twice as high, and where a crest meets ' +
  'a trough it lies <em>still</em>. Along the lines between, nothing moves at all, however long one waits.';

export const LONG_DESCRIPTION = Array.from(
  { length: 12 },
  (_, row) =>
    `<p>Line ${row + 1}: a curve swings four times between the left edge and the right one. ${CAPTION}</p>`,
).join('');

export const samplePicture: ImageRecord = {
  id: 'waves',
  src: makePicture(200),
  alt: 'Twelve waves above each other',
  title: 'Figure 2.4 Waves on a pond',
  credits: 'Drawn for this book',
  caption: CAPTION,
  longDescription: LONG_DESCRIPTION,
  scaleImage: { resourcePath: makePicture(40, 600, 300), alttext: 'A scale of one metre' },
};

export const sampleGallery = (count: number) => ({
  id: 'ponds',
  title: 'Ponds of the valley',
  gallery: Array.from({ length: count }, (_, index): ImageRecord => ({
    id: `pond-${index}`,
    src: makePicture(index * 17, 600, 400),
    alt: `Pond ${index + 1}`,
    title: `Pond ${index + 1}`,
    caption: index % 3 === 2 ? undefined : CAPTION,
    longDescription: index % 4 === 0 ? LONG_DESCRIPTION : undefined,
  })),
});

export const sampleHotspots: LightboxItem = {
  id: 'pins',
  type: 'hotspot',
  title: 'Figure 3.1 What a wave is made of',
  caption: CAPTION,
  image: { src: makePicture(160), alt: 'Waves with pins', width: 600, height: 375 },
  pins: [
    {
      title: 'A',
      location: { x: 150, y: 80 },
      annotation: {
        displayTitle: [{ type: 'text', text: 'A <b>crest</b>' }],
        description: 'The highest place of a wave. From one crest to the next is a wavelength.',
        location: { x: 1, y: 1 },
      },
    },
    {
      title: '2',
      location: { x: 420, y: 250 },
      accessibleDescription: 'Trough 2',
      annotation: { description: 'A trough.' },
    },
    {
      title: 'Calm water',
      location: { x: 1130, y: 700 },
      annotation: { displayTitle: 'Calm water', description: LONG_DESCRIPTION },
    },
  ],
};
