import { isSafeAddress } from '../../platform/addresses/safeAddress.ts';
import { CONSTANTS } from '../../platform/constants/constants.ts';
import { env } from '../../platform/environment/env.ts';
import type { FeatureFlags } from '../../platform/environment/featureFlags.ts';
import { withoutSecrets } from '../../platform/logging/withoutSecrets.ts';
import type { ShelfBook } from '../books/shelfBook.ts';
import { getPdpRedirectService, type ProductPageRequest } from './pdpRedirectService.ts';

type ProductPageFlags = Partial<Pick<FeatureFlags, 'enableUSDalvoPDPRedirection'>>;

const US_CATALOG = '/en-us/subject-catalog/p';

/** The shop's product pages by country; the other countries have regional shops. */
const SHOP_PAGES = new Map([
  ['US', '/en-us/corvane/p'],
  ['UK', '/en-gb/subject-catalog/p'],
  ['GB', '/en-gb/subject-catalog/p'],
  ['CA', '/en-ca/subject-catalog/p'],
  ['AU', '/en-au/subject-catalog/p'],
  ['NZ', '/en-nz/subject-catalog/p'],
]);

/** The redirect address is put in as it is given: whoever passes one has encoded it for a query. */
export function getPDPPageURLV2(
  request: ProductPageRequest,
  redirectUrl = '',
  flags: ProductPageFlags = {},
): string | null {
  const { countryCode = '' } = request;
  const isbn = encodeURIComponent(request.isbn ?? '');
  const courseId = encodeURIComponent(request.courseId ?? '');
  const usesCatalog = countryCode === 'US' && Boolean(flags.enableUSDalvoPDPRedirection || request.isDalvo);
  const shopPage = usesCatalog ? US_CATALOG : SHOP_PAGES.get(countryCode);
  const redirect = redirectUrl && `&redirectUrl=${redirectUrl}`;
  if (shopPage) {
    const source = request.isIA ? 'LMSIA' : 'LMSNonIA';
    const page = `${env.BOOKSHELF_CONFIG.vokkerSearch}${shopPage}/${isbn}`;
    return `${page}?source=${source}&registrarSectionId=${courseId}${redirect}`;
  }
  if (Object.hasOwn(env.STORE_URL, countryCode)) {
    return `${env.STORE_URL[countryCode]}/dalvo?isbn13=${isbn}&courseId=${courseId}${redirect}`;
  }
  console.warn(`Unsupported country code: ${countryCode}`);
  return null;
}

/** Opens a product page, which for some books has to be asked for first. */
export function openPDPUrl(
  address: string | null | undefined,
  book: ShelfBook,
  target = '_blank',
  flags: ProductPageFlags = {},
): void {
  if (!address) return;
  if (address !== CONSTANTS.PDP_REDIRECT_MARKER) {
    openOutside(address, target);
    return;
  }
  callTOPDPRedirectAPI(null, { ...book, courseId: book.course_id }).then(
    (request) => openOutside(request && getPDPPageURLV2(request, '', flags), target),
    (error: unknown) => console.warn('Error in callTOPDPRedirectAPI:', withoutSecrets(error)),
  );
}

/** The first argument stands for a request topic of one's own. */
export async function callTOPDPRedirectAPI(
  topic: string | null,
  request: { courseId?: string },
): Promise<ProductPageRequest | undefined> {
  const { courseId } = request;
  const answer = await getPdpRedirectService().handleEvent(topic ?? CONSTANTS.PDP_REDIRECT_TOPIC, {
    data: { courseId },
  });
  return answer.data && { courseId, ...answer.data };
}

export function getCountryCodeFromCourse(
  courseId: string | null | undefined,
  onSuccess: (countryCode: string) => void,
  onError: (error: unknown) => void = () => {},
): void {
  if (!courseId) {
    onError(new Error('Missing courseId'));
    return;
  }
  const service = getPdpRedirectService();
  service.handleEvent(CONSTANTS.PDP_REDIRECT_TOPIC, { data: { courseId } }).then(
    (answer) => {
      service.handleResponse(answer);
      const countryCode = answer.data?.countryCode;
      if (countryCode) onSuccess(countryCode);
      else onError(new Error('Missing countryCode in PDP redirect response'));
    },
    (error: unknown) => {
      console.warn('Error fetching country code from PDP Redirect:', withoutSecrets(error));
      onError(error);
    },
  );
}

function openOutside(address: string | null | undefined, target: string): void {
  if (address && isSafeAddress(address)) window.open(address, target);
}
