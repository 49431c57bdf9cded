import { COLOR_TOKENS } from './colors.table.ts';
import { MEDIA_TOKENS } from './media.table.ts';

/** Sizes grow with the reader's text size: the names give them in pixels at 100 %. */
const FONT_TOKENS = {
  fontFamilyPlusSans: "'Plus Jakarta Sans Variable', 'Plus Jakarta Sans', sans-serif",
  fontFamilyTT: "'TT Commons', sans-serif",
  fontFamilyPOP: "Poppins, 'TT Commons', sans-serif",
  fontFamilyHind: 'Hind, sans-serif',
  fontFamilyMix: 'Hind, Helvetica, Verdana, sans-serif',
  fontFamilySF: "'SF Pro Display', sans-serif",
  fontSize10: '0.625rem',
  fontSize12: '0.75rem',
  fontSize14: '0.875rem',
  fontSize16: '1rem',
  fontSize18: '1.125rem',
  fontSize20: '1.25rem',
  fontSize22: '1.375rem',
  fontSize24: '1.5rem',
  fontSize28: '1.75rem',
  fontSize32: '2rem',
  fontSize34: '2.125rem',
  fontSize40: '2.5rem',
  fontSize48: '3rem',
  fontWeight300: '300',
  fontWeight400: '400',
  fontWeight500: '500',
  fontWeight600: '600',
  fontWeight700: '700',
  lineHeight150: '150%',
  lineHeight20: '1.25rem',
  lineHeight22: '1.375rem',
  lineHeight24: '1.5rem',
} as const;

/** The library's design values by name. */
export const tokens = { ...MEDIA_TOKENS, ...FONT_TOKENS, ...COLOR_TOKENS } as const;

/** A length of the design, which is drawn for text of 100 %, so that boxes grow with what they hold. */
export function rem(pixels: number): string {
  return `${pixels / 16}rem`;
}
