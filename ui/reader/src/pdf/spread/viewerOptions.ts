import { PageFolders } from '../kit/PageFolder.ts';
import { Config, ReaderEngineType, type Zoom } from './config.table.ts';
import type { ViewLayout } from './ViewLayout.ts';

export interface ViewerOptions extends Partial<typeof Config.defaults> {
  /** Address of the page's folder. */
  url: string;
  readerType?: string;
  /** Where pages were fetched ahead. */
  folders?: PageFolders;
  /** For viewers that zoom and turn together. */
  layout?: ViewLayout;
  /** In which the host scrolls the viewer, with others or alone. */
  scrollElement?: HTMLElement;
  /** For hosts that count in sizes of their own. */
  zoomTo?: (zoom: Zoom) => void;
  /** Whether marks can be made on the pages. */
  hasComments?: boolean;
}

export type MergedOptions = typeof Config.defaults &
  ViewerOptions & { baseUrl: string; readerType: string; folders: PageFolders };

export function mergeOptions(options: ViewerOptions): MergedOptions {
  const { url } = options;
  const root = url.indexOf('asserts');
  return {
    ...Config.defaults,
    readerType: ReaderEngineType.IMAGE,
    folders: new PageFolders(),
    ...options,
    baseUrl: root < 0 ? '' : url.slice(0, root),
    url: /[\\/]$/.test(url) ? url : `${url}/`,
  };
}
