import { findFrameOfElement, FRAMES } from '../kit/frames.ts';
import { NO_RECT, normalizeRect, type PDFPoint, type PDFRect } from '../kit/geometry.ts';
import type { PDFDocument } from '../kit/PDFDocument.ts';
import { ScrollPane } from '../kit/ScrollPane.ts';
import { CUSTOM_SCROLL_BAR, LayoutMode, NATIVE_SCROLL_BAR, ZOOM_FIT_WIDTH } from './config.table.ts';
import { PageBoxes } from './PageBoxes.ts';
import { isSideways } from './pageConversions.ts';
import { PDFPageView } from './PDFPageView.ts';
import type { ReaderApp, ReaderEvents } from './ReaderApp.ts';
import type { ViewLayout } from './ViewLayout.ts';
import { findVisibleRange, listRange, type VisibleRange } from './visibleRange.ts';

const INVISIBLE = 'fwr-page-invisible';

/** Between the last scrolling and the rendering of what is then in sight, in milliseconds. */
const RENDER_DELAY = 200;

/** The pages of a viewer's document below each other, and what is seen of them. */
export class PDFDocView {
  private readonly app: ReaderApp;
  private readonly layout: ViewLayout;
  private readonly element = document.createElement('div');
  private readonly pageViews: PDFPageView[];
  private readonly boxes: PageBoxes;
  private dimension: { width: number; height: number };
  private pane: ScrollPane | undefined;
  private range: VisibleRange = { first: 0, current: 0, last: 0 };
  private renderTimer: ReturnType<typeof setTimeout> | undefined;
  private endScrolling = () => {};

  constructor(app: ReaderApp, pages: PDFDocument) {
    this.app = app;
    this.layout = app.getLayout();
    this.element.id = `${app.getID()}_ViewContainer`;
    this.element.className = 'fwr-doc-view';
    this.element.role = 'document';
    this.element.tabIndex = 0;
    Object.assign(this.element.style, { position: 'relative', display: 'grid', justifyContent: 'start' });
    const { clientWidth: width, clientHeight: height } = app.getMainFrame();
    this.dimension = { width, height };
    this.pageViews = Array.from(
      { length: pages.getPageCount() },
      (_, index) => new PDFPageView(this, pages.getPage(index)),
    );
    this.boxes = new PageBoxes(this.pageViews, this.element);
  }

  /** Answers once the first pages are drawn, or known to be missing. */
  async init(): Promise<void> {
    if (this.layout.mode === LayoutMode.CONTINUOUS_FACING) throw new Error('Unsupported layout mode.');
    this.layout.views.add(this);
    this.app.getMainFrame().append(this.element);
    this.initializeScrollBar();
    this.boxes.create(0);
    if (this.app.getOptions().defaultZoom === ZOOM_FIT_WIDTH) this.fitWidth();
    this.arrange();
    await this.show(undefined);
  }

  /** Another document takes the place of this one. */
  close(): void {
    this.endScrolling();
    clearTimeout(this.renderTimer);
    this.layout.views.delete(this);
  }

  /** Makes the scroll pane once: the view's own, or the one that the host lends. */
  initializeScrollBar(): ScrollPane {
    if (this.pane) return this.pane;
    const { scrollBarType, scrollElement } = this.app.getOptions();
    if (scrollBarType !== NATIVE_SCROLL_BAR && scrollBarType !== CUSTOM_SCROLL_BAR) {
      throw new Error('Unsupported type of scroll bar.');
    }
    if (!scrollElement) {
      Object.assign(this.element.style, { height: '100%', overflow: 'auto' });
      this.element.addEventListener('keydown', (event) => this.followKey(event));
    }
    this.pane = new ScrollPane(scrollElement ?? this.element);
    this.endScrolling = this.pane.onScroll(() => this.followScrolling());
    return this.pane;
  }

  getID = () => this.element.id;
  getElement = () => this.element;
  getScrollPane = () => this.initializeScrollBar();
  getPageViews = () => this.pageViews;
  getPageView = (index: number): PDFPageView | undefined => this.pageViews[index];
  getVisiblePageViews = () => listRange(this.range).flatMap((index) => this.pageViews[index] ?? []);
  getCurPageIndex = () => this.range.current;
  getScale = () => this.layout.scale;
  getRotate = () => this.layout.rotation;
  isFitWidth = () => this.layout.isFitWidth;
  getFitWidthScale = () => this.layout.getFitWidthScale(this.getScrollPane().getViewRect().width);
  getCurZoomList = () =>
    this.layout.getZoomList(this.app.getOptions().zoomList, this.getScrollPane().getViewRect().width);

