import type { ReaderThemeName } from '@velmora/framework/theme';

export type ColorName =
  | 'yellowPrimary'
  | 'blueMedium'
  | 'purpleMedium'
  | 'pinkPrimary'
  | 'tealMedium'
  | 'medGrey';

type Colors = Record<ColorName, string>;

interface Palette {
  backgroundColor: Colors;
  /** Colours of the icons. */
  color: Colors;
}

const LIGHT: Palette = {
  backgroundColor: {
    yellowPrimary: '#fbeec2',
    blueMedium: '#d9e7f7',
    purpleMedium: '#e8def4',
    pinkPrimary: '#f8dde4',
    tealMedium: '#d3ecee',
    medGrey: '#e4e9eb',
  },
  color: {
    yellowPrimary: '#6d4f00',
    blueMedium: '#1f5288',
    purpleMedium: '#5d3a8c',
    pinkPrimary: '#97274b',
    tealMedium: '#005a70',
    medGrey: '#3e5159',
  },
};

const DARK: Palette = {
  backgroundColor: {
    yellowPrimary: '#4a3d14',
    blueMedium: '#1e3c5c',
    purpleMedium: '#3d2f57',
    pinkPrimary: '#55283a',
    tealMedium: '#12434e',
    medGrey: '#34454c',
  },
  color: {
    yellowPrimary: '#f4d97b',
    blueMedium: '#a5c8f5',
    purpleMedium: '#cdb7f0',
    pinkPrimary: '#f5b3c6',
    tealMedium: '#6bc8de',
    medGrey: '#b4c5cb',
  },
};

export function getThumbnailColorPalette(theme: ReaderThemeName): Palette {
  return theme === 'dark' ? DARK : LIGHT;
}

/** Types without a colour of their own are yellow. */
export const TYPE_COLORS: Partial<Record<string, ColorName>> = {
  document: 'blueMedium',
  quiz: 'blueMedium',
  video: 'purpleMedium',
  image: 'purpleMedium',
  audio: 'pinkPrimary',
  zip: 'pinkPrimary',
  weblink: 'tealMedium',
  tindrel: 'tealMedium',
  picture: 'medGrey',
  interactive: 'medGrey',
};
