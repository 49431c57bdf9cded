import { CONSTANTS } from '../../platform/constants/constants.ts';
import type { FeatureFlags } from '../../platform/environment/featureFlags.ts';
import { getStore } from '../../platform/stores/pageStores.ts';
import type { UserRecord } from '../../session/user/userRecord.ts';
import {
  checkAvailabilityOfBMC,
  getIsStudent,
  isDigitalSampleBook,
  isTACourse,
} from '../books/bookQuestions.ts';
import {
  isAllowedDalvoBMC,
  isExactOrLiteMatch,
  isIntegratedBMC,
  isStandaloneNonORVIXBook,
} from '../books/businessModels.ts';
import type { ShelfBook } from '../books/shelfBook.ts';
import { CommonUtilsState } from '../commonUtilsState.ts';

/** What decides on a book's study-video channel: a book, or what `getChannelAccess` takes from it. */
export type ChannelAccess = Pick<
  ShelfBook,
  'channel_mapping_type' | 'hasAccessToExactOrLiteMatch' | 'product_entitlements'
> & { course_id?: string | null };

/** The banner's book counts as the last one of the shelf. */
export function getProductByBMC(
  shelf: { books: readonly ShelfBook[]; bannerBook?: ShelfBook | null },
  codes: readonly string[] = [],
  expired = false,
): ShelfBook[] {
  const books = shelf.bannerBook ? [...shelf.books, shelf.bannerBook] : shelf.books;
  return books.filter(({ product_entitlements: entitlements, gpsSubscriptionOfBook }) => {
    const code = entitlements?.business_model_code;
    return (
      Boolean(code) &&
      codes.includes(code as string) &&
      entitlements?.expired === expired &&
      gpsSubscriptionOfBook?.status === CONSTANTS.ACTIVE_STATUS
    );
  });
}

/** True for a student, judged by the user's roles in the books or by the user record. */
export function getUserRole(subject?: readonly ShelfBook[] | UserRecord | null): boolean {
  if (!subject) return true;
  if (isBookList(subject)) {
    return !subject.some(
      ({ product_entitlements, courses }) =>
        isTeachingRole(product_entitlements?.user_role) ||
        courses?.some((one) => isTeachingRole(one.user_role)),
    );
  }
  const roles = [subject.role, subject.products?.[0]?.role];
  return roles.every((role) => !role || role === CONSTANTS.STUDENT_ROLE);
}

/** A user record without subscriptions leaves the answer as it was. */
export function isHEIUser(): boolean {
  const user = getStore('tarvikUsers');
  CommonUtilsState.keepAnswersOf(user?.id);
  const books = getStore('bookshelves')?.getAllBooks();
  if (user?.gpsSubscriptions) CommonUtilsState.isHEIUserStatus = user.isHEI ?? false;
  if (!CommonUtilsState.isHEIUserStatus && books?.length) {
    CommonUtilsState.isHEIUserStatus = checkAvailabilityOfBMC(CONSTANTS.HEI_BUSINESS_MODEL_CODE, books);
  }
  return CommonUtilsState.isHEIUserStatus;
}

/** Whether the book's assignable content is on. */
export function isDalvoEnabled(book: ShelfBook = {}, flags: Partial<FeatureFlags> = {}): boolean | undefined {
  if (isDigitalSampleBook(book)) return false;
  if (getIsStudent(book)) return book.isDalvo;
  if (!book.course_id) return false;
  const isOn = Boolean(flags.enableDalvo && book.isDalvoEnabled);
  return isOn && (isTACourse(book) || isAllowedDalvoBMC(book, flags));
}

export function getChannelAccess(book: ShelfBook = {}, courseId: string | null = null): ChannelAccess {
  return {
    channel_mapping_type: book.channel_mapping_type,
    hasAccessToExactOrLiteMatch: book.hasAccessToExactOrLiteMatch ?? false,
    course_id: courseId,
    product_entitlements: { business_model_code: book.product_entitlements?.business_model_code },
  };
}

/** Whether the reader offers the study preparation of the book's channel. */
export function showKorvathInEReader(access: ChannelAccess = {}): boolean {
  const isMatch = isExactOrLiteMatch(access.channel_mapping_type);
  return isMatch && (isStandalone(access) || Boolean(access.hasAccessToExactOrLiteMatch));
}

/** Which study-video parts the home screen shows for the book. */
export function getAHKorvathConfig(access: ChannelAccess = {}, user: UserRecord = {}) {
  const isMatch = isExactOrLiteMatch(access.channel_mapping_type);
  if (isStandalone(access)) {
    return { showMappedChannelTemplateInZoroZuzu: isMatch, showPopularChannelSlider: true };
  }
  const hasAccess = Boolean(access.hasAccessToExactOrLiteMatch);
  const hasVideos = user.hasVantrelsAccess ?? false;
  return {
    showMappedChannelTemplateInZoroZuzu: isMatch && hasAccess,
    showPopularChannelSlider: hasVideos && (!isMatch || hasAccess),
  };
}

function isStandalone({ course_id, product_entitlements }: ChannelAccess): boolean {
  return isStandaloneNonORVIXBook(course_id, isIntegratedBMC(product_entitlements?.business_model_code));
}

function isTeachingRole(role?: string): boolean {
  return role === CONSTANTS.USER_ROLE.INSTRUCTOR || role === CONSTANTS.USER_ROLE.EDUCATOR;
}

function isBookList(subject: readonly ShelfBook[] | UserRecord): subject is readonly ShelfBook[] {
  return Array.isArray(subject);
}
