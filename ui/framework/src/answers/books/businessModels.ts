import { CONSTANTS } from '../../platform/constants/constants.ts';
import type { FeatureFlags } from '../../platform/environment/featureFlags.ts';
import { localStringCompare } from '../../platform/values/texts.ts';
import type { ShelfBook } from './shelfBook.ts';

/** Whether the book goes with the whole of a study-video channel, or with its short form. */
export function isExactOrLiteMatch(mappingType?: string | null): boolean {
  const { EXACT, EXACTLITE } = CONSTANTS.CHANNEL_MAPPING_TYPE;
  return localStringCompare(mappingType, EXACT) || localStringCompare(mappingType, EXACTLITE);
}

export function isIntegratedBMC(code?: string): boolean {
  return (CONSTANTS.INTEGRATED_BUSINESS_MODELS as readonly (string | undefined)[]).includes(code);
}

/** Whether the book is read by itself, not as part of a course on the course platform. */
export function isStandaloneNonORVIXBook(
  courseId: string | null | undefined,
  isIntegrated: boolean,
): boolean {
  return !courseId && !isIntegrated;
}

/** A feature flag can open further business models. */
export function isAllowedDalvoBMC(book: ShelfBook, flags: Partial<FeatureFlags> = {}): boolean {
  const code = book.product_entitlements?.business_model_code;
  const allowed: readonly string[] = [
    ...CONSTANTS.ASSIGNABLE_BUSINESS_MODELS,
    ...(flags.dalvoBusinessModels ?? []),
  ];
  return code !== undefined && allowed.includes(code);
}
