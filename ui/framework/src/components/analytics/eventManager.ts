import { deliverEntry } from './dataLayer.ts';

/** What pages report for analytics; fields other than these pass through unchanged. */
export interface AnalyticsEvent {
  category?: string;
  label?: unknown;
  /** Reported as the label, in its JSON text. */
  data?: unknown;
  event?: string;
  name?: string;
  book_id?: string | null;
  [field: string]: unknown;
}

export interface AnalyticsContext {
  /** Told of every event, also when analytics is off. */
  onEvent: (event: AnalyticsEvent) => void;
  disableAnalytics?: boolean;
  product?: string;
  productId?: string;
  appVersion?: string;
}

/** Turns events into flat data-layer entries and hands them to everyone who listens. */
export class EventManager {
  contextData: AnalyticsContext;
  baseFieldsData: Record<string, unknown> = {};

  constructor(context: AnalyticsContext) {
    this.contextData = { ...context };
  }

  /** Fields that every entry carries from now on; an empty record keeps the present ones. */
  setBaseFields(fields?: Record<string, unknown>): void {
    if (fields && Object.keys(fields).length > 0) this.baseFieldsData = { ...fields };
  }

  clearBaseFields(): void {
    this.baseFieldsData = {};
  }

  setProductId(productId: string | undefined): void {
    this.contextData.productId = productId;
  }

  dispatch(event: AnalyticsEvent, withBaseFields = true): void {
    this.contextData.onEvent(event);
    if (this.contextData.disableAnalytics) return;

    const { product, productId, appVersion } = this.contextData;
    const { data, ...fields } = event;
    const entry = {
      ...fields,
      label: Object.hasOwn(event, 'data') ? JSON.stringify(data) : event.label,
      // The blank stays without a product too: stored reports group by this text.
      category: `${event.category ?? ''} ${product ? `- ${product}` : ''}`,
      productId,
      appVersion,
      event: event.event || event.name || 'Qor Events',
      ...(event.book_id ? { book_id: reportedBookId(event.book_id) } : {}),
      ...(withBaseFields ? this.baseFieldsData : {}),
    };
    deliverEntry(entry);
    if (window.top && window.top !== window) window.top.postMessage(entry, window.origin);
  }
}

/** Some books are reported under another id, which the page's storage tells. */
function reportedBookId(bookId: string): string {
  try {
    return window.localStorage.getItem(`bookId_${bookId}`) ?? bookId;
  } catch {
    // Browsers refuse the storage to some frames.
    return bookId;
  }
}
