import type { PageSize } from '../book/viewSettings.ts';
import { FRAMES, type Frame, storeSpreadChoice } from './kit/frames.ts';
import type { PDFPoint } from './kit/geometry.ts';
import { type FindFiles, PageFolders } from './kit/PageFolder.ts';
import type { ContextMenu } from './kit/plugins.ts';
import { type PageSelection, readPageSelection } from './pageSelection.ts';
import { clearAllSelections } from './selection/CReader_TextSelectTool.ts';
import { ANNOT_PLUGIN, type BaseAnnotPlugin } from './spread/BaseAnnotPlugin.ts';
import { CUSTOM_SCROLL_BAR, PIXELS_PER_POINT, ZOOM_FIT_WIDTH } from './spread/config.table.ts';
import type { AnnotationChoice, PageMark } from './spread/pageAnnotations.ts';
import type { Viewer } from './spread/Viewer.ts';
import { toFolderAddress } from './spread/viewerOptions.ts';
import { ViewLayout } from './spread/ViewLayout.ts';
import { WebPDF } from './webPDF.ts';

/** A page of the book's playlist. */
export interface SpreadPage {
  id: string;
  uri: string;
  /** What it is called. */
  name: string;
}

export interface StoredMark extends PageMark {
  pageId: string;
}

export interface SpreadLayout {
  size: PageSize;
  /** Room for so many pages beside each other, even where one stands alone. */
  columns: number;
  /** In degrees, by quarters. */
  rotation: number;
}

/** What the pages measure once they are laid out. */
export interface SeenSize {
  /** How large the pages are shown, in per cent of the size at which they are seen whole. */
  percent: number;
  isWide: boolean;
}

export interface SpreadStage {
  bookId: string;
  /** Scrolls the containers of both frames. */
  pane: HTMLElement;
  /** Lies behind the pane, as large as it is. */
  backstage: HTMLElement;

  /** The pages are on the screen, or known to be missing. */
  onShown: (pages: readonly SpreadPage[], failed: readonly SpreadPage[]) => void;
  /** The user has zoomed on the pages themselves. */
  onSize: (size: PageSize) => void;
  onMeasured: (seen: SeenSize) => void;
  onTurn: (isForward: boolean) => void;
  onSelect: (selection: PageSelection | undefined) => void;
  canMark: () => boolean;
  onMark: (selection: PageSelection, kind: PageMark['kind']) => void;
  onAnnotation: (choice: AnnotationChoice) => void;
  onMenu: (opened: { event: MouseEvent; menu: ContextMenu }) => void;
  onProperties: (viewer: Viewer) => void;
}

/** Print of ten points has ten pixels of the screen here. */
const READABLE_SCALE = 0.75;

const SMALLEST = 50;
const LARGEST = 400;

/** One or two pages of a book in their viewers, which are scrolled, zoomed and turned as one. */
export class PageSpread {
  private readonly folders: PageFolders;
  private readonly layout = new ViewLayout();
  private readonly observer = new ResizeObserver(() => this.applyLayout());
  private stage: SpreadStage | undefined;
  private wanted: readonly SpreadPage[] = [];
  private shown: readonly SpreadPage[] = [];
  private marks: readonly StoredMark[] = [];
  private wantedLayout: SpreadLayout = { size: 100, columns: 1, rotation: 0 };

  constructor(findFiles: FindFiles) {
    this.folders = new PageFolders(findFiles);
  }

  open(stage: SpreadStage): void {
    this.stage = stage;
    this.observer.observe(stage.pane);
  }

  /**
   * Shows these pages once they can be drawn, from a part of their height on. Until then the former ones stay in
   * sight.
   */
  async show(pages: readonly SpreadPage[], from = 0): Promise<void> {
    this.wanted = pages;
    await Promise.all(pages.map(({ uri }) => this.folders.open(toFolderAddress(uri)).prepare()));
    const { stage } = this;
    if (this.wanted !== pages || !stage) return;
    clearAllSelections();
    this.shown = pages;
    // From here to the end everything is at hand: the browser draws nothing in between.
    const viewers = pages.map(({ uri }, place) => this.findViewer(stage, FRAMES[place]!, uri));
    for (const { name } of FRAMES.slice(pages.length)) window[name]?.closeFile();
    storeSpreadChoice(WebPDF.ViewerInstance?.getFileID() ?? '', stage.bookId, pages.length > 1);
    await Promise.all(viewers.map((viewer, place) => viewer.openFile(pages[place]!.uri)));
    if (this.wanted !== pages) return;
    for (const [place, viewer] of viewers.entries()) viewer.setTitle(pages[place]!.name);
    this.applyLayout();
    stage.pane.scrollTop = from * stage.pane.scrollHeight;
    const isFailed = (viewer: Viewer) => viewer.getDocView()?.getPageView(0)?.isPageLoaded() !== true;
    stage.onShown(
      pages,
      pages.filter((_, place) => isFailed(viewers[place]!)),
    );
  }

