import { expect, test } from 'vitest';

import { getDeviceInfo } from './deviceInfo.ts';

test.each([
  { platform: 'darwin', release: '24.1.0', os: 'macOS 24.1.0', display: "MaxB's Mac" },
  { platform: 'win32', release: '10.0.26100', os: 'Windows 10/11', display: "MaxB's Windows" },
  { platform: 'win32', release: '6.3.9600', os: 'Windows 6.3.9600', display: "MaxB's Windows" },
  { platform: 'freebsd', release: '14.2', os: 'freebsd 14.2', display: "MaxB's Linux" },
])('describes $platform $release', ({ platform, release, os, display }) => {
  const info = getDeviceInfo({ platform, release, userName: 'maxB', machineId: 'm1' });
  expect(JSON.stringify(info)).toBe(
    JSON.stringify({ id: 'm1', device: 'Desktop', os, browser: 'desktop Device', display }),
  );
});

test('gives the same id on every call', () => {
  expect(getDeviceInfo().id).toBe(getDeviceInfo().id);
});
