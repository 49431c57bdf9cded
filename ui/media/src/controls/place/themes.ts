import { getScopeClass } from '../../core/build.ts';

import colors from './themes.module.css';

export type MediaTheme = 'default' | 'dark' | 'sepia';
export type MasterTheme = 'standard' | 'plus';

export interface ThemeChoice {
  theme?: string;
  masterTheme?: string;
}

/** Hosts may name any theme; players know these. */
export function settleThemes({ theme, masterTheme }: ThemeChoice): {
  theme: MediaTheme;
  masterTheme: MasterTheme;
} {
  return {
    theme: theme === 'dark' || theme === 'sepia' ? theme : 'default',
    masterTheme: masterTheme === 'plus' ? 'plus' : 'standard',
  };
}

/** The class that paints a player, and its pop-ups, in a theme. */
export function getThemeColors(theme: MediaTheme): string {
  return colors[theme]!;
}

/** The classes of a player's root, which its pop-ups repeat, for they are drawn outside of it. */
export function getThemeClasses(kind: string, choice: ThemeChoice): string {
  const { theme, masterTheme } = settleThemes(choice);
  return [
    getScopeClass(`${kind}-scope-`),
    `${theme}-${kind}-theme`,
    `${masterTheme}-${kind}-master-theme`,
    getThemeColors(theme),
  ].join(' ');
}

/** Class names, without those that don't apply. */
export function joinClasses(...names: (string | false | null | undefined)[]): string {
  return names.filter(Boolean).join(' ');
}
