/** Pixels of the screen to a point of the page, at full size. */
export const PIXELS_PER_POINT = 96 / 72;

export const ReaderEngineType = { IMAGE: 'IMAGE', HTML5: 'HTML5' } as const;

export const ZOOM_IN = 'zoomIn';
export const ZOOM_OUT = 'zoomOut';
export const ZOOM_FIT_WIDTH = 'fitWidth';

export const ROTATE_LEFT = 'rotateLeft';
export const ROTATE_RIGHT = 'rotateRight';

export const LayoutMode = { CONTINUOUS: 0, CONTINUOUS_FACING: 1, SINGLE_PAGE: 2 } as const;
export type LayoutMode = (typeof LayoutMode)[keyof typeof LayoutMode];

/** The view scrolls its pages itself, or the host does so for several views at once. */
export const NATIVE_SCROLL_BAR = 0;
export const CUSTOM_SCROLL_BAR = 1;

export const SearchDirection = { Up: 0, Down: 1 } as const;

/** A zoom of its own, or the width of the view. */
export type Zoom = number | typeof ZOOM_FIT_WIDTH;

/** What a viewer starts from. Some settings have a use only where a server draws the pages. */
const defaults = {
  language: 'en-US',
  defaultLanguage: 'en-US',
  zoomList: [0.5, 0.75, 1, 1.25, 1.5, 2],
  minZoomSize: 0.5,
  maxZoomSize: 2,
  maxNewPagesPerTime: 20,
  maxResizePagesPerTime: 20,
  requestRetryCount: 50,
  maxRequestRetryCount: 100,
  requestRetryInterval: 2000,
  maxManifestRetryCount: 60,
  errPageImgWidth: 558,
  errPageImgHeight: 106,
  defaultZoom: 1 as Zoom,
  leftPanelShowOnStart: true,
  showDownloadLimitBtn: true,
  autoDetectElasticScroll: true,
  formMode: true,
  TooltipTimeout: 3000,
  disablePrint: true,
  scrollBarType: NATIVE_SCROLL_BAR as number,
  url: './',
  fileName: '',
};

const ZOOM_ITEMS = [
  'MenuZoom50',
  'MenuZoom75',
  'MenuZoom100',
  'MenuZoom125',
  'MenuZoom150',
  'MenuZoom200',
  'FitWidth',
] as const;

export const Config = {
  defaults,
  Plugins: {
    load: {
      Annot: true,
      FindTool: true,
      NavigationPanel: true,
      Thumbnail: true,
      Bookmark: true,
      DocProperties: true,
      ToolBar: true,
      Menu: true,
      Form: true,
      TextSelection: true,
      Print: true,
      Signature: true,
      InkSign: true,
    },
    /** Permission bits. */
    flag: {
      FindTool: 1,
      Print: 2,
      Comments: 4,
      Thumbnail: 8,
      TextSelection: 16,
      Form: 32,
      Bookmark: 64,
      Menu: 128,
      Signature: 256,
      InkSign: 512,
    },
  },
  MenuBar: {
    document: [...ZOOM_ITEMS, 'MenuSeparator', 'MenuPrevPage', 'MenuNextPage'],
    docProperties: ['MenuSeparator', 'MenuDocProperties'],
  },
} as const;

/** What every viewer is allowed to do: all but forms. */
export const PERMISSIONS = { disablePrint: false, readOnly: false, disableDownload: false, plugin: 991 };

export type MenuItemName = (typeof Config.MenuBar)['document' | 'docProperties'][number];
