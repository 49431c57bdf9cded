/** Touch devices tell the end of a selection in ways of their own. */
export function detectIOSMobileDevice({ userAgent, maxTouchPoints }: Navigator): boolean {
  return /iPad|iPhone|iPod/.test(userAgent) || (userAgent.includes('Macintosh') && maxTouchPoints > 1);
}

export function detectMobileBrowser(navigator: Navigator): boolean {
  return /Android|Mobi/.test(navigator.userAgent) || detectIOSMobileDevice(navigator);
}
