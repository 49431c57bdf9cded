import type { PDFPoint, PDFRect } from '../kit/geometry.ts';
import type { PDFPage } from '../kit/PDFPage.ts';
import { Config, PIXELS_PER_POINT } from './config.table.ts';
import * as conversions from './pageConversions.ts';
import type { PDFDocView } from './PDFDocView.ts';

export const HIDDEN = 'fwr-hidden';

/** Windows that are no wider have a fixed margin in place of a centred page. */
const NARROW_WINDOW = 800;
const NARROW_MARGIN = 10;

/** Size of the sign that a page is on its way, in pixels. */
const LOADER_SIZE = 24;

/** A page as it is shown: its box, and the way between points of the page and pixels of the box. */
export class PDFPageView {
  private readonly docView: PDFDocView;
  private readonly page: PDFPage;
  private scale: number;
  private viewWidth: number;
  private viewHeight: number;
  private readonly flags = {
    contentCreated: false,
    pageLoaded: false,
    pageLoadError: false,
    dimensionUpdated: false,
    annotLoad: false,
  };
  /** As large as the page is seen, whichever way it is turned. */
  private readonly place = document.createElement('div');
  /** Turns with the view, and everything that is drawn on the page with it. */
  private readonly container = document.createElement('div');
  private readonly wrap = document.createElement('div');
  private readonly loader = document.createElement('div');
  private background = document.createElement('img');

  constructor(docView: PDFDocView, page: PDFPage | undefined) {
    if (!page) throw new Error('PDF page can not be null to create page view!');
    this.docView = docView;
    this.page = page;
    this.scale = docView.getScale();
    this.viewWidth = page.getPageWidth() * PIXELS_PER_POINT;
    this.viewHeight = page.getPageHeight() * PIXELS_PER_POINT;
  }

  getPDFPage = () => this.page;
  getPDFPageWidth = () => this.page.getPageWidth();
  getPDFPageHeight = () => this.page.getPageHeight();
  getPageIndex = () => this.page.getPageIndex();
  getDocView = () => this.docView;
  getScale = () => this.scale;
  getPageViewWidth = () => this.viewWidth;
  getPageViewHeight = () => this.viewHeight;
  getPageViewContainerID = () => `${this.docView.getID()}_PageContainer_${this.getPageIndex()}`;
  getPageBackgroundID = () => `${this.docView.getID()}_PageBackground_${this.getPageIndex()}`;
  getPageWrapID = () => `${this.docView.getID()}_PageWrap_${this.getPageIndex()}`;
  getPageLoaderID = () => `${this.docView.getID()}_PageLoader_${this.getPageIndex()}`;
  getPlace = () => this.place;
  getContainer = () => this.container;

  setScale(scale: number): void {
    this.scale = scale;
  }

  setPageViewWidth(width: number): void {
    if (!Number.isNaN(Number(width))) this.viewWidth = Number(width);
  }

  setPageViewHeight(height: number): void {
    if (!Number.isNaN(Number(height))) this.viewHeight = Number(height);
  }

  isContentCreated = () => this.flags.contentCreated;
  isPageLoaded = () => this.flags.pageLoaded;
  isPageLoadError = () => this.flags.pageLoadError;
  isDimensionUpdated = () => this.flags.dimensionUpdated;
  /** Whether links and marks belong on the page. */
  isLoadAnnot = () => this.flags.annotLoad;

  setPageLoaded(isLoaded: boolean): void {
    this.flags.pageLoaded = isLoaded;
  }

  setPageLoadError(isFailed: boolean): void {
    this.flags.pageLoadError = isFailed;
  }

  setDimensionUpdated(isUpdated: boolean): void {
    this.flags.dimensionUpdated = isUpdated;
  }

  setAnnotLoad(isLoaded: boolean): void {
    this.flags.annotLoad = isLoaded;
  }

  /** Makes the page's box, which is still empty. */
  createContent(): HTMLElement {
    const { place, container, wrap, loader, background } = this;
    container.id = this.getPageViewContainerID();
    background.id = this.getPageBackgroundID();
    wrap.id = this.getPageWrapID();
    loader.id = this.getPageLoaderID();
    place.className = 'fwr-page';
    container.className = 'fwr-page-container';
    wrap.className = 'fwr-page-wrap';
    loader.className = 'fwr-page-loader';
    background.classList.add(HIDDEN);
    container.append(background, wrap, loader);
    place.append(container);
    this.flags.contentCreated = true;
    return place;
  }

  /** Sizes and places the page's box. */
  updateDimension(): void {
    this.scale = this.docView.getScale();
    const rotation = this.docView.getRotate();
    const factor = this.scale * PIXELS_PER_POINT;
    const width = this.getPDFPageWidth() * factor;
    const height = this.getPDFPageHeight() * factor;
    const isTurned = conversions.isSideways(rotation);
    this.viewWidth = isTurned ? height : width;
    this.viewHeight = isTurned ? width : height;

    const room = this.docView.getRoom();
    const rest = Math.floor(Math.max((room - this.viewWidth) / 2, 0));
    // Pages that the host places have no room of their own, and those of a spread touch each other.
    const margin = room > 0 && window.innerWidth <= NARROW_WINDOW ? NARROW_MARGIN : rest;
    const right = isTurned ? this.docView.getPageViewTranslateX(this.getPageIndex()) : 0;
    const down = isTurned ? ((width - this.viewWidth) / 2) * (rotation === 90 ? 1 : -1) : 0;
    Object.assign(this.container.style, {
      transform: [
        rotation && `rotate(${rotation}deg)`,
        right && `translateX(${right}px)`,
        down && `translateY(${down}px)`,
      ]
        .filter(Boolean)
        .join(' '),
      width: `${width}px`,
      height: `${height}px`,
      marginLeft: `${margin}px`,
    });
    Object.assign(this.place.style, {
      width: `${this.viewWidth + 2 * margin}px`,
      height: `${this.viewHeight}px`,
    });
    this.flags.dimensionUpdated = true;
  }

