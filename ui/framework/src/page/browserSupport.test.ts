/*
 * Checks the judgement on user agents case by case: null when there is nothing to say, otherwise
 * the kind of finding and the name shown to the user.
 */
import { expect, test } from 'vitest';

import { checkSupport } from './browserSupport.ts';

/**
 * Chrome and its relatives share this frame and differ in the system and the browser part.
 */
const agent = (system: string, browser: string) =>
  `Mozilla/5.0 (${system}) AppleWebKit/537.36 (KHTML, like Gecko) ${browser} Safari/537.36`;
const WINDOWS_10 = 'Windows NT 10.0; Win64; x64';

// Chrome 112 is supported from 111 but not current before 130. The Edge case also has an old
// system, yet the browser is what gets reported. Firefox fails at any version because the table
// does not list it. macOS 10.9 is older than 10.15 only when the parts are compared as whole
// numbers, 9 against 15; as decimals, 10.9 would be the larger.
test.each([
  { name: 'a current browser', userAgent: agent(WINDOWS_10, 'Chrome/150.0.0.0'), finding: null },
  {
    name: 'the application, which names itself before its browser',
    userAgent: agent('X11; Linux x86_64', 'Velmora/7.1 Chrome/150.0.0.0'),
    finding: null,
  },
  {
    name: 'the application without its browser',
    userAgent: agent('X11; Linux x86_64', 'Velmora/7.1'),
    finding: null,
  },
  {
    name: 'the newest macOS, which calls itself 10.15',
    userAgent: agent('Macintosh; Intel Mac OS X 10_15_7', 'Chrome/150.0.0.0'),
    finding: null,
  },
  {
    name: 'an outdated browser',
    userAgent: agent(WINDOWS_10, 'Chrome/112.0.0.0'),
    finding: { kind: 'browserOutdated', name: 'Chrome 112' },
  },
  {
    name: 'a browser that is too old',
    userAgent: agent('Windows NT 6.1', 'Chrome/98.0.0.0 Edg/98.0.1108.56'),
    finding: { kind: 'browserUnsupported', name: 'Microsoft Edge 98' },
  },
  {
    name: 'a browser with another engine',
    userAgent: 'Mozilla/5.0 (X11; Linux x86_64; rv:140.0) Gecko/20100101 Firefox/140.0',
    finding: { kind: 'browserUnsupported', name: 'Firefox 140' },
  },
  {
    name: 'an old system',
    userAgent: agent('Windows NT 6.1; Win64; x64', 'Chrome/150.0.0.0'),
    finding: { kind: 'systemUnsupported', name: 'Windows 7' },
  },
  {
    name: 'macOS 10.9, older than 10.15',
    userAgent: agent('Macintosh; Intel Mac OS X 10_9_5', 'Chrome/150.0.0.0'),
    finding: { kind: 'systemUnsupported', name: 'macOS Mavericks' },
  },
])('judges $name', ({ userAgent, finding }) => {
  expect(checkSupport(userAgent)).toEqual(finding);
});
