import type { ReactNode } from 'react';

import type { SettingRow } from '../../controls/settings/filmSettings.ts';

/** One list of the "skin1" settings. */
export interface MenuPage {
  title: string;
  /** The page that led here; none for the first. */
  back?: string;
  /** Only the buttons lead out of it. */
  keepsKeys?: boolean;
  rows?: readonly SettingRow[];
  /** Entries above the choices, or in place of them. */
  children?: ReactNode;
}

export type MenuPages = Record<string, MenuPage | undefined>;