  /** The largest width and height among the pages, in points and as they are turned. */
  getLargestPage(): { width: number; height: number } {
    const width = Math.max(...this.pageViews.map((view) => view.getPDFPageWidth()));
    const height = Math.max(...this.pageViews.map((view) => view.getPDFPageHeight()));
    return isSideways(this.layout.rotation) ? { width: height, height: width } : { width, height };
  }

  /** A view that is scrolled by the host is as large as its pages. */
  getDimension(): { width: number; height: number } {
    return this.isLent() ? this.element.getBoundingClientRect() : this.dimension;
  }

  /** The room in which pages are centred. */
  getRoom(): number {
    return this.isLent() ? 0 : this.getScrollPane().getViewRect().width;
  }

  /** The view's place in the window: in a spread, its half. */
  getDocViewClientRect(): PDFRect {
    if (!this.element.isConnected) return NO_RECT;
    const { left, top } = this.element.getBoundingClientRect();
    const frame = findFrameOfElement(this.getID()) ?? FRAMES[0];
    const { width } = (window[frame.name]?.getDocView() ?? this).getDimension();
    const height = document.querySelector(`.${frame.container}`)?.clientHeight ?? 0;
    return normalizeRect({ left, top, right: left + width, bottom: top + height });
  }

  zoomIn(): void {
    this.zoomByStep(1);
  }

  zoomOut(): void {
    this.zoomByStep(-1);
  }

  fitWidth(): void {
    this.onZoom(this.getFitWidthScale());
    this.layout.isFitWidth = true;
  }

  /** Zooms around the middle of what is in sight. */
  onZoom(scale: number, notify: unknown = true): void {
    const { left, top, width, height } = this.getScrollPane().getViewRect();
    this.zoomAround(scale, { x: left + width / 2, y: top + height / 2 }, this.range.current, notify);
  }

  /** Zooms and keeps a point of the page under the same place of the window. */
  onZoomByPos(scale: number, x: number, y: number, pageIndex: number): void {
    this.zoomAround(scale, { x, y }, pageIndex, true);
  }

  onRotate(angle: number, notify: unknown = true): void {
    const oldRotate = this.layout.rotation;
    if (angle === oldRotate) return;
    this.layout.rotation = angle;
    this.layOutAnew(() => this.bringIntoView());
    if (notify === true) this.tellAll('DOCVIEW_ROTATE_CHANGED', { oldRotate, newRotate: angle });
  }

  onSize(width: number, height: number, left: number, top: number): void {
    this.app.fire('DOCVIEW_BEFORE_SIZE', {});
    this.dimension = { width, height };
    const size = { boxSizing: 'border-box', width: `${width}px`, height: `${height}px` };
    if (!this.isLent()) Object.assign(this.element.style, size);
    Object.assign(this.element.style, { marginLeft: `${left}px`, marginTop: `${top}px` });
    if (this.layout.isFitWidth) this.fitWidth();
    this.layOutAnew(() => this.bringIntoView());
  }

  gotoPage(pageIndex: number, x?: number, y = 0): boolean {
    const pageView = this.pageViews[pageIndex];
    if (!this.pane || !pageView) return false;
    const before = this.range;
    this.range = { first: pageIndex, current: pageIndex, last: pageIndex };
    this.boxes.create(pageIndex);
    this.arrange();
    this.pane.scrollToElement(pageView.getPlace(), { x, y });
    void this.show(before);
    return true;
  }

  movePage(dx: number, dy: number): void {
    this.pane?.scrollBy(dx, dy);
  }

  setLayoutMode(mode: LayoutMode): void {
    if (mode === LayoutMode.CONTINUOUS_FACING) throw new Error('Unsupported layout mode.');
    this.layout.mode = mode;
    this.layOutAnew(() => this.bringIntoView());
  }

  getPageViewByPosition(x: number, y: number): PDFPageView | undefined {
    return this.getVisiblePageViews().find((pageView) => {
      const { left, top, right, bottom } = pageView.getContainer().getBoundingClientRect();
      return x >= left && x <= right && y >= top && y <= bottom;
    });
  }

  /** How far the box of a turned page moves along its own width to stand in its place. */
  getPageViewTranslateX(pageIndex: number): number {
    return (this.pageViews[pageIndex]?.getPageViewTranslateX() ?? 0) / 2;
  }

  notifyPageVisibleStatus(before: VisibleRange | undefined, after: VisibleRange): void {
    const pages = listRange(after);
    const hidden = listRange(before).filter((index) => !pages.includes(index));
    for (const index of hidden) this.pageViews[index]?.getPlace().classList.add(INVISIBLE);
    for (const index of pages) this.pageViews[index]?.getPlace().classList.remove(INVISIBLE);
    if (hidden.length > 0) this.app.fire('PAGE_INVISIBLE', { pages: hidden });
    if (pages.length === 0) return;
    const { width, height } = this.getDimension();
    const { left, top } = this.element.getBoundingClientRect();
    const offset = { left, top };
    this.app.fire('PAGE_VISIBLE', {
      pages,
      contentPanelWidth: width,
      contentPaneHeight: height,
      contentPanelOffset: offset,
    });
  }

