import { readers, type ReadValue } from './mediaRecord.ts';

const { text, address, list, record, either, contentPart } = readers;

/** A text with markup, or its parts. */
export const content = either(text, list(contentPart));

export const thumbnail = record({ src: address, alt: text }, ['src']);

/** Reads `GalleryData`, whose entries are films or pictures; those that can't be read are left out. */
export const galleryOf = (entry: ReadValue): ReadValue =>
  record(
    {
      id: text,
      title: text,
      displayTitle: content,
      type: text,
      thumbnail,
      cls: text,
      gallery: list(entry),
    },
    ['gallery'],
  );
