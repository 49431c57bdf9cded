import { readers, type ReadValue } from './mediaRecord.ts';

const { text, address, list, record, either, markup, contentPart, reportFields } = readers;

/** A text with markup, or its parts. */
export const content = either(markup, list(contentPart));

export const thumbnail = record({ src: address, alt: text }, ['src']);

/** The entries of a gallery or sequence, without those that can't be read. One that shows nothing counts as missing. */
export const entriesOf =
  (entry: ReadValue): ReadValue =>
  (value, base) => {
    const entries = list(entry)(value, base);
    return Array.isArray(entries) && entries.length > 0 ? entries : undefined;
  };

/** Reads `GalleryData`, whose entries are films or pictures. */
export const galleryOf = (entry: ReadValue): ReadValue =>
  record(
    {
      id: text,
      title: text,
      displayTitle: content,
      type: text,
      thumbnail,
      cls: text,
      gallery: entriesOf(entry),
      additionalGaData: reportFields,
    },
    ['gallery'],
  );