  private isLent(): boolean {
    return this.app.getOptions().scrollElement !== undefined;
  }

  private zoomByStep(direction: 1 | -1): void {
    const list = this.getCurZoomList();
    const current = list.indexOf(this.layout.isFitWidth ? ZOOM_FIT_WIDTH : this.layout.scale);
    // A step as wide as the view is no step away from its width.
    const isSame = this.layout.isFitWidth && list[current + direction] === this.layout.scale;
    const next = current < 0 ? undefined : list[current + direction * (isSame ? 2 : 1)];
    if (next === undefined) return;
    if (next === ZOOM_FIT_WIDTH || next === this.getFitWidthScale()) this.fitWidth();
    else this.onZoom(next);
  }

  private zoomAround(scale: number, { x, y }: PDFPoint, pageIndex: number, notify: unknown): void {
    const place = this.pageViews[pageIndex]?.getPlace();
    const oldScale = this.layout.scale;
    this.layout.isFitWidth = false;
    if (!place || scale === oldScale) return;
    const before = place.getBoundingClientRect();
    const ratio = scale / oldScale;
    this.layout.scale = scale;
    this.layOutAnew(() => {
      const { left, top } = place.getBoundingClientRect();
      this.movePage(left - x + (x - before.left) * ratio, top - y + (y - before.top) * ratio);
    });
    if (notify === true) this.tellAll('DOCVIEW_ZOOM_CHANGED', { oldScale, newScale: scale });
  }

  private followScrolling(): void {
    const before = this.range;
    const place = this.pageViews[before.current]?.getPlace();
    const top = place?.getBoundingClientRect().top ?? 0;
    this.boxes.createNeighbours(before);
    this.boxes.resize(before);
    // The page that is being read stays where it is, whatever has grown above it.
    this.movePage(0, (place?.getBoundingClientRect().top ?? 0) - top);
    this.range = this.findRange();
    clearTimeout(this.renderTimer);
    this.renderTimer = setTimeout(() => void this.render(), RENDER_DELAY);
    this.notifyPageVisibleStatus(before, this.range);
    this.app.fire('DOCVIEW_SCROLL', {});
  }

  private followKey(event: KeyboardEvent): void {
    const last = this.pageViews.length - 1;
    const goTo: Record<string, () => boolean> = {
      PageUp: () => this.gotoPage(this.range.current - 1),
      PageDown: () => this.gotoPage(this.range.current + 1),
      End: () => this.gotoPage(last, 0, 0),
      Home: () => this.gotoPage(0, 0, 0),
    };
    if (goTo[event.key]?.()) event.preventDefault();
  }

  /** Sizes the pages of all views that share the layout before this one is moved to its place. */
  private layOutAnew(move: () => void): void {
    const views = [...this.layout.views];
    for (const view of views) {
      view.boxes.expire();
      view.arrange();
    }
    move();
    for (const view of views) void view.show(view.range);
  }

  private arrange(): void {
    const isSingle = this.layout.mode === LayoutMode.SINGLE_PAGE;
    for (const pageView of this.pageViews) {
      pageView.getPlace().hidden = isSingle && pageView.getPageIndex() !== this.range.current;
    }
    this.element.style.rowGap = `${this.layout.getPageGap()}px`;
    this.boxes.resize(this.range);
  }

  private async show(before: VisibleRange | undefined): Promise<void> {
    this.range = this.findRange();
    this.notifyPageVisibleStatus(before, this.range);
    await this.render();
  }

  private findRange(): VisibleRange {
    return findVisibleRange(this.pageViews, this.getScrollPane().getViewRect()) ?? this.range;
  }

  private async render(): Promise<void> {
    const view = this.getScrollPane().getViewRect();
    const waiting = this.getVisiblePageViews().filter(
      (pageView) => !pageView.isPageLoaded() && !pageView.isPageLoadError(),
    );
    for (const pageView of waiting) pageView.placeLoader(view);
    await Promise.all(waiting.map((pageView) => this.app.getPageRenderer().render(pageView)));
  }

  private bringIntoView(): void {
    const place = this.pageViews[this.range.current]?.getPlace();
    if (place) this.getScrollPane().reveal(place);
  }

  private tellAll<Name extends keyof ReaderEvents>(name: Name, data: ReaderEvents[Name]): void {
    for (const view of this.layout.views) view.app.fire(name, data);
  }
}
