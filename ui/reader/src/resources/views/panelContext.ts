import type { ReaderThemeName } from '@velmora/framework/theme';
import { createContext, useContext } from 'react';

import type { ResourcesStore } from '../model/ResourcesStore.ts';
import type { PanelHandlers } from './panelHandlers.ts';

/** What every view of the panel may need beside its own properties. */
export interface PanelFacts {
  resources: ResourcesStore;
  handlers: PanelHandlers;
  theme: ReaderThemeName;
  /** Downloads are offered. */
  showDownload: boolean;
  /** The printed numbers of the pages on the screen. */
  currentPageId: readonly string[];
  /** The type filter's menu lies over the entries. */
  isFilterDropDownOpen: boolean;
}

const Context = createContext<PanelFacts | undefined>(undefined);

export const PanelFactsProvider = Context.Provider;

export function usePanelFacts(): PanelFacts {
  const facts = useContext(Context);
  if (!facts) throw new Error('There is no resources panel here.');
  return facts;
}
