import { CONSTANTS } from '../../platform/constants/constants.ts';
import { getStore } from '../../platform/stores/pageStores.ts';
import { getActiveBooks } from '../books/bookQuestions.ts';
import type { ShelfBook } from '../books/shelfBook.ts';
import { CommonUtilsState } from '../commonUtilsState.ts';

/** The business models of the active books, as numbers in the order of the shelf. Kept once there are any. */
export function getUserEntitlementMix(books?: readonly ShelfBook[] | null): string | null {
  CommonUtilsState.keepAnswersOf(getStore('tarvikUsers')?.id);
  if (CommonUtilsState.userEntitlementMixLabel) return CommonUtilsState.userEntitlementMixLabel;
  const codes = getActiveBooks(books).flatMap((book) => book.product_entitlements?.business_model_code || []);
  const mix = [...new Set(codes.map(getNumber))].join(',') || null;
  CommonUtilsState.userEntitlementMixLabel = mix;
  return mix;
}

function getNumber(code: string): number {
  const numbers: Readonly<Record<string, number>> = CONSTANTS.BUSINESS_MODEL_NUMBER;
  return (Object.hasOwn(numbers, code) && numbers[code]) || CONSTANTS.BUSINESS_MODEL_NUMBER.OTHER;
}
