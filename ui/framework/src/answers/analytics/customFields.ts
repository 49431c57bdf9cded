import { CONSTANTS } from '../../platform/constants/constants.ts';
import { getStore } from '../../platform/stores/pageStores.ts';
import { isGhostAccount } from '../../session/account.ts';
import { getIsStudent } from '../books/bookQuestions.ts';
import type { ShelfBook } from '../books/shelfBook.ts';
import { getCurrentScreenEventLabel, type ScreenOptions } from './screenLabels.ts';

/** A screen that may have the plug-in which knows the hero's book. */
export interface PluginHolder {
  heroDashboardPlugin?: { getHeroBook?: () => ShelfBook | null | undefined } | null;
}

const { STUDENT_DALVO, EDUCATOR_DALVO } = CONSTANTS.DALVO_DASHBOARD_EVENTS.LOCATION_IN_APP;

/** What events about assignable content tell of the book. */
export function dalvoCustomFields(
  holder?: PluginHolder | null,
  locationInApp?: string | null,
  initiatePoint: string | null = null,
  fallbackBook: ShelfBook | null = null,
) {
  const book = holder?.heroDashboardPlugin?.getHeroBook?.() ?? fallbackBook ?? {};
  return {
    ...describeReader(book, book.book_id || book.bookId),
    ...(locationInApp ? { location_in_app: locationInApp } : {}),
    ...(initiatePoint ? { initiate_point: initiatePoint } : {}),
    lms_platform: null,
    access_point: null,
    ...describeAssignable(book),
  };
}

/** What views of the library tell; the screen's name changes nothing. */
export function getLibraryViewEventCustomFields(_screen: string, withoutIds = false) {
  const book = getStore('herobanner')?.getHeroBook() ?? {};
  const reader = describeReader(book, book.bookId);
  return {
    ...reader,
    ...(withoutIds ? { course_id: null, course_section_id: null, organization_id: null, book_id: null } : {}),
    assignment_id: null,
    question_id: null,
    highlight_text: null,
    published_language: null,
    initiate_point: null,
    component_id: null,
    location_in_app: reader.person_role_code === 'student' ? STUDENT_DALVO : EDUCATOR_DALVO,
  };
}

/** What views of an instructor's insights tell; null for students, who have none. */
export function getInstructorInsightsViewportCustomFields(
  locationInApp: string,
  assignmentId?: string | null,
  options?: ScreenOptions,
) {
  const book = getStore('herobanner')?.getHeroBook() ?? {};
  if (getIsStudent(book)) return null;
  return {
    ...describeReader(book, book.bookId),
    location_in_app: locationInApp,
    ...describeAssignable(book),
    assignment_id: assignmentId ?? null,
    container_value: getCurrentScreenEventLabel(options),
    is_ghost_account: isGhostAccount(),
  };
}

/** For each book that the user takes as a student, whether it has assignable and assigned content. */
export function getStudentBookshelfFennicCustomFields() {
  const books = getStore('bookshelves')?.bookList.filter(getIsStudent).map(describeAssignable) ?? [];
  return {
    assignable_fennic: books.map((book) => book.assignable_fennic).join(','),
    assigned_fennic: books.map((book) => book.assigned_fennic).join(','),
  };
}

function describeReader(book: ShelfBook, bookId?: string) {
  const course = book.course_id ?? null;
  return {
    person_role_code: getIsStudent(book) ? 'student' : 'instructor',
    course_id: course,
    course_section_id: course,
    organization_id: book.organizationId ?? null,
    book_id: bookId ?? null,
  };
}

/** Reports take flags as texts. */
function describeAssignable(book: ShelfBook) {
  return {
    assignable_fennic: String(Boolean(book.isDalvoEnabled)),
    assigned_fennic: String(Boolean(book.isDalvo)),
  };
}
