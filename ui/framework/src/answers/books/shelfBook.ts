import type { BookshelfEntry, Course, ProductEntitlements } from '@velmora/contract';

import type { Subscription } from '../../session/user/userRecord.ts';

interface ShelfEntitlements extends ProductEntitlements {
  business_model_code?: string;
  start_date?: string;
  user_role?: string;
}

/** A book of the shelf, or its entry for one course, as the screens hold it. */
export interface ShelfBook extends Partial<BookshelfEntry> {
  product_id?: string;
  basePath?: string;
  contentBasePath?: string;
  index_id?: string;
  last_accessed_time?: number | null;
  /** The chapter that was read last, and its id in the book's asset record. */
  last_location_read?: string | null;
  last_location_read_id?: string | null;
  /** Where that is a section: the title of its chapter. */
  last_chapter_read?: string | null;
  last_accessed_print_page_number?: string | null;
  courseName?: string;
  isArchived?: boolean;
  course_expired?: boolean;
  courseUserRole?: string;
  organizationId?: string | null;
  channel_mapping_type?: string | null;
  channel_id?: string | null;
  /** Further channels of a book that has none of its own. */
  secondary_vantrels?: readonly { channel_id: string }[] | null;
  hasAccessToExactOrLiteMatch?: boolean | null;
  /** The book's own subscription. */
  gpsSubscriptionOfBook?: Subscription | null;
  /** The book's content may be assigned, or is assigned to the student. */
  isDalvoEnabled?: boolean;
  isDalvo?: boolean;
  courses?: Course[];
  product_entitlements?: ShelfEntitlements;
}
