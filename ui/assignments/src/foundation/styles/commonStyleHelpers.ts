import { rem, tokens } from './tokens.ts';

/** Rules that many style sheets of the library share. */
export function commonStyleHelpers() {
  const focusVisible = {
    '&:focus-visible, &.Mui-focusVisible': {
      outline: `2px solid ${tokens.secondaryButtonFocusColor}`,
      outlineOffset: 2,
      borderRadius: 'inherit',
    },
  };
  return {
    subtitle2: {
      color: tokens.color_text_primary,
      fontFamily: tokens.fontFamilyPlusSans,
      fontSize: tokens.fontSize16,
      fontWeight: tokens.fontWeight600,
      lineHeight: tokens.lineHeight150,
      fontVariantLigatures: 'none',
    },
    secondaryButton: {
      display: 'flex',
      alignItems: 'center',
      minHeight: rem(40),
      gap: 8,
      padding: 8,
      borderRadius: 1000,
      border: `2px solid ${tokens.navyColor}`,
      '&:hover': { background: tokens.secondaryButtonHoverColor },
    },
    secondaryButtonText: {
      color: tokens.navyColor,
      fontFamily: tokens.fontFamilyPlusSans,
      fontSize: tokens.fontSize14,
      fontWeight: tokens.fontWeight500,
      lineHeight: tokens.lineHeight22,
      padding: '0 8px 2px 8px',
    },
    focusVisible,
    iconButton: {
      width: 40,
      height: 40,
      padding: 12,
      borderRadius: '50%',
      color: tokens.navyColor,
      '&:hover': { background: tokens.secondaryButtonHoverColor },
    },
    scrollContainer: (
      scrollbarWidth = 8,
      scrollbarColor = 'rgba(81, 46, 171, 0.15) transparent',
      borderRadius = 'inherit',
      border = 'none',
      overflowY: 'auto' | 'scroll' = 'auto',
    ) => ({
      overflowY,
      borderRadius,
      border,
      // With the standard properties set, the browser would ignore the width.
      scrollbarWidth: 'auto' as const,
      scrollbarColor: 'auto',
      '&::-webkit-scrollbar': { width: scrollbarWidth, height: scrollbarWidth },
      '&::-webkit-scrollbar-thumb': {
        background: scrollbarColor.replace(/ transparent$/, ''),
        borderRadius: 8,
      },
      '&::-webkit-scrollbar-track': { background: 'transparent' },
      '&::-webkit-scrollbar-button': { display: 'none' },
    }),
    truncateNumberOfLines: (lines: number) => ({
      display: '-webkit-box',
      overflow: 'hidden',
      textOverflow: 'ellipsis',
      WebkitBoxOrient: 'vertical' as const,
      WebkitLineClamp: lines,
    }),
    buttonReset: {
      width: '100%',
      padding: 0,
      margin: 0,
      border: 0,
      background: 'none',
      color: 'inherit',
      font: 'inherit',
      textAlign: 'inherit' as const,
      cursor: 'pointer',
      '&:focus-visible': { outline: '2px solid currentColor', outlineOffset: 2 },
    },
  };
}
