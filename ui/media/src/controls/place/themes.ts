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

/** A class for each theme, which paints a player and its pop-ups. */
export type Palette = Record<MediaTheme, string>;

const standardColors = { default: colors.default, dark: colors.dark, sepia: colors.sepia } as Palette;

/** Paints what opens over the window as other windows are; beside a theme's class it wins. */
export const windowColors = colors.window!;

/** The standard colours, and over them those of a player; its classes are doubled in its sheet, so that they win. */
export function extendColors(own: Partial<Record<MediaTheme, string>>): Palette {
  const { default: light, dark, sepia } = standardColors;
  return {
    default: joinClasses(light, own.default),
    dark: joinClasses(dark, own.dark),
    sepia: joinClasses(sepia, own.sepia),
  };
}

export function getThemeColors(theme: MediaTheme, palette = standardColors): string {
  return palette[theme];
}

/** The classes of a player's root, which its pop-ups repeat, for they are drawn outside of it. */
export function getThemeClasses(kind: string, choice: ThemeChoice, palette?: Palette): string {
  const { theme, masterTheme } = settleThemes(choice);
  return [
    getScopeClass(`${kind}-scope-`),
    `${theme}-${kind}-theme`,
    `${masterTheme}-${kind}-master-theme`,
    getThemeColors(theme, palette),
  ].join(' ');
}

/** Class names, without those that don't apply. */
export function joinClasses(...names: (string | false | null | undefined)[]): string {
  return names.filter(Boolean).join(' ');
}
