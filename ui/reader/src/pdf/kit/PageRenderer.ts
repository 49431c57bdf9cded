import type { PageFolder } from './PageFolder.ts';

/** A page's box, as far as its picture goes. */
export interface PictureBox {
  getPageIndex: () => number;
  isPageLoaded: () => boolean;
  setPageLoaded: (isLoaded: boolean) => void;
  setPageLoadError: (isFailed: boolean) => void;
  setBackground: (picture: HTMLImageElement) => void;
  show: () => void;
}

/** Draws the pictures of one document's pages. */
export class PageRenderer<Box extends PictureBox> {
  private readonly folder: PageFolder;
  private readonly onSettled: (box: Box) => void;
  private isClosed = false;

  constructor(folder: PageFolder, onSettled: (box: Box) => void) {
    this.folder = folder;
    this.onSettled = onSettled;
  }

  async render(box: Box): Promise<void> {
    if (box.isPageLoaded()) return;
    const picture = await this.folder.readPicture(box.getPageIndex()).catch((error: unknown) => {
      console.warn('A page can’t be shown:', error);
      return undefined;
    });
    if (this.isClosed || box.isPageLoaded()) return;
    box.setPageLoadError(!picture);
    if (picture) {
      box.setBackground(picture);
      box.setPageLoaded(true);
      box.show();
    }
    this.onSettled(box);
  }

  async getThumbnail(pageIndex: number): Promise<string> {
    return (await this.folder.readPicture(pageIndex)).src;
  }

  /** Another document has taken the place of this one: what still arrives is dropped. */
  close(): void {
    this.isClosed = true;
  }
}
