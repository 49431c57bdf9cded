import type { PDFRect } from './kit/geometry.ts';
import type { PDFTextPage } from './kit/text/PDFTextPage.ts';
import { PLUGINS } from './plugins.table.ts';
import type { TextSelectRange } from './selection/CReader_TextPageSelect.ts';
import {
  Config,
  ReaderEngineType,
  ROTATE_LEFT,
  ROTATE_RIGHT,
  SearchDirection,
  ZOOM_FIT_WIDTH,
  ZOOM_IN,
  ZOOM_OUT,
} from './spread/config.table.ts';
import { Viewer } from './spread/Viewer.ts';
import type { ViewerOptions } from './spread/viewerOptions.ts';

export const WebPDF = {
  Config,
  ReaderEngineType,
  SearchDirection,
  ZOOM_IN,
  ZOOM_OUT,
  ZOOM_FIT_WIDTH,
  ROTATE_LEFT,
  ROTATE_RIGHT,
  Viewer,
  /** The viewer that was made last. */
  ViewerInstance: undefined as Viewer | undefined,
  /** Makes a viewer in the element with this id; `load` shows its page. */
  createViewer(containerId: string, options: ViewerOptions): Viewer {
    window.WebPDF = WebPDF;
    window.c ??= [];
    WebPDF.ViewerInstance = new Viewer(containerId, options, PLUGINS);
    return WebPDF.ViewerInstance;
  },
};

declare global {
  /** What the viewers share with each other and with everything else in the reader's page. */
  interface Window {
    WebPDF?: typeof WebPDF;
    /** The viewer of the first or only page, and that of the second page of a spread. */
    frame1?: Viewer;
    frame2?: Viewer;
    frame1_bookIdReference?: string;
    /** What is selected, in whichever viewer. */
    c?: TextSelectRange[];
    /** The selection as it was drawn last, in the page's space. */
    pdfRect?: PDFRect[];
    /** The text page that was read last. */
    textObject?: PDFTextPage;
  }
}
