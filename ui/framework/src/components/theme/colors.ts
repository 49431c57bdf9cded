import type { ColorSystemOptions } from '@mui/material/styles';

/**
 * Teal ink on cool paper, with the yellow of a highlighter pen as the one warm note.
 * Text colours reach 4.5:1 on `paper` and `default` of their scheme, `outline` reaches 3:1.
 */
export const lightColors: ColorSystemOptions = {
  palette: {
    primary: { light: '#007899', main: '#005a70', dark: '#00414f', contrastText: '#ffffff' },
    secondary: { light: '#5d7078', main: '#3e5159', dark: '#2a3a41', contrastText: '#ffffff' },
    marker: { main: '#f4d97b', strong: '#eea42e', contrastText: '#2c2200' },
    error: { main: '#b3261e', contrastText: '#ffffff' },
    warning: { main: '#8a5300', contrastText: '#ffffff' },
    info: { main: '#1f5fa8', contrastText: '#ffffff' },
    success: { main: '#1f6f43', contrastText: '#ffffff' },
    text: { primary: '#14252b', secondary: '#50626a', disabled: '#84949a' },
    background: { default: '#f4f7f7', paper: '#ffffff' },
    surface: { sunken: '#e9eeef', raised: '#ffffff', tinted: '#e2f1f5' },
    outline: '#788a91',
    divider: '#d9e1e3',
    action: { active: '#3e5159', hover: 'rgba(0, 90, 112, 0.06)', selected: 'rgba(0, 90, 112, 0.11)' },
  },
};

/** Around sepia pages the light colours have their paper, on which texts and outlines are as easy to see. */
export const sepiaStyles = {
  scrollbarColor: '#b9a98a #f7ecd4',
  '--velmora-palette-background-default': '#efe3c8',
  '--velmora-palette-background-paper': '#f7ecd4',
  '--velmora-palette-surface-sunken': '#eadebf',
  '--velmora-palette-surface-raised': '#fcf5e5',
  '--velmora-palette-surface-tinted': '#e3e6d0',
  '--velmora-palette-text-primary': '#2b2a20',
  '--velmora-palette-text-secondary': '#5b5644',
  '--velmora-palette-text-disabled': '#8d8670',
  '--velmora-palette-outline': '#85795c',
  '--velmora-palette-divider': '#dfd1b0',
};

export const darkColors: ColorSystemOptions = {
  palette: {
    primary: { light: '#a5e0ee', main: '#6bc8de', dark: '#3fa5bd', contrastText: '#06222b' },
    secondary: { light: '#d3dfe3', main: '#b4c5cb', dark: '#8fa3aa', contrastText: '#16252a' },
    marker: { main: '#f4d97b', strong: '#eea42e', contrastText: '#2c2200' },
    error: { main: '#ffb4aa', contrastText: '#5f0f0a' },
    warning: { main: '#f5c26b', contrastText: '#3f2500' },
    info: { main: '#a5c8f5', contrastText: '#0b2c55' },
    success: { main: '#8fd6ab', contrastText: '#06351b' },
    text: { primary: '#e6eef0', secondary: '#a9bac0', disabled: '#6f8289' },
    background: { default: '#0f1719', paper: '#172226' },
    surface: { sunken: '#0a1113', raised: '#1f2d32', tinted: '#12333d' },
    outline: '#7b9098',
    divider: '#2b3b41',
    action: { active: '#b4c5cb', hover: 'rgba(107, 200, 222, 0.09)', selected: 'rgba(107, 200, 222, 0.17)' },
  },
};

interface MarkerColor {
  main: string;
  strong: string;
  contrastText: string;
}

interface SurfaceColors {
  /** Wells: the ground behind thumbnails, tracks and code. */
  sunken: string;
  /** What floats over the page. */
  raised: string;
  /** A quiet stretch that belongs to the current subject. */
  tinted: string;
}

interface OwnColors {
  marker: MarkerColor;
  surface: SurfaceColors;
  /** Borders that tell where a control is. */
  outline: string;
}

declare module '@mui/material/styles' {
  interface CssThemeVariables {
    enabled: true;
  }
  interface Palette extends OwnColors {}
  interface PaletteOptions extends Partial<OwnColors> {}
}
