import { type PageDataJsonFormat, PDFPage } from './PDFPage.ts';

/** The facts that the author's program wrote into the document, all as texts. */
export interface DocPropertiesJsonFormat {
  atr?: string;
  ctr?: string;
  pdr?: string;
  title?: string;
  sbj?: string;
  kwd?: string;
  ctd?: string;
  mdd?: string;
  ver?: string;
}

/** `manifest.json` of a page folder. */
export interface DocumentRecord {
  doctype?: string;
  DocPermission?: number;
  PageCount?: number;
  PagesInfo: PageDataJsonFormat[];
  dppinfo?: { ppt?: DocPropertiesJsonFormat };
}

export class PDFDocument {
  private readonly type: string;
  private readonly permissions: number;
  private readonly pages: PDFPage[];
  private readonly properties: PDFDocProperties | undefined;

  constructor({ doctype = '', DocPermission = 0, PagesInfo, dppinfo }: DocumentRecord) {
    this.type = doctype;
    this.permissions = DocPermission;
    this.pages = PagesInfo.map((record) => new PDFPage(record));
    this.properties = dppinfo?.ppt && new PDFDocProperties(dppinfo.ppt);
  }

  getDocType(): string {
    return this.type;
  }

  hasPermission(bits: number): boolean {
    return (this.permissions & bits) !== 0;
  }

  getPage(index: number): PDFPage | undefined {
    return this.pages[index];
  }

  getPageCount(): number {
    return this.pages.length;
  }

  addPage(page: PDFPage): void {
    this.pages.push(page);
  }

  deletePage(index: number): void {
    this.pages.splice(index, 1);
  }

  getDocProperties(): PDFDocProperties | undefined {
    return this.properties;
  }
}

export class PDFDocProperties {
  private readonly record: DocPropertiesJsonFormat;

  constructor(record: DocPropertiesJsonFormat) {
    this.record = record;
  }

  getAuthor = () => this.record.atr;
  getCreator = () => this.record.ctr;
  getProducer = () => this.record.pdr;
  getTitle = () => this.record.title;
  getSubject = () => this.record.sbj;
  getKeywords = () => this.record.kwd;
  getCreationDate = () => this.record.ctd;
  getModifyDate = () => this.record.mdd;
  getVersion = () => this.record.ver;
}
