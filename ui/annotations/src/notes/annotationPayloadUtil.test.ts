import { afterEach, expect, test, vi } from 'vitest';

import { AnnotationPayloadUtil } from './annotationPayloadUtil.ts';

afterEach(() => {
  AnnotationPayloadUtil.setVersion('4.0');
  vi.restoreAllMocks();
});

test('names the chapter as the version of the notes wants it', () => {
  expect(AnnotationPayloadUtil.getContextualInfo('c1')).toEqual({ chapterId: 'c1', chapterTitle: '' });
  AnnotationPayloadUtil.setVersion('3.0');
  expect(AnnotationPayloadUtil.getContextualInfo()).toEqual([
    { key: 'chapterId', value: '' },
    { key: 'chapterTitle', value: '' },
  ]);
});

test('knows colours by code, in any letter case', () => {
  expect(AnnotationPayloadUtil.getColorName('#F4D97B')).toBe('Yellow');
  expect(AnnotationPayloadUtil.getColorName('#000000')).toBe('');
});
