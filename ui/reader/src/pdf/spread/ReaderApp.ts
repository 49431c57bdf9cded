import { NamedEvents } from '../kit/namedEvents.ts';
import type { PageFolder } from '../kit/PageFolder.ts';
import { PageRenderer } from '../kit/PageRenderer.ts';
import { PDFDocument } from '../kit/PDFDocument.ts';
import type { ContextMenu, Plugin, ToolHandler } from '../kit/plugins.ts';
import { TextManager } from '../kit/text/textManager.ts';
import type { AnnotationChoice, PageMark } from './pageAnnotations.ts';
import { PDFDocView } from './PDFDocView.ts';
import type { PDFPageView } from './PDFPageView.ts';
import type { MergedOptions } from './viewerOptions.ts';
import { ViewLayout } from './ViewLayout.ts';

/** What a viewer tells, by the names under which `on` of the viewer takes handlers. */
export interface ReaderEvents {
  PAGE_VISIBLE: {
    pages: number[];
    contentPanelWidth: number;
    contentPaneHeight: number;
    contentPanelOffset: { left: number; top: number };
  };
  PAGE_INVISIBLE: { pages: number[] };
  /** The page's picture is there, or known to be missing. */
  PAGE_SHOW_COMPLETE: { pageView: PDFPageView };
  DOCVIEW_SCROLL: object;
  DOCVIEW_BEFORE_SIZE: object;
  DOCVIEW_ZOOM_CHANGED: { oldScale: number; newScale: number };
  DOCVIEW_ROTATE_CHANGED: { oldRotate: number; newRotate: number };
  /** Someone wants the page before the first or after the last. */
  DOCVIEW_LEFT: { isForward: boolean };
  CONTEXT_MENU: { event: MouseEvent; menu: ContextMenu };
  PROPERTIES_WANTED: object;
  /** A selection has been finished or cleared. */
  SELECTION_CHANGED: object;
  MARK_WANTED: { kind: PageMark['kind'] };
  ANNOT_CHOSEN: AnnotationChoice;
  SEARCH_COMPLETE: { text: string; results: { pageIndex: number; start: number; count: number }[] };
}

/** Where the parts of the open document come from. */
interface PageSource {
  folder: PageFolder;
  textManager: TextManager;
  renderer: PageRenderer<PDFPageView>;
}

/** What stands behind a viewer: the open document, its view, and the tools and plugins that work on them. */
export class ReaderApp extends NamedEvents<ReaderEvents> {
  isReadOnly = false;
  isPrintDisabled = false;
  isDownloadDisabled = false;
  /** Bits of `flag` in the plugins' configuration. */
  pluginPermission = 0;
  private readonly mainFrame: HTMLElement;
  private readonly plugins = new Map<string, Plugin>();
  private readonly toolHandlers = new Map<string, ToolHandler>();
  /** Who else is told what the mouse does, whichever tool is in use. */
  private readonly mouseHandlers: ToolHandler[] = [];
  private readonly ownLayout = new ViewLayout();
  private options: MergedOptions;
  private tool: ToolHandler | undefined;
  private source: PageSource;
  private pages: PDFDocument | undefined;
  private docView: PDFDocView | undefined;
  private readonly life = new AbortController();

  constructor(mainFrame: HTMLElement, options: MergedOptions) {
    super();
    this.mainFrame = mainFrame;
    this.options = options;
    this.source = this.findSource();
    if (typeof options.defaultZoom === 'number') this.ownLayout.scale = options.defaultZoom;
    this.forwardMouse();
  }

  getID = () => this.mainFrame.id;
  getMainFrame = () => this.mainFrame;
  getOptions = () => this.options;
  getLayout = () => this.options.layout ?? this.ownLayout;
  getDocument = () => this.pages;
  getDocView = () => this.docView;
  getFolder = () => this.source.folder;
  getTextManager = () => this.source.textManager;
  getPageRenderer = () => this.source.renderer;

