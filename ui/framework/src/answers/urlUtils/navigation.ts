import { leavePage } from '../../platform/addresses/leavePage.ts';
import { redirectTo } from '../../platform/addresses/navigation.ts';
import { getQueryParameterbyName, removeQueryParameterbyName } from '../../platform/addresses/query.ts';
import { getMainProcess } from '../../platform/connection/mainProcess.ts';
import { env } from '../../platform/environment/env.ts';
import { PDF_LANGUAGES } from './pdfLanguages.table.ts';

const CONSOLE_HOME = '/console/home';

/** Leaves for the console's home, or for the address that the page was told to return to. */
export function redirectToReturnUrl(toConsoleHome: boolean): void {
  const returnUrl = toConsoleHome ? null : getQueryParameterbyName('returnUrl');
  leavePage(returnUrl && isReturnAddress(returnUrl) ? returnUrl : env.CONSOLE_URL + CONSOLE_HOME);
}

/** Shows another page of the open book; what the address said about the former page is dropped. */
export function redirectToPage(
  page: { url: string },
  history: { location?: { search?: string } },
  pageId: string | number,
  keepThread = false,
): void {
  let query = history.location?.search ?? '';
  for (const name of ['chapterId', 'printPage', ...(keepThread ? [] : ['threadId'])]) {
    query = removeQueryParameterbyName(name, query);
  }
  const separator = ['/contents', '/pages/'].find((part) => page.url.includes(part));
  const base = separator ? page.url.slice(0, page.url.indexOf(separator)) : page.url;
  redirectTo(`${base}/pages/${encodeURIComponent(pageId)}${query}`);
}

export function redirectToLink(address: string): void {
  getMainProcess().notify('open-new-window', address);
}

export function getPdfLanguageCode(languageId: unknown): string {
  return PDF_LANGUAGES.get(languageId) ?? 'en-us';
}

/** A path of this page's origin, or an address of the console's: whatever else a link says, it leads nowhere else. */
function isReturnAddress(address: string): boolean {
  if (URL.canParse(address)) {
    return URL.canParse(env.CONSOLE_URL) && new URL(address).origin === new URL(env.CONSOLE_URL).origin;
  }
  return URL.canParse(address, location.href) && new URL(address, location.href).origin === location.origin;
}
