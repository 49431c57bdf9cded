/** The looks of a book's pages and of the panels beside them. */
export type ReaderThemeName = 'default' | 'sepia' | 'dark';

export interface ReaderTheme {
  activeTheme: ReaderThemeName;
  color: Record<
    'background' | 'divider' | 'toggle' | 'cardBackground' | 'textPrimary' | 'activePrimary',
    string
  >;
  /** A length of so many steps of the theme's grid. */
  spacing: (steps: number) => string;
}

/** The panels follow the application's colours, which are variables of the page. */
const COLORS = {
  background: 'var(--velmora-palette-background-paper)',
  divider: 'var(--velmora-palette-divider)',
  toggle: 'var(--velmora-palette-surface-tinted)',
  cardBackground: 'var(--velmora-palette-surface-raised)',
  textPrimary: 'var(--velmora-palette-text-primary)',
  activePrimary: 'var(--velmora-palette-primary-main)',
};

export function getReaderTheme(activeTheme: ReaderThemeName): ReaderTheme {
  return { activeTheme, color: COLORS, spacing: (steps) => `${steps * 8}px` };
}
