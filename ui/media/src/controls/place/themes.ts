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

type Palette = Record<MediaTheme, string>;

const palette = { default: colors.default, dark: colors.dark, sepia: colors.sepia } as Palette;

/** Of the players that have colours of their own. */
const palettes: Record<string, Palette> = {
  'drisk-audio-player': { ...palette, default: colors.drisk! },
  'new-audio-player': {
    default: colors.night!,
    dark: colors.nightDark!,
    sepia: colors.nightSepia!,
  },
};

/** The class that paints a player, and its pop-ups, in a theme. */
export function getThemeColors(theme: MediaTheme, kind = ''): string {
  return (palettes[kind] ?? palette)[theme];
}

/** The classes of a player's root, which its pop-ups repeat, for they are drawn outside of it. */
export function getThemeClasses(kind: string, choice: ThemeChoice): string {
  const { theme, masterTheme } = settleThemes(choice);
  return [
    getScopeClass(`${kind}-scope-`),
    `${theme}-${kind}-theme`,
    `${masterTheme}-${kind}-master-theme`,
    getThemeColors(theme, kind),
  ].join(' ');
}

/** Class names, without those that don't apply. */
export function joinClasses(...names: (string | false | null | undefined)[]): string {
  return names.filter(Boolean).join(' ');
}
