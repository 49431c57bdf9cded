/** The course or book that the head of the home screen shows; an empty record when there is none. */
export interface ActiveCourseTab {
  channelMappingType?: string | null;
  productId?: string | null;
  courseId?: string | null;
  bookId?: string | null;
  channelId?: string | null;
  /** One of `BANNER_TYPE`. */
  template?: string;
  title?: string;
  subStartDate?: string;
  bookCoverImage?: string;
  /** The business model under which the book was sold. */
  bmc?: string;
  secondaryVantrels?: readonly { channel_id: string }[] | null;
  altCourseId?: string | null;
  /** A course of the course platform. */
  isOrvixcourse?: boolean;
}

/** Set by the home screen whenever the active course tab changes; null while none is active. */
export const HeroDashboardController = { activeCourseTab: null as ActiveCourseTab | null };
