import { findFrame } from '../kit/frames.ts';
import { normalizeRect, type PDFRect } from '../kit/geometry.ts';
import type { ContextMenuItem, Plugin, ToolHandler } from '../kit/plugins.ts';
import {
  Config,
  type LayoutMode,
  PERMISSIONS,
  ReaderEngineType,
  ROTATE_LEFT,
  ROTATE_RIGHT,
  SearchDirection,
  ZOOM_FIT_WIDTH,
  ZOOM_IN,
  ZOOM_OUT,
} from './config.table.ts';
import { printPicture, saveFile, writeFdf } from './documentExport.ts';
import { FIND_TOOL_PLUGIN, type FindToolPlugin } from './FindToolPlugin.ts';
import { MENU_PLUGIN, type MenuPlugin } from './MenuPlugin.ts';
import { ReaderApp, type ReaderEvents } from './ReaderApp.ts';
import { type MergedOptions, mergeOptions, type ViewerOptions } from './viewerOptions.ts';

export interface PluginRow {
  /** Its switch in the configuration. */
  load?: keyof typeof Config.Plugins.load;
  /** The permission that it needs. */
  flag?: keyof typeof Config.Plugins.flag;
  create: (app: ReaderApp, viewer: Viewer) => Plugin;
}

const SMALLEST_ZOOM = 0.1;
const LARGEST_ZOOM = 2;

/** Shows the page of one folder in a container; the host opens the next page in the same viewer. */
export class Viewer {
  private readonly plugins: readonly PluginRow[];
  private app: ReaderApp | undefined;
  private hasPlugins = false;
  private fileUrl: string | null = null;

  constructor(containerId: string, options: ViewerOptions, plugins: readonly PluginRow[]) {
    this.plugins = plugins;
    try {
      const container = document.getElementById(containerId);
      if (!container) throw new Error(`There is no element "${containerId}".`);
      this.app = new ReaderApp(container, prepareOptions(options));
    } catch (error) {
      console.error('A viewer can’t be made:', error);
    }
  }

  /** Shows the document of the folder. */
  async load(): Promise<void> {
    const { app } = this;
    if (!app) return;
    app.pluginPermission = PERMISSIONS.plugin;
    app.isReadOnly = PERMISSIONS.readOnly;
    app.isPrintDisabled = PERMISSIONS.disablePrint;
    app.isDownloadDisabled = PERMISSIONS.disableDownload;
    try {
      this.registerPlugins(app);
      await app.init();
    } catch (error) {
      console.error('A page can’t be opened:', error);
    }
  }

  /** Shows another folder in the place of this one. */
  async openFile(url: string): Promise<null | void> {
    const { app } = this;
    if (!app) return null;
    try {
      app.reopen(prepareOptions({ ...app.getOptions(), url }));
    } catch (error) {
      console.error('A page can’t be opened:', error);
      return null;
    }
    return this.load();
  }

  /** Leaves the container empty until another folder is opened. */
  closeFile(): void {
    this.app?.clear();
  }

  /** The container is leaving the reader's page. */
  close(): void {
    this.app?.close();
    this.app = undefined;
  }

  /**
   * Points out rectangles in PDF user space until the next click, in the frame with this number, whichever
   * viewer is asked.
   */
  customHighlightText(pageIndex: number, rects: readonly PDFRect[], frameNumber: number | string): boolean {
    return window[findFrame(frameNumber).name]?.highlightText(pageIndex, rects) ?? false;
  }

  highlightText(pageIndex: number, rects: readonly PDFRect[]): boolean {
    const page = this.app?.getDocument()?.getPage(pageIndex);
    if (!page) return false;
    const mapped = rects.map((rect) => normalizeRect(page.transRectWithPageMatrix(rect)));
    return this.getFindTool()?.highlight(pageIndex, mapped) ?? false;
  }

