import { type ComponentType, lazy } from 'react';

import { FocusMarks } from './FocusMarks.tsx';
import { OwnScripts } from './OwnScripts.tsx';
import { PageStyle } from './PageStyle.tsx';
import type { PageToolProps } from './pageToolProps.ts';
import { Widgets } from './Widgets.tsx';

/**
 * What works inside the book's pages. Each tool is a component that stands beside every page's frame while its
 * document is there; what it draws in the page goes through `FrameRoot`.
 */
export interface PageTool {
  name: string;
  /** The page must not be seen without it. */
  comesFirst?: true;
  Tool: ComponentType<PageToolProps>;
}

/** A tool that is fetched when a page first needs it. */
function laterTool(load: () => Promise<ComponentType<PageToolProps>>): ComponentType<PageToolProps> {
  return lazy(async () => ({ default: await load() }));
}

export const PAGE_TOOLS: readonly PageTool[] = [
  { name: 'style', comesFirst: true, Tool: PageStyle },
  { name: 'focus marks', Tool: FocusMarks },
  { name: 'widgets', Tool: Widgets },
  { name: 'own scripts', Tool: OwnScripts },
  { name: 'media', Tool: laterTool(async () => (await import('./BookMedia.tsx')).BookMedia) },
  { name: 'notes', Tool: laterTool(async () => (await import('../notes/NotesInPage.tsx')).NotesInPage) },
  { name: 'search', Tool: laterTool(async () => (await import('../search/SearchMarks.tsx')).SearchMarks) },
  {
    name: 'selecting by keys',
    Tool: laterTool(async () => (await import('../study/SelectByKeys.tsx')).SelectByKeys),
  },
];
