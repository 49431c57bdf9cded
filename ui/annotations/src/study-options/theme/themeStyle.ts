import type { CSSProperties } from 'react';

import { toTheme } from '../../library/index.ts';
import { type MasterTheme, type ThemeProps, ThemePropsTable } from './themeProps.table.ts';

/** The record as variables of the same names, for the style sheets of a popup and what is in it. */
export function toThemeStyle(themeProps: ThemeProps): CSSProperties {
  const variables = Object.entries(themeProps).map(([name, value]) => [
    `--${name}`,
    typeof value === 'number' ? `${value}px` : value,
  ]);
  return Object.fromEntries(variables) as CSSProperties;
}

function toMasterTheme(name: string | undefined): MasterTheme {
  return name !== undefined && Object.hasOwn(ThemePropsTable, name) ? (name as MasterTheme) : 'plus';
}

export function findThemeProps(masterTheme?: string, theme?: string): ThemeProps {
  return ThemePropsTable[toMasterTheme(masterTheme)][toTheme(theme)];
}
