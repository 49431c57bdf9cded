import Bowser from 'bowser';

import { SUPPORTED_BROWSERS, SUPPORTED_SYSTEMS } from './browserSupport.table.ts';

export interface SupportFinding {
  kind: 'browserUnsupported' | 'systemUnsupported' | 'browserOutdated';
  /** The browser or the system, with its version when it tells one. */
  name: string;
}

/** The gravest thing to tell about a browser and its system, or null. What tells no version is trusted. */
export function checkSupport(userAgent: string): SupportFinding | null {
  const { browser, os, engine } = Bowser.getParser(userAgent).getResult();
  const browserName = nameWithVersion(browser.name, browser.version?.split('.')[0]);
  const known = SUPPORTED_BROWSERS[browser.name ?? ''];
  const version = browser.version ? Number.parseInt(browser.version, 10) : Infinity;

  const isForeign = Boolean(browser.name) && !known && engine.name !== 'Blink';
  if (isForeign || (known && version < known.supportedFrom)) {
    return { kind: 'browserUnsupported', name: browserName };
  }
  if (os.name && !isSystemSupported(os.name, os.version)) {
    return { kind: 'systemUnsupported', name: nameWithVersion(os.name, os.versionName ?? os.version) };
  }
  if (known && version < known.currentFrom) return { kind: 'browserOutdated', name: browserName };
  return null;
}

function isSystemSupported(name: string, version?: string): boolean {
  const supportedFrom = SUPPORTED_SYSTEMS[name];
  if (supportedFrom === undefined) return false;
  if (!version) return true;
  return version.replace('NT ', '').localeCompare(supportedFrom, 'en', { numeric: true }) >= 0;
}

function nameWithVersion(name = '', version = ''): string {
  return `${name} ${version}`.trim();
}
