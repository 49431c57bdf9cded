import { expect, test, vi } from 'vitest';

import type { LibraryAnnotation } from '../libraryAnnotation.ts';
import { AnnotatorApp } from './annotatorApp.ts';
import type { AnnotatorModule } from './hooks.ts';
import { debug } from './storages.ts';

test('leads a change through the plug-ins and the storage, and keeps the object and its page part', async () => {
  const log = vi.spyOn(console, 'debug').mockReturnValue();
  const order: string[] = [];
  const module: AnnotatorModule = {
    start: () => order.push('start'),
    beforeAnnotationCreated: async (annotation: LibraryAnnotation) => {
      await Promise.resolve();
      annotation._local = { isOutdated: false };
      order.push('before');
    },
    annotationCreated: ({ id }: LibraryAnnotation) => order.push(`after ${id}`),
    annotationsLoaded: (list: LibraryAnnotation[]) => order.push(`loaded ${list.length}`),
  };
  const app = new AnnotatorApp().include(debug).include(() => module);
  await app.start();
  expect(app.start()).toBeUndefined();

  const annotation = { text: 'Why?' } as LibraryAnnotation;
  expect(await app.annotations.create(annotation)).toBe(annotation);
  expect(annotation).toEqual({ id: 0, text: 'Why?', _local: { isOutdated: false } });
  await app.annotations.load();
  expect(order).toEqual(['start', 'before', 'after 0', 'loaded 0']);
  expect(log.mock.calls[0]).toEqual(['annotator.storage.debug: create', { text: 'Why?' }]);
});

test('leaves an annotation as it is when a plug-in or the storage fails', async () => {
  const failing: AnnotatorModule = {
    beforeAnnotationUpdated: () => {
      throw new Error('no');
    },
  };
  const app = new AnnotatorApp().include(() => failing);
  const annotation = { id: 0, text: 'Why?' } as LibraryAnnotation;
  await expect(app.annotations.update(annotation)).rejects.toThrow('no');
  expect(annotation).toEqual({ id: 0, text: 'Why?' });
  expect(() => app.annotations.update({} as LibraryAnnotation)).toThrow(
    new TypeError('annotation must have an id for update()'),
  );
});