  /** Reads the document and shows it. */
  async init(): Promise<void> {
    const { source } = this;
    const record = await source.folder.readDocument();
    if (source !== this.source) return;
    this.pages = new PDFDocument(record);
    this.docView = new PDFDocView(this, this.pages);
    await this.docView.init();
  }

  /** Gets ready for another document. */
  reopen(options: MergedOptions): void {
    this.clear();
    this.options = options;
    this.source = this.findSource();
  }

  /** The container is leaving the reader's page. */
  close(): void {
    this.clear();
    for (const plugin of this.plugins.values()) plugin.unload?.();
    this.life.abort();
  }

  registerPlugin(plugin: Plugin): void {
    if (this.plugins.has(plugin.getName())) return;
    this.plugins.set(plugin.getName(), plugin);
    plugin.init?.();
  }

  getPluginByName(name: string): Plugin | undefined {
    return this.plugins.get(name);
  }

  registerToolHandler(handler: ToolHandler): void {
    this.toolHandlers.set(handler.getType(), handler);
  }

  registerMousePtHandler(handler: ToolHandler): void {
    this.mouseHandlers.push(handler);
  }

  registerMainFrmEventHandler(name: string, handler: (event: Event) => void): void {
    this.mainFrame.addEventListener(name, handler, { signal: this.life.signal });
  }

  getToolHandlerByName(name: string): ToolHandler | undefined {
    return this.toolHandlers.get(name);
  }

  getCurToolHandler(): ToolHandler | undefined {
    return this.tool;
  }

  setCurToolHandler(handler: ToolHandler | undefined): void {
    if (handler === this.tool) return;
    this.tool?.onDeactivate?.();
    this.tool = handler;
    handler?.onActivate?.();
  }

  /** Lets go of the shown document, and of everything that still arrives for it. */
  clear(): void {
    for (const plugin of this.plugins.values()) plugin.clear?.();
    this.source.renderer.close();
    this.source.textManager.close();
    this.docView?.close();
    this.docView = undefined;
    this.pages = undefined;
    this.mainFrame.replaceChildren();
  }

  private findSource(): PageSource {
    const folder = this.options.folders.open(this.options.url);
    return {
      folder,
      textManager: new TextManager((pageIndex) => folder.readText(pageIndex)),
      renderer: new PageRenderer<PDFPageView>(folder, (pageView) =>
        this.fire('PAGE_SHOW_COMPLETE', { pageView }),
      ),
    };
  }

  /** A press counts on the pages alone, what follows on it wherever the pointer goes. */
  private forwardMouse(): void {
    const { signal } = this.life;
    const listeners = () => [...this.mouseHandlers, ...(this.tool ? [this.tool] : [])];
    const isOnPages = ({ target }: Event) => this.docView?.getElement().contains(target as Node) === true;
    const press = (event: MouseEvent) => {
      if (event.button !== 0 || !isOnPages(event)) return;
      for (const handler of listeners()) handler.onLButtonDown?.(event);
    };
    const pressTwice = (event: MouseEvent) => {
      if (isOnPages(event)) for (const handler of listeners()) handler.onLButtonDblClk?.(event);
    };
    const move = (event: MouseEvent) => {
      for (const handler of listeners()) handler.onMouseMove?.(event);
    };
    const release = (event: MouseEvent) => {
      if (event.button === 0) for (const handler of listeners()) handler.onLButtonUp?.(event);
    };
    const useKey = (event: KeyboardEvent) => {
      if (!this.tool?.onKeyDown?.(event)) return;
      event.preventDefault();
      event.stopPropagation();
    };
    this.mainFrame.addEventListener('keydown', useKey, { signal });
    this.mainFrame.addEventListener('keyup', (event) => this.tool?.onKeyUp?.(event), { signal });
    this.mainFrame.addEventListener('mousedown', press, { signal });
    this.mainFrame.addEventListener('dblclick', pressTwice, { signal });
    window.addEventListener('mousemove', move, { signal });
    window.addEventListener('mouseup', release, { signal });
  }
}
