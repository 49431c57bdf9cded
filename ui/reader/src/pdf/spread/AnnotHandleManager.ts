import { type Frame, FRAMES } from '../kit/frames.ts';
import { normalizeRect } from '../kit/geometry.ts';
import { type AnnotationChoice, drawAnnotation, type PageAnnotation } from './pageAnnotations.ts';
import type { PDFPageView } from './PDFPageView.ts';
import type { ReaderApp } from './ReaderApp.ts';

const LAYER = '_AnnotsContainer';

/** Keeps the layer of links and marks on the shown page of a viewer. */
export class AnnotHandleManager {
  private app: ReaderApp | undefined;
  /** Counts the requests for a layer: what an earlier one still brings is dropped. */
  private readonly requests = new Map<number, number>();

  constructor(app?: ReaderApp) {
    this.app = app;
  }

  /** A page of the viewer has been shown. */
  onPageShowComplete(pageView: PDFPageView | undefined): boolean {
    return this.replaceLayer(pageView);
  }

  /** Draws anew what lies on the page of the first frame. */
  onPageShowCompletetemp(pageView: PDFPageView | undefined): boolean {
    return this.replaceLayer(pageView, FRAMES[0]);
  }

  /** Replaces the layer of the second frame. */
  onPageShowCompletetemp2(pageView: PDFPageView | undefined): boolean {
    return this.replaceLayer(pageView, FRAMES[1]);
  }

  /** The layer that is there stays until the new one can take its place: there is never a second one. */
  private replaceLayer(pageView: PDFPageView | undefined, frame?: Frame): boolean {
    if (!pageView || pageView.isPageLoadError()) return false;
    this.app ??= frame && window[frame.name]?.getApp();
    const { app } = this;
    if (!app || !pageView.isLoadAnnot()) return true;
    const pageIndex = pageView.getPageIndex();
    const request = (this.requests.get(pageIndex) ?? 0) + 1;
    this.requests.set(pageIndex, request);
    const build = async () => {
      const annotations = await this.load(app, pageView);
      if (request !== this.requests.get(pageIndex) || !pageView.getContainer().isConnected) return;
      const layer = document.createElement('div');
      layer.id = pageView.getPageViewContainerID() + LAYER;
      layer.className = 'fwr-annots';
      const choose = (choice: AnnotationChoice) => app.fire('ANNOT_CHOSEN', choice);
      layer.append(
        ...annotations.map((annotation) => drawAnnotation(pageView.getPDFPage(), annotation, choose)),
      );
      document.getElementById(layer.id)?.remove();
      pageView.getContainer().append(layer);
    };
    build().catch((error: unknown) => console.warn('The links of a page can’t be read:', error));
    return true;
  }

  /** Links are called by the words under them. */
  private async load(app: ReaderApp, pageView: PDFPageView): Promise<PageAnnotation[]> {
    const pageIndex = pageView.getPageIndex();
    const marks = app.getOptions().findMarks?.() ?? [];
    const links = await app.getFolder().readLinks(pageIndex);
    const texts = links.length > 0 ? await app.getTextManager().ajaxGetTextPage(pageIndex) : undefined;
    return [
      ...marks.map((mark) => ({ mark })),
      ...links.map((link) => {
        const [left, top, right, bottom] = link.rect;
        const rect = pageView.getPDFPage().transRectWithPageMatrix({ left, top, right, bottom });
        return { link, text: texts?.getTextInRect(normalizeRect(rect)) ?? '' };
      }),
    ];
  }
}
