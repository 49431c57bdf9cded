import { afterEach, expect, test, vi } from 'vitest';

import { CommonUtils } from '../../answers/commonUtils.ts';

afterEach(() => vi.useRealTimers());

test('gives the local time in the form of the entitlement dates', () => {
  vi.useFakeTimers({ now: new Date(2026, 2, 5, 9, 7, 3, 45) });
  expect(CommonUtils.getLocalIsoTime()).toBe('2026-03-05T09:07:03.045');
});

test('counts the days between two dates', () => {
  expect(CommonUtils.getNoOfDays('2026-03-01', '2026-03-04')).toBe(3);
  expect(CommonUtils.getNoOfDays('2026-03-04', '2026-03-01')).toBe(-3);
});

test.each([
  ['aHR0cHM6Ly9hLmV4YW1wbGUvxJE=', 'https://a.example/đ'],
  ['home2', undefined],
  ['home', undefined],
  ['', undefined],
  ['not base64!', undefined],
])('decodes %j to %j', (text, decoded) => {
  expect(CommonUtils.getBase64Decoded(text)).toBe(decoded);
});

test('compares texts without their letter case, and nothing with nothing is no match', () => {
  expect(CommonUtils.localStringCompare('ExactLite', 'EXACTLITE')).toBe(true);
  expect(CommonUtils.localStringCompare(undefined, undefined)).toBe(false);
});

test('tells sizes, texts and empty records', () => {
  expect([CommonUtils.bytesToMBConvert(5_767_168), CommonUtils.bytesToMBConvert('')]).toEqual(['5.50', '']);
  expect([7, null, { a: 1 }].map((value) => CommonUtils.toString(value))).toEqual(['7', '', '{"a":1}']);
  expect([undefined, {}, [], { a: 1 }].map(CommonUtils.isEmpty)).toEqual([true, true, true, false]);
  expect(CommonUtils.getAssetParamsData('{"title":"Waves"}')).toEqual({ title: 'Waves' });
  expect(CommonUtils.getAssetParamsData('{half')).toBeNull();
});
