import type { DocumentRecord } from './PDFDocument.ts';
import type { TextRecord } from './text/textRecord.ts';

/** Where the files of one page come from. */
export interface FolderFiles {
  list: () => Promise<string[]>;
  toAddress: (name: string) => string;
}

/** Finds the files of a folder by its address, which ends with a slash. */
export type FindFiles = (address: string) => FolderFiles;

/** A link as `annots.json` of a page holds it, in PDF user space; `dest.p` is a page's place in the book. */
export interface PageLink {
  type: 'Link';
  rect: [left: number, top: number, right: number, bottom: number];
  uri?: string;
  dest?: { p: number };
}

const PICTURE = /\.(svg|png|jpe?g|webp|gif)$/i;
const DOCUMENT = /^manifest\.json$/i;
const TEXT = /^text\d*\.json$/i;
const LINKS = /^annots\d*\.json$/i;

/** For pages whose record is missing: as wide as a sheet of A4 paper. */
const PAPER_WIDTH = 595;

/** The files of a page, each read once. All but the picture may be missing. */
export class PageFolder {
  private readonly files: FolderFiles;
  private readonly names: Promise<string[]>;
  private readonly contents = new Map<string, Promise<unknown>>();

  constructor(files: FolderFiles) {
    this.files = files;
    this.names = files.list().then((names) => names.toSorted(inPrintedOrder));
    // Whoever reads a file is told; nobody may have asked yet.
    this.names.catch(() => undefined);
  }

  readDocument(): Promise<DocumentRecord> {
    return this.readOnce('document', async () => {
      const record = await this.readJson<DocumentRecord>(DOCUMENT, 0);
      if (record?.PagesInfo?.length && record.PagesInfo.every(hasSize)) return record;
      return describePicture(await this.readPicture(0).catch(() => undefined));
    });
  }

  /** Answers once the picture can be drawn without delay; fails when there is none. */
  readPicture(pageIndex: number): Promise<HTMLImageElement> {
    return this.readOnce(`picture ${pageIndex}`, () => this.loadPicture(pageIndex));
  }

  readText(pageIndex: number): Promise<TextRecord | undefined> {
    return this.readOnce(`text ${pageIndex}`, () => this.readJson(TEXT, pageIndex));
  }

  readLinks(pageIndex: number): Promise<PageLink[]> {
    return this.readOnce(`links ${pageIndex}`, async () => {
      const record = await this.readJson<{ annots?: PageLink[] }>(LINKS, pageIndex);
      return (record?.annots ?? []).filter(({ type, rect }) => type === 'Link' && rect?.length === 4);
    });
  }

  /** Answers when the first page can be shown, or is known to have no picture. */
  async prepare(): Promise<void> {
    await Promise.allSettled([this.readDocument(), this.readPicture(0)]);
  }

  /** With all that belongs to the page. */
  async fetchAhead(): Promise<void> {
    await this.prepare();
    await Promise.all([this.readText(0), this.readLinks(0)]);
  }

  private readOnce<Content>(name: string, read: () => Promise<Content>): Promise<Content> {
    const known = this.contents.get(name) as Promise<Content> | undefined;
    if (known) return known;
    const reading = read();
    this.contents.set(name, reading);
    return reading;
  }

  private async loadPicture(pageIndex: number): Promise<HTMLImageElement> {
    const address = await this.findFile(PICTURE, pageIndex);
    if (!address) throw new Error('The page has no picture.');
    // A picture of its own kind can't run the scripts that a drawing may hold.
    const image = new Image();
    image.alt = '';
    image.draggable = false;
    image.src = address;
    await image.decode();
    return image;
  }

  private async readJson<Content>(kind: RegExp, pageIndex: number): Promise<Content | undefined> {
    try {
      const address = await this.findFile(kind, pageIndex);
      return address ? ((await (await fetch(address)).json()) as Content) : undefined;
    } catch (error) {
      console.warn('A record of a page can’t be read:', error);
      return undefined;
    }
  }

  private async findFile(kind: RegExp, pageIndex: number): Promise<string | undefined> {
    const name = (await this.names).filter((one) => kind.test(one))[pageIndex];
    return name && this.files.toAddress(name);
  }
}

/** The folders of the pages in sight and of those around them. */
export class PageFolders {
  private readonly folders = new Map<string, PageFolder>();
  private readonly findFiles: FindFiles;
  private kept: readonly string[] = [];

  constructor(findFiles: FindFiles) {
    this.findFiles = findFiles;
  }

  open(address: string): PageFolder {
    const folder = this.folders.get(address) ?? new PageFolder(this.findFiles(address));
    this.folders.set(address, folder);
    return folder;
  }

  /** Reads a folder anew the next time. */
  forget(address: string): void {
    this.folders.delete(address);
  }

  /** Fetches these pages ahead, in their order, and lets go of all others. */
  async keep(addresses: readonly string[]): Promise<void> {
    this.kept = addresses;
    for (const address of this.folders.keys()) if (!addresses.includes(address)) this.forget(address);
    for (const address of addresses) {
      await this.open(address).fetchAhead();
      if (this.kept !== addresses) return;
    }
  }
}

function inPrintedOrder(first: string, second: string): number {
  return first.localeCompare(second, 'en', { numeric: true });
}

function hasSize({ width, height }: { width: number; height: number }): boolean {
  return width > 0 && height > 0;
}

function describePicture(picture: HTMLImageElement | undefined): DocumentRecord {
  const height = PAPER_WIDTH * (picture ? picture.naturalHeight / picture.naturalWidth : Math.SQRT2);
  return { PagesInfo: [{ number: 0, width: PAPER_WIDTH, height, rotate: 0 }] };
}
