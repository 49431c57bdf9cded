import { getMainProcess } from '@velmora/framework/connection';
import { CONSTANTS } from '@velmora/framework/constants';

// The delivery network fixes the names of the cookies that grant access to a book.
const CLOUD_FRONT_KEY_PAIR_ID = 'CloudFront-Key-Pair-Id';
const CLOUD_FRONT_POLICY = 'CloudFront-Policy';
const CLOUD_FRONT_SIGNATURE = 'CloudFront-Signature';

/** Removes the access cookies for the content type that is open. */
export async function clearSpecificCookie(): Promise<void> {
  const contentType = localStorage.getItem('contentType');
  let address = '';
  if (contentType === CONSTANTS.CONTENT_TYPE_EPUB) address = localStorage.getItem('KESTRO_EPUB') ?? '';
  if (contentType === CONSTANTS.CONTENT_TYPE_SPDF) address = localStorage.getItem('KESTRO_PDF') ?? '';
  await clearAccessCookies(address);
}

/** Removes those of page-image books when the flag is set, else those of EPUB books. */
export async function clearAllTitleCookie(hasEpub: boolean): Promise<void> {
  await clearAccessCookies(localStorage.getItem(hasEpub ? 'KESTRO_PDF' : 'KESTRO_EPUB') ?? '');
}

/** The stored delivery address when it is that of one of the hosts, else the empty text. */
export function getDomainObjectVal(hosts: Record<string, string>, storageKey: string): string {
  const address = localStorage.getItem(storageKey)?.split('##')[1] ?? '';
  return Object.values(hosts).some((host) => address === `https://${host}`) ? address : '';
}

/** The main process takes the stored mapping as it is. What can't be removed expires by itself. */
async function clearAccessCookies(url: string): Promise<void> {
  try {
    for (const name of [CLOUD_FRONT_KEY_PAIR_ID, CLOUD_FRONT_POLICY, CLOUD_FRONT_SIGNATURE]) {
      await getMainProcess().request('clear-cookie', { url, name });
    }
  } catch (error) {
    console.warn('The access cookies of a book were not removed:', error);
  }
}
