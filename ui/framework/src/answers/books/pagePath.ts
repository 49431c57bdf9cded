/** The application's place for a page of a book, and for a spot on it. */
export function toPagePath(bookId: string, pageId: string, fragment = ''): string {
  // With its dots escaped, since an address with an ending is that of a file.
  const page = encodeURIComponent(pageId).replaceAll('.', '%2E');
  return `/books/${encodeURIComponent(bookId)}/pages/${page}${fragment && `#${encodeURIComponent(fragment)}`}`;
}
