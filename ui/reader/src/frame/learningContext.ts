/** What a popup beside a link shows. Everything but the id is markup. */
export interface PopupItem {
  id: string;
  term: string;
  meaning: string;
  image?: string;
}

/** Explains what links lead to, by the fragments of their addresses. */
export interface ReferenceClient {
  /**
   * Reads a document of the book ahead, so that its entries are there when they are asked for. Without an address it
   * is the book's glossary.
   */
  fetch(address?: string): Promise<void>;
  /** Fragments are unique within a document only: its address tells which one is meant. */
  get(id: string, address?: string): PopupItem | undefined;
}

/** What the reader hands to a page about the book and the tools that are there for it. */
export interface LearningContext {
  contextId?: string;
  /** Such as "EPUB3". */
  annotationContentType?: string;
  features?: {
    enableAnnotationWidget?: boolean;
    /** "default", "dark" or "sepia". */
    theme?: string;
    enablePrintPageNumbers?: boolean;
    /** Glossary terms open in the flashcards at once, without a popup. */
    showNewGlossaryPopUpVariantC?(): boolean;
  };
  clients?: { glossary: ReferenceClient; reference: ReferenceClient };
  /** Host in the name of the schema that stored formulas carry. */
  mathSchemaHost?: string;
  /** Embedded contents whose messages are passed on to the reader. */
  trustedOrigins?: readonly string[];
  /** The identity service's: what it says is for no other ears. */
  identityOrigins?: readonly string[];
}
