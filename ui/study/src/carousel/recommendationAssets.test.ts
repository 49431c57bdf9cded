import { beforeAll, expect, test } from 'vitest';

import { loadSampleEnvironment } from '../../../../tests/support/sampleEnvironment.ts';
import { checkIsPractice, checkIsVideo, getLinkToAsset, toQuestionText } from './recommendationAssets.ts';

beforeAll(() => loadSampleEnvironment());

test.each([
  { isStartWith: true, item: {}, isVideo: false, isPractice: true },
  { isStartWith: true, item: { assetContentType: 'concept' }, isVideo: true, isPractice: false },
  {
    isStartWith: true,
    item: { assetContentType: 'practice', assetUrl: 'u' },
    isVideo: true,
    isPractice: true,
  },
  { isStartWith: false, item: { type: 'EXAM_PREP' }, isVideo: false, isPractice: true },
  { isStartWith: false, item: { topicTitle: 'Waves' }, isVideo: false, isPractice: false },
])('tells films and practice apart: $item', ({ isStartWith, item, ...kind }) => {
  const isVideo = checkIsVideo(isStartWith, item);
  expect({ isVideo, isPractice: checkIsPractice(isStartWith, item, isVideo) }).toEqual(kind);
});

test.each([
  { places: ['ann', undefined, 'waves'], link: 'physics/learn/ann?CEP=home#assetId=a/1' },
  { places: ['a b', 'c?d', 'e'], link: 'physics/learn/a%20b/c%3Fd/e?CEP=home#assetId=a/1' },
  { type: 'EXAM_PREP', places: [], link: 'physics/exam-prep/asset/a%2F1?CEP=home#assetId=a/1' },
])('leads to $link', ({ type = 'GUIDED', places: [tutor, chapter, topic], link }) => {
  const base = 'http://site.example/';
  const built = getLinkToAsset(base, type, 'physics', 'a/1', tutor, chapter, topic, { CEP: 'home' });
  expect(built).toBe(base + link);
});

test('shows the words of a question', () => {
  expect(toQuestionText('<p>Is it <i>loud</i>?</p><br')).toBe('Is it loud?');
  expect(toQuestionText('<i>x</i> < y &amp; y &gt; 0')).toBe('x < y & y > 0');
});
