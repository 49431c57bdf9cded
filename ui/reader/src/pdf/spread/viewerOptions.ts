import type { PageFolders } from '../kit/PageFolder.ts';
import { Config, ReaderEngineType, type Zoom } from './config.table.ts';
import type { PageMark } from './pageAnnotations.ts';
import type { ViewLayout } from './ViewLayout.ts';

export interface ViewerOptions extends Partial<typeof Config.defaults> {
  /** Address of the page's folder. */
  url: string;
  readerType?: string;
  /** Name of whoever reads. */
  userName?: string;
  /** Reads the pages' files, and may have fetched them ahead. */
  folders: PageFolders;
  /** For viewers that zoom and turn together. */
  layout?: ViewLayout;
  /** In which the host scrolls the viewer, with others or alone. */
  scrollElement?: HTMLElement;
  /** For hosts that count in sizes of their own. */
  zoomTo?: (zoom: Zoom) => void;
  /** Whether someone takes what the user marks. */
  canMark?: () => boolean;
  /** What the user has marked on the open page. */
  findMarks?: () => readonly PageMark[];
}

export type MergedOptions = typeof Config.defaults & ViewerOptions & { baseUrl: string; readerType: string };

export function mergeOptions(options: ViewerOptions): MergedOptions {
  const { url } = options;
  const root = url.indexOf('asserts');
  return {
    ...Config.defaults,
    readerType: ReaderEngineType.IMAGE,
    ...options,
    baseUrl: root < 0 ? '' : url.slice(0, root),
    url: toFolderAddress(url),
  };
}

/** Folders are known by their address with a closing slash. */
export function toFolderAddress(url: string): string {
  return /[\\/]$/.test(url) ? url : `${url}/`;
}
