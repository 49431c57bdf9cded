import { content, entriesOf, thumbnail } from './galleryRecord.ts';
import { readers, type ReadValue } from './mediaRecord.ts';

const { text, number, address, list, record, either, markup, reportFields } = readers;

const length = either(number, text);
const place = record({ x: number, y: number }, ['x', 'y']);

const pin = record(
  {
    title: text,
    location: place,
    accessibleDescription: text,
    annotation: record({
      displayTitle: content,
      description: content,
      location: place,
      autosize: readers.flag,
    }),
  },
  ['location'],
);

const shared: Record<string, ReadValue> = {
  id: text,
  src: address,
  alt: text,
  title: content,
  width: length,
  height: length,
  longDescription: content,
};

/** What pictures and those with pins have around them. */
const around = {
  displayTitle: content,
  caption: content,
  type: text,
  thumbnail,
  cls: text,
  additionalGaData: reportFields,
};

const pinned = record(
  {
    ...shared,
    ...around,
    style: record({ activePinColor: text, inactivePinColor: text }),
    image: record(shared, ['src']),
    pins: list(pin),
  },
  ['image', 'pins'],
);

/** Reads `ImageRecord` without pins. */
export const plainPicture = record(
  {
    ...shared,
    ...around,
    credits: markup,
    scaleImage: record({ resourcePath: address, alttext: text, altText: text }, ['resourcePath']),
    classAttribute: text,
    contentURN: text,
    cropInfo: record({ xpos: number, ypos: number, cropwidth: number, cropheight: number }, [
      'xpos',
      'ypos',
      'cropwidth',
      'cropheight',
    ]),
  },
  ['src'],
);

/** Reads `ImageRecord`, with or without pins. */
export const picture = either(pinned, plainPicture);

const slide = record(
  {
    src: address,
    alt: text,
    title: text,
    caption: content,
    longDescription: content,
    thumbnail: record({ src: address, title: text }, ['src']),
  },
  ['src'],
);

/** Reads `ImageSequenceData`. */
export const sequence = record(
  {
    id: text,
    title: content,
    credits: markup,
    thumbnail,
    cls: text,
    gallery: entriesOf(slide),
    additionalGaData: reportFields,
    config: record({
      animation: record({
        defaultFrameTime: number,
        defaultFadeSpeed: text,
        slides: list(record({ index: number, frameTime: number, fadeSpeed: text }, ['index'])),
      }),
    }),
  },
  ['gallery'],
);
