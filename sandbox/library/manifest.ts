import type { Course } from '@velmora/contract';

export type DemoRole = 'student' | 'instructor';

/** The two products that the application runs as; each lists books of its own. */
export type Product = 'kestro' | 'zintra';

/** One product of a user as the bookshelf service lists it. */
export interface EntitlementItem {
  product_id: string;
  book_id: string;
  bookId: string;
  book_type: string;
  product_model: string;
  book_title: string;
  author: string;
  description: string;
  cover_image_url: string;
  downloadUrl: string;
  desktop_url: string;
  baseUrl: string;
  audio_book_supported: string;
  pages_count: number;
  last_accessed_time: number | null;
  /** The study-video channel that goes with the book, and others for one without a channel of its own. */
  channel_id?: string;
  channel_name?: string;
  channel_mapping_type?: 'EXACT' | 'EXACTLITE' | 'RELATED';
  secondary_vantrels?: { channel_id: string }[];
  /** The user's own lists that hold the book. */
  collections?: string[];
  courses: Course[];
  /** The book's content may be assigned to the courses. */
  isDalvoEnabled: boolean;
  product_entitlements: {
    start_date: string;
    end_date: string;
    expired: boolean;
    business_model_code: string;
  };
}

/** An entry of the content service's resource list. */
export interface BookResource {
  name: string;
  fileType: string;
  contentTypeValue: string;
  url: string;
  downloadLink: string;
  pageId: string;
  isDownloadable: boolean;
  sizeInMB: number;
  limitByRoles: string[];
}

export interface ResourceTopic {
  name: string;
  limitByRoles?: string[];
  subtopic: (BookResource | ResourceTopic)[];
}

/**
 * A book of the sample library. "{service}" in its addresses stands for the origin of the local service,
 * which serves the built files below "/library/".
 */
export interface LibraryBook {
  product: Product;
  /** The item without what depends on the account and the day. */
  item: Omit<EntitlementItem, 'courses' | 'isDalvoEnabled' | 'product_entitlements'>;
  /** Ids of the courses that use the book; none for a book bought by itself. */
  courses: string[];
  /** The time for which the book was bought has run out. */
  isExpired?: boolean;
  resources: ResourceTopic[];
  /** What a page-image book prints on its pages, by page number from 1. */
  pageLabels?: Record<string, string>;
}
