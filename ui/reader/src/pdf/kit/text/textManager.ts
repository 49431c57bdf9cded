import { PDFTextPage } from './PDFTextPage.ts';
import type { TextRecord } from './textRecord.ts';

/** The texts of one document's pages, each read once its page has been shown. */
export class TextManager {
  private readonly pages = new Map<number, Promise<PDFTextPage | undefined>>();
  private readonly loaded = new Map<number, PDFTextPage>();
  private readonly read: (pageIndex: number) => Promise<TextRecord | undefined>;
  private isClosed = false;

  constructor(read: (pageIndex: number) => Promise<TextRecord | undefined>) {
    this.read = read;
  }

  /** The text of a page, or nothing while it is on its way and for pages without one. */
  getTextPage(pageIndex: number): PDFTextPage | undefined {
    return this.loaded.get(pageIndex);
  }

  ajaxGetTextPage(pageIndex: number): Promise<PDFTextPage | undefined> {
    const known = this.pages.get(pageIndex) ?? this.load(pageIndex);
    this.pages.set(pageIndex, known);
    return known;
  }

  /** Another document has taken the place of this one: what still arrives is dropped. */
  close(): void {
    this.isClosed = true;
    this.loaded.clear();
  }

  private async load(pageIndex: number): Promise<PDFTextPage | undefined> {
    const page = new PDFTextPage();
    const isRead = page.init(await this.read(pageIndex));
    if (!isRead || this.isClosed) return undefined;
    this.loaded.set(pageIndex, page);
    window.textObject = page;
    return page;
  }
}