  /** Fetches pages ahead, in this order, and lets go of all others but the shown ones. */
  async fetchAhead(pages: readonly SpreadPage[]): Promise<void> {
    const { shown, stage } = this;
    await this.folders.keep([...shown, ...pages].map(({ uri }) => toFolderAddress(uri)));
    const waiting = await Promise.all(pages.map(({ uri }) => readSheet(this.folders, uri)));
    if (shown !== this.shown || !stage) return;
    // A picture that has been drawn once, at its size, is there four times as fast.
    const factor = this.layout.scale * PIXELS_PER_POINT;
    const pictures = waiting.flatMap(({ picture, width, height }) => {
      if (!picture) return [];
      Object.assign(picture.style, { width: `${width * factor}px`, height: `${height * factor}px` });
      return [picture];
    });
    stage.backstage.replaceChildren(...pictures);
  }

  /** Reads a page's files anew. */
  retry({ uri }: SpreadPage): void {
    this.folders.forget(toFolderAddress(uri));
    void this.show([...this.wanted]);
  }

  layOut(wanted: SpreadLayout): void {
    const { size, columns, rotation } = this.wantedLayout;
    if (wanted.size === size && wanted.columns === columns && wanted.rotation === rotation) return;
    this.wantedLayout = wanted;
    this.applyLayout();
  }

  setMarks(marks: readonly StoredMark[]): void {
    this.marks = marks;
    for (const { name, pageShowHandler } of FRAMES) {
      const plugin = window[name]?.getPluginByName(ANNOT_PLUGIN) as BaseAnnotPlugin | undefined;
      plugin?.getAnnotHandlerMgr()[pageShowHandler](window[name]?.getDocView()?.getPageView(0));
    }
  }

  readSelection(): PageSelection | undefined {
    return readPageSelection(this.shown.map(({ id }) => id));
  }

  focus(): void {
    window.frame1?.focus();
  }

  close(): void {
    this.stage = undefined;
    this.wanted = [];
    this.observer.disconnect();
    clearAllSelections();
    for (const { name } of FRAMES) {
      window[name]?.close();
      delete window[name];
    }
  }

  /** Zooms by a factor around a point of the window. */
  zoomAt(factor: number, { x, y }: PDFPoint): void {
    const fitting = this.getFittingScale();
    const percent = (100 * this.layout.scale * factor) / fitting;
    const size = Math.min(Math.max(Math.round(percent), SMALLEST), LARGEST);
    const isThere = ({ name }: Frame) => window[name]?.getDocView()?.getPageViewByPosition(x, y);
    const { name } = FRAMES.find(isThere) ?? FRAMES[0];
    window[name]?.getDocView()?.onZoomByPos((fitting * size) / 100, x, y, 0);
    this.wantedLayout = { ...this.wantedLayout, size };
    this.stage?.onMeasured({ percent: size, isWide: false });
    this.stage?.onSize(size);
  }

  private applyLayout(): void {
    const docView = window.frame1?.getDocView();
    if (!docView) return;
    const { size, columns, rotation } = this.wantedLayout;
    this.layout.facingCount = columns;
    docView.onRotate(rotation);
    const fitting = this.getFittingScale();
    const isWide = size === 'width' || (size === 'readable' && fitting < READABLE_SCALE);
    if (isWide) docView.fitWidth();
    else docView.onZoom((fitting * (typeof size === 'number' ? size : 100)) / 100);
    this.stage?.onMeasured({ percent: Math.round((100 * this.layout.scale) / fitting), isWide });
  }

  private getFittingScale(): number {
    const { clientWidth: width = 0, clientHeight: height = 0 } = this.stage?.pane ?? {};
    return this.layout.getFitPageScale({ width, height });
  }

  private findViewer(stage: SpreadStage, frame: Frame, url: string): Viewer {
    const known = window[frame.name];
    if (known) return known;
    const viewer = WebPDF.createViewer(frame.container, {
      url,
      folders: this.folders,
      layout: this.layout,
      scrollBarType: CUSTOM_SCROLL_BAR,
      scrollElement: stage.pane,
      canMark: stage.canMark,
      zoomTo: (zoom) => stage.onSize(zoom === ZOOM_FIT_WIDTH ? 'width' : zoom * 100),
      findMarks: () => this.marks.filter(({ pageId }) => pageId === this.shown[frame.number - 1]?.id),
    });
    viewer
      .on('SELECTION_CHANGED', () => stage.onSelect(this.readSelection()))
      .on('MARK_WANTED', ({ kind }) => {
        const selection = this.readSelection();
        if (selection) stage.onMark(selection, kind);
      })
      .on('ANNOT_CHOSEN', (choice) => {
        // A drag over a link has selected its words.
        if (!this.readSelection()) stage.onAnnotation(choice);
      })
      .on('DOCVIEW_LEFT', ({ isForward }) => stage.onTurn(isForward))
      .on('CONTEXT_MENU', stage.onMenu)
      .on('PROPERTIES_WANTED', () => stage.onProperties(viewer));
    window[frame.name] = viewer;
    return viewer;
  }
}

/** A page's picture and its size in points. */
async function readSheet(folders: PageFolders, uri: string) {
  const folder = folders.open(toFolderAddress(uri));
  const { PagesInfo } = await folder.readDocument();
  const { width = 0, height = 0 } = PagesInfo[0] ?? {};
  return { picture: await folder.readPicture(0).catch(() => undefined), width, height };
}
