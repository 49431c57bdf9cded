interface BrowserSupport {
  /** First major version in which everything works, and the first that is still up to date. */
  supportedFrom: number;
  currentFrom: number;
}

/** By the names that the user-agent parser gives; all of them share one engine. */
export const SUPPORTED_BROWSERS: Record<string, BrowserSupport> = {
  Chrome: { supportedFrom: 111, currentFrom: 130 },
  Chromium: { supportedFrom: 111, currentFrom: 130 },
  'Microsoft Edge': { supportedFrom: 111, currentFrom: 130 },
};

/** First supported version. Browsers tell no newer macOS than 10.15 and no newer Windows than 10. */
export const SUPPORTED_SYSTEMS: Record<string, string> = {
  Windows: '10',
  macOS: '10.15',
  Linux: '0',
  'Chrome OS': '0',
};