  /** How far pages below have to move when this one is turned. */
  getPageViewTranslateX(): number {
    const factor = this.docView.getScale() * PIXELS_PER_POINT;
    const difference = (this.getPDFPageWidth() - this.getPDFPageHeight()) * factor;
    const rotation = this.docView.getRotate();
    if (!conversions.isSideways(rotation)) return 0;
    return rotation === 90 ? difference : -difference;
  }

  setBackground(picture: HTMLImageElement): void {
    picture.id = this.getPageBackgroundID();
    picture.className = 'fwr-page-background';
    picture.removeAttribute('style');
    this.background.replaceWith(picture);
    this.background = picture;
  }

  /** What the picture says. */
  setAlternative(text: string): void {
    this.background.alt = text;
  }

  show(): void {
    this.wrap.classList.add(HIDDEN);
    this.loader.classList.add(HIDDEN);
    this.background.classList.remove(HIDDEN);
  }

  /** Puts a picture in the place of the page, shrunk where the page is smaller. */
  showErrorPage(address: string): void {
    const { errPageImgWidth, errPageImgHeight } = Config.defaults;
    const shrinking = Math.max(errPageImgWidth / this.viewWidth, errPageImgHeight / this.viewHeight, 1);
    const width = errPageImgWidth / shrinking;
    const height = errPageImgHeight / shrinking;
    const box = document.createElement('div');
    Object.assign(box.style, {
      position: 'absolute',
      width: `${width}px`,
      height: `${height}px`,
      marginLeft: `${(this.viewWidth - width) / 2}px`,
      marginTop: `${(this.viewHeight - height) / 2}px`,
    });
    const picture = document.createElement('img');
    Object.assign(picture, { src: address, alt: '' });
    Object.assign(picture.style, { width: '100%', height: '100%' });
    box.append(picture);
    this.wrap.replaceChildren(box);
    this.wrap.classList.remove(HIDDEN);
    this.loader.classList.add(HIDDEN);
    this.background.classList.add(HIDDEN);
  }

  /** Centres the sign of a page that is on its way in what is seen of the page. */
  placeLoader(view: DOMRect): void {
    const box = this.place.getBoundingClientRect();
    const hidden = {
      left: Math.max(0, view.left - box.left),
      right: Math.max(0, box.right - view.right),
      above: Math.max(0, view.top - box.top),
      below: Math.max(0, box.bottom - view.bottom),
    };
    if (box.height - hidden.above - hidden.below < LOADER_SIZE) Object.assign(hidden, { above: 0, below: 0 });
    const half = LOADER_SIZE / 2;
    this.loader.style.marginLeft = `${-half - (hidden.right - hidden.left) / 2}px`;
    this.loader.style.marginTop = `${-half - (hidden.below - hidden.above) / 2}px`;
  }

  /** From the element that the box is placed in. */
  getPageViewDivOffset(): { left: number; top: number } {
    return { left: this.container.offsetLeft, top: this.container.offsetTop };
  }

  getPageViewRect(): PDFRect {
    const { left, top } = this.getPageViewDivOffset();
    return { left, top, right: left + this.viewWidth, bottom: top + this.viewHeight };
  }

  getPageViewOffsetpt(x: number, y: number): PDFPoint {
    const { left, top } = this.getPageViewDivOffset();
    return { x: x - left, y: y - top };
  }

  pdfRectToDevice = (rect: PDFRect, isScaled: boolean) =>
    conversions.pdfRectToDevice(this.measure(), rect, isScaled);
  deviceRectToPDF = (rect: PDFRect, isScaled: boolean, rotation?: number) =>
    conversions.deviceRectToPDF(this.measure(), rect, isScaled, rotation);
  devicePtToPDF = (point: PDFPoint) => conversions.devicePtToPDF(this.measure(), point);
  pdfPtToDevice = (point: PDFPoint) => conversions.pdfPtToDevice(this.measure(), point);
  deviceRectToPageRotate = (rect: PDFRect, angle: number) =>
    conversions.deviceRectToPageRotate(this.measure(), rect, angle);
  devicePtToPageRotate = (point: PDFPoint, angle: number) =>
    conversions.devicePtToPageRotate(this.measure(), point, angle);
  PageRotateToScreen = (rect: PDFRect, angle: number) =>
    conversions.PageRotateToScreen(this.measure(), rect, angle);
  deviceRectToPDFRect = (rect: PDFRect, isScaled: boolean) =>
    conversions.deviceRectToPDFRect(this.measure(), rect, isScaled);
  pdfRectToDeviceRect = (rect: PDFRect, isScaled: boolean) =>
    conversions.pdfRectToDeviceRect(this.measure(), rect, isScaled);
  pdfPointToDevice = (point: PDFPoint) => conversions.pdfPointToDevice(this.measure(), point);
  pointToPDF = (point: PDFPoint) => conversions.pointToPDF(this.measure(), point);

  private measure(): conversions.PageMetrics {
    return {
      pixels: PIXELS_PER_POINT,
      scale: this.scale,
      width: this.getPDFPageWidth(),
      height: this.getPDFPageHeight(),
      viewWidth: this.viewWidth,
      viewHeight: this.viewHeight,
      rotation: this.docView.getRotate(),
      pageRotation: this.page.getPageRotate() * 90,
    };
  }
}