  zoomTo = (zoom: number | string): void => {
    const docView = this.getDocView();
    if (zoom === ZOOM_IN) docView?.zoomIn();
    else if (zoom === ZOOM_OUT) docView?.zoomOut();
    else if (zoom === ZOOM_FIT_WIDTH) docView?.fitWidth();
    else if (Number(zoom)) docView?.onZoom(Math.min(Math.max(Number(zoom), SMALLEST_ZOOM), LARGEST_ZOOM));
  };

  rotate(direction: string): void {
    const quarter = { [ROTATE_LEFT]: 270, [ROTATE_RIGHT]: 90 }[direction];
    const docView = this.getDocView();
    if (docView && quarter) docView.onRotate((docView.getRotate() + quarter) % 360);
  }

  gotoPage(index: number, x?: number, y?: number): boolean {
    return this.getDocView()?.gotoPage(index, x, y) ?? false;
  }

  /** Beyond the document's own pages it is the host that turns on. */
  gotoPrevPage(): void {
    if (!this.gotoPage(this.getCurPageIndex() - 1)) this.fire('DOCVIEW_LEFT', { isForward: false });
  }

  gotoNextPage(): void {
    if (!this.gotoPage(this.getCurPageIndex() + 1)) this.fire('DOCVIEW_LEFT', { isForward: true });
  }

  gotoPageByDestination({ p, x, y }: { p: number; x?: number; y?: number }): boolean {
    return this.gotoPage(p, x, y);
  }

  /** What the view is called for those who hear it. */
  setTitle(title: string): void {
    const element = this.getDocView()?.getElement();
    if (element) element.ariaLabel = title;
  }

  getZoomLevels = () => this.getDocView()?.getCurZoomList() ?? null;
  getCurZoomLevel = () => this.getDocView()?.getScale() ?? 0;
  isFitWidth = () => this.getDocView()?.isFitWidth() ?? null;
  getPageCount = () => this.app?.getDocument()?.getPageCount() ?? 0;
  getCurPageIndex = () => this.getDocView()?.getCurPageIndex() ?? 0;
  scrollBy = (dx: number, dy: number) => this.getDocView()?.movePage(dx, dy);
  /** Without a mark, which is for those who come by Tab. */
  focus = () => this.getDocView()?.getElement().focus({ preventScroll: true, focusVisible: false });
  updateLayout = (width: number, height: number) => this.getDocView()?.onSize(width, height, 0, 0);
  setLayoutShowMode = (mode: LayoutMode) => this.getDocView()?.setLayoutMode(mode);

  on<Name extends keyof ReaderEvents>(name: Name, handler: (data: ReaderEvents[Name]) => void): this {
    this.app?.on(name, handler);
    return this;
  }

  off<Name extends keyof ReaderEvents>(name: Name, handler: (data: ReaderEvents[Name]) => void): this {
    this.app?.off(name, handler);
    return this;
  }

  fire<Name extends keyof ReaderEvents>(name: Name, data: ReaderEvents[Name]): void {
    this.app?.fire(name, data);
  }

  getApp = () => this.app;
  getDocView = () => this.app?.getDocView();
  getOptions = () => this.app?.getOptions() ?? 0;
  /** The same for all pages that the viewer shows, since the host stores values under it. */
  getFileID = () => `${this.app?.getID()}_file`;
  getFileName = () => this.app?.getOptions().fileName ?? '';
  getUserName = () => this.app?.getOptions().userName ?? '';
  /** The host keeps the book's bookmarks; a page has none, and no forms. */
  getBookmark = () => null;
  hasForm = () => false;
  isDocLoaded = () => this.app?.getDocument() !== undefined;
  getFileUrl = () => this.fileUrl;
  setFileUrl = (url: string) => void (this.fileUrl = url);

  searchText(text: string, direction: number): boolean {
    if (direction !== SearchDirection.Up && direction !== SearchDirection.Down) {
      console.warn('Invalid direction parameter for searching text.');
      return false;
    }
    const findTool = this.getFindTool();
    if (!findTool) console.warn('Find tool is not enabled.');
    return findTool?.searchText(text, direction) ?? false;
  }

