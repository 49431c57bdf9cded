import type { TypographyVariantsOptions } from '@mui/material/styles';

const FALLBACKS = "system-ui, 'Segoe UI', 'Noto Sans', 'Noto Sans Arabic', sans-serif";

/** Source Sans carries Greek and Cyrillic, which the display face lacks, so it follows there too. */
export const textFace = `'Source Sans 3 Variable', ${FALLBACKS}`;
export const displayFace = `'Plus Jakarta Sans Variable', ${textFace}`;

const display = { fontFamily: displayFace, fontWeight: 700, letterSpacing: '-0.01em', wordSpacing: '0.05em' };

/** Sizes are in rem throughout, so that the reader's text size scales every screen. */
export const typography: TypographyVariantsOptions = {
  fontFamily: textFace,
  fontWeightMedium: 600,
  fontWeightBold: 700,
  h1: { ...display, fontSize: '2rem', lineHeight: 1.2, letterSpacing: '-0.025em' },
  h2: { ...display, fontSize: '1.5rem', lineHeight: 1.25, letterSpacing: '-0.02em' },
  h3: { ...display, fontSize: '1.25rem', lineHeight: 1.3 },
  h4: { ...display, fontSize: '1.0625rem', lineHeight: 1.35, letterSpacing: 0 },
  h5: { ...display, fontSize: '0.9375rem', lineHeight: 1.4, letterSpacing: 0 },
  h6: { ...display, fontSize: '0.8125rem', lineHeight: 1.4, letterSpacing: 0 },
  subtitle1: { fontSize: '1.0625rem', fontWeight: 600, lineHeight: 1.45 },
  subtitle2: { fontSize: '0.9375rem', fontWeight: 600, lineHeight: 1.45 },
  body1: { fontSize: '1rem', lineHeight: 1.55 },
  body2: { fontSize: '0.9375rem', lineHeight: 1.5 },
  button: { fontSize: '0.9375rem', fontWeight: 600, lineHeight: 1.4, textTransform: 'none' },
  caption: { fontSize: '0.8125rem', lineHeight: 1.45 },
  overline: {
    fontSize: '0.8125rem',
    fontWeight: 600,
    lineHeight: 1.45,
    letterSpacing: 0,
    textTransform: 'none',
  },
};
