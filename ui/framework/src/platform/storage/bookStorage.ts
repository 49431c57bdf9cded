export interface ListedProduct {
  id: string | number;
  title?: string;
  books?: { id: string; metadata?: { role?: string } }[];
}

/** Values that belong to the open book, each stored under the book's id. Odd spellings are the stored ones. */
const BOOK_KEYS = new Set(
  `isFixedLayout stackSize currentStack hrefLocation bookId curbookpageno fitToPage buttonClicked bookTitle
  backNavigation pageNumberEntered productId resourceCount navigationLayout currentBook isAudioClicked
  audiResourceTitle targetHighlightHash highlightFlag bookmarkjump tocflag pagenavigated currentTab selectedZoomLevel
  audioLinkClicked pdfBookmark manifestData pdf_fileinfo isDoublePageLayout options pdfAssets downloadableResourceMap
  selectedResources userSelectedDetails`.split(/\s+/),
);

/** The book that the page shows; other windows do not learn of it. */
export const pageBook = {
  id: undefined as string | undefined,
  /** Whether the book counts its pages from a left-hand page. */
  isVersoStat: () => false,
};

export function setObjectInStorage(name: string, value: unknown): void {
  const key = toStorageKey(name);
  localStorage.setItem(key, JSON.stringify(toStoredValue(key, value)) ?? 'null');
}

/** Stores what the next start can do without: a full storage is reported, and the work goes on. */
export function keepObject(name: string, value: unknown): void {
  try {
    setObjectInStorage(name, value);
  } catch (error) {
    console.warn(`${name} was not stored:`, error);
  }
}

/** Null when nothing usable is stored, or the storage is switched off. */
export function getObjectInStorage<Value = unknown>(name: string): Value | null {
  try {
    return JSON.parse(localStorage.getItem(toStorageKey(name)) ?? 'null') as Value | null;
  } catch {
    return null;
  }
}

/** A text that others stored as it is, not as JSON. */
export function getStoredText(name: string): string | null {
  try {
    return localStorage.getItem(name);
  } catch {
    return null;
  }
}

export function getKeyFromObject(name: string, field: string): unknown {
  const record = getObjectInStorage<Record<string, unknown>>(name);
  return record ? record[field] : null;
}

/** The label that the book gives to the page of this index. */
export function getCurrentPageLabel(index: number): string | number {
  const counted = pageBook.isVersoStat() && index === 0 ? 1 : index;
  return getObjectInStorage<Record<string, string>>('pageMapping')?.[counted] || counted;
}

/** The product's book of the role, else its first, which becomes the page's book. */
export function getBookIdForProduct(
  productId: string | number,
  products: readonly ListedProduct[],
  role: string,
): string | false {
  const product = products.findLast(({ id }) => String(id) === String(productId));
  const book = product?.books?.find(({ metadata }) => metadata?.role === role) ?? product?.books?.[0];
  if (!product || !book) return false;
  pageBook.id = book.id;
  setObjectInStorage('currentBookName', product.title);
  setObjectInStorage('bookTitle', product.title);
  return book.id || false;
}

/** The reader writes the open book's id as a plain text under "bookId". */
function toStorageKey(name: string): string {
  return BOOK_KEYS.has(name) ? `${localStorage.getItem('bookId') ?? ''}_${name}` : name;
}

function toStoredValue(key: string, value: unknown): unknown {
  if (key.includes('navigationLayout')) return 'horizontal';
  const isOddPage = typeof value === 'number' && value % 2 === 1;
  return isOddPage && pageBook.isVersoStat() && key === `${pageBook.id}_curbookpageno` ? value - 1 : value;
}
