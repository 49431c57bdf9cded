import { describe, expect, test } from 'vitest';

import { createDeviceDetection, type DeviceFacts } from './deviceDetection.ts';

const MAC = 'Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) AppleWebKit/605.1.15 Safari/605.1.15';
const IPHONE = 'Mozilla/5.0 (iPhone; CPU iPhone OS 17_5 like Mac OS X) Mobile/15E148';
const ANDROID = 'Mozilla/5.0 (Linux; Android 14) AppleWebKit/537.36 Chrome/126.0 Mobile Safari/537.36';
const LINUX = 'Mozilla/5.0 (X11; Linux x86_64) AppleWebKit/537.36 Chrome/126.0 Safari/537.36';

const detect = (facts: Partial<DeviceFacts>) =>
  createDeviceDetection(() => ({
    userAgent: '',
    vendor: '',
    platform: '',
    hasTouchEvents: false,
    maxTouchPoints: 0,
    hasMsStream: false,
    ...facts,
  }));

test.each([
  {
    name: 'an iPad, whose browser names a Mac',
    facts: { userAgent: MAC, vendor: 'Apple Computer, Inc.', platform: 'MacIntel', maxTouchPoints: 5 },
    isTrue: ['isIpad', 'isTablet', 'isSafari', 'isMac'],
    isFalse: ['IsIOS', 'isMobile'],
  },
  {
    name: 'a Mac',
    facts: { userAgent: MAC, platform: 'MacIntel' },
    isTrue: ['isMac'],
    isFalse: ['isIpad', 'isTablet'],
  },
  {
    name: 'an iPhone',
    facts: { userAgent: IPHONE, hasTouchEvents: true },
    isTrue: ['IsIOS', 'IsIphone', 'isMobile'],
    isFalse: ['isIpad'],
  },
  {
    name: 'an old Microsoft browser that names an iPhone',
    facts: { userAgent: IPHONE, hasMsStream: true },
    isTrue: [],
    isFalse: ['IsIOS', 'IsIphone', 'isMobile'],
  },
  {
    name: 'an Android phone',
    facts: { userAgent: ANDROID, userAgentData: { mobile: true }, maxTouchPoints: 5 },
    isTrue: ['isAndroid', 'isMobile'],
    isFalse: ['isAndroidTablet'],
  },
  {
    name: 'an Android tablet',
    facts: { userAgent: ANDROID, userAgentData: { mobile: false } },
    isTrue: ['isMobile', 'isTablet'],
    isFalse: [],
  },
  {
    name: 'a tablet in desktop mode',
    facts: { userAgent: LINUX, userAgentData: { mobile: false }, maxTouchPoints: 2 },
    isTrue: ['isAndroidTablet'],
    isFalse: ['isMobile'],
  },
  {
    name: 'the same without structured data',
    facts: { userAgent: LINUX, maxTouchPoints: 2 },
    isTrue: [],
    isFalse: ['isAndroidTablet'],
  },
  {
    name: 'a current Edge',
    facts: { userAgent: `${LINUX} Edg/126.0` },
    isTrue: [],
    isFalse: ['isIE'],
  },
] as const)('tells $name', ({ facts, isTrue, isFalse }) => {
  const device = detect(facts);
  expect(isTrue.filter((question) => !device[question]())).toEqual([]);
  expect(isFalse.filter((question) => device[question]())).toEqual([]);
});

describe('times', () => {
  test.each([
    [0, '0 second'],
    [59.9, '59 seconds'],
    [3600, '1 hour 0 second'],
    [3605, '1 hour 5 seconds'],
    ['3661.5s', '1 hour 1 minute 1 second'],
    [7322, '2 hours 2 minutes 2 seconds'],
    [Number.NaN, '0 second'],
  ])('%s seconds are spoken as "%s"', (seconds, text) => {
    expect(detect({}).secondsTo24ForAlly(seconds)).toBe(text);
  });

  test('hours do not become days', () => {
    expect(detect({}).extractTimeFromSeconds(90_061)).toEqual({ hours: 25, minutes: 1, seconds: 1 });
  });
});
