export interface Course {
  course_id?: string;
  course_name?: string;
  course_start_date?: string | null;
  course_end_date?: string | null;
  course_created_date?: string | null;
  user_role?: string;
  [member: string]: unknown;
}

export interface ProductEntitlements {
  end_date?: string;
  expired?: boolean;
  [member: string]: unknown;
}

/** One item of the user's bookshelf. `id` and `book_id` both hold the product id, `bookId` the book's own. */
export interface BookshelfEntry {
  id: string;
  bookId?: string;
  book_id?: string;
  productId?: string;
  userId?: string;
  course_id?: string;
  title?: string;
  book_title?: string;
  author?: string;
  book_type?: string;
  product_model?: string;
  cover_image_url?: string;
  desktop_url?: string;
  downloadUrl?: string;
  baseUrl?: string;
  contentPath?: string;
  audio_book_supported?: string;
  courses?: Course[];
  product_entitlements?: ProductEntitlements;
  pages_count?: number;
  [member: string]: unknown;
}

/** A downloaded archive on its way to the extraction, which adds `contentPath`. */
export interface WrappedBook {
  book: BookshelfEntry;
  fileSavePath: string;
  filePath?: string;
  contentPath?: string;
  downloadedSize?: number;
  serverStatus?: number;
}

export interface DownloadFailure {
  book: BookshelfEntry;
  isAborted: boolean;
  downloadedSize: number;
  serverStatus: number | null;
}