  /** Answers nothing; the hits come with the event "SEARCH_COMPLETE". */
  searchAllText(text: string, count: number, flags: number, pageIndex: number): null | void {
    if (!text || !count || !(pageIndex <= this.getPageCount())) return null;
    return this.getFindTool()?.searchAllText(text, count, flags, pageIndex);
  }

  /** Nothing unless the host's options allow it. */
  print(): void {
    if (!this.app?.getOptions().disablePrint && !this.app?.isPrintDisabled) this.withPicture(printPicture);
  }

  /** Saves the page as it is shown. */
  exportDocument(name: string): void {
    if (!this.app?.isDownloadDisabled) this.withPicture((address) => saveFile(address, name));
  }

  /** Saves what the user has marked on the page. */
  exportToFDF(): void {
    if (!this.isDocLoaded()) return;
    const marks = this.app?.getOptions().findMarks?.() ?? [];
    const content = new Blob([writeFdf(this.getCurPageIndex(), marks)], { type: 'application/vnd.fdf' });
    const address = URL.createObjectURL(content);
    saveFile(address, `${this.getFileName() || 'notes'}.fdf`);
    URL.revokeObjectURL(address);
  }

  /** Opens the publisher's file of the page, where its folder has one. */
  downloadPDF(): void {
    if (this.app) window.open(`${this.app.getOptions().url}pdf`);
  }

  /** Marks are stored as they are made: none ever waits. */
  saveAnnots(callback?: () => void): void {
    callback?.();
  }

  getThumbnail(pageIndex: number, callback: (address: string) => void): void {
    this.app?.getPageRenderer().getThumbnail(pageIndex).then(callback, console.warn);
  }

  setCurrentToolByName = (name: string) => this.app?.setCurToolHandler(this.app.getToolHandlerByName(name));
  getCurToolHandler = () => this.app?.getCurToolHandler();
  getToolHandlerByName = (name: string) => this.app?.getToolHandlerByName(name);
  setCurToolHandler = (handler: ToolHandler) => this.app?.setCurToolHandler(handler);
  getPluginByName = (name: string) => this.app?.getPluginByName(name);
  registerMousePtHandler = (handler: ToolHandler) => this.app?.registerMousePtHandler(handler);
  registerMainFrmEventHandler = (name: string, handler: (event: Event) => void) =>
    this.app?.registerMainFrmEventHandler(name, handler);
  registerPlugin = (plugin: Plugin) => this.app?.registerPlugin(plugin);
  addContextMenu = (item: ContextMenuItem) =>
    (this.app?.getPluginByName(MENU_PLUGIN) as MenuPlugin | undefined)?.addContextMenu(item);

  private withPicture(use: (address: string) => void): void {
    this.getThumbnail(this.getCurPageIndex(), use);
  }

  private getFindTool(): FindToolPlugin | undefined {
    return this.app?.getPluginByName(FIND_TOOL_PLUGIN) as FindToolPlugin | undefined;
  }

  private registerPlugins(app: ReaderApp): void {
    if (this.hasPlugins) return;
    this.hasPlugins = true;
    for (const { load, flag, create } of this.plugins) {
      const isWanted = !load || Config.Plugins.load[load];
      const isAllowed = !flag || (app.pluginPermission & Config.Plugins.flag[flag]) !== 0;
      if (isWanted && isAllowed) app.registerPlugin(create(app, this));
    }
  }
}

function prepareOptions(options: ViewerOptions): MergedOptions {
  const merged = mergeOptions(options);
  if (merged.readerType === ReaderEngineType.HTML5) throw new Error('Unsupported engine.');
  if (merged.readerType !== ReaderEngineType.IMAGE) throw new Error('Invalid type of reader.');
  return merged;
}
