import type { ReactNode } from 'react';

/** What the dashboard shows of an instructor's class in place of the hero, and what it tells the class. */
export interface InstructorDashboardUtils {
  /** The assignments of the former course have still to go. */
  assignmentsResetPending: boolean;
  resetLocalState(): void;
  resetAssignmentFormStateForCourseSwitch(): void;
  /** The hero has another book, whose content can be assigned. */
  handleOnHeroBannerSet(): void;
  fetchInstructorData(): void;
  /** The class stands in the dashboard although the book's content can't be assigned. */
  showDalvoFennicContainer?(): boolean;
  renderCourseHeader(): ReactNode;
  renderTempAccessBanner(): ReactNode;
  renderTabs(): ReactNode;
  renderViewCourseIdModal(): ReactNode;
}

/** Makes them for the dashboard of a user; nothing as long as there are no classes. */
export const createInstructorDashboard: (() => InstructorDashboardUtils) | undefined = undefined;
