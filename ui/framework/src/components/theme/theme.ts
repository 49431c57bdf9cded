import { createTheme, enhanceHighContrast, unstable_enhanceDensity } from '@mui/material/styles';
import type { Shadows, Theme } from '@mui/material/styles';
import type { MouseEvent } from 'react';

import { darkColors, lightColors, sepiaStyles } from './colors.ts';
import { typography } from './typography.ts';

export type Direction = 'ltr' | 'rtl';

/** The page that is open, a tab, an answer. */
const CHOSEN = [
  '[aria-current]:not([aria-current="false"])',
  '[role="tab"][aria-selected="true"]',
  '[role="radio"][aria-checked="true"]',
].join(', ');

/** What no component draws itself: plain links and fields, selections, and movement in our own style sheets. */
const pageStyles = {
  ':focus-visible': {
    outline: '3px solid var(--velmora-palette-primary-main)',
    outlineOffset: '2px',
  },
  '*': { scrollbarWidth: 'thin' },
  '[data-color-scheme="light"][data-paper="sepia"]': sepiaStyles,
  // Without weight, so that every component's own link colour wins.
  ':where(a)': { color: 'var(--velmora-palette-primary-main)' },
  '::selection': {
    backgroundColor: 'var(--velmora-palette-marker-main)',
    color: 'var(--velmora-palette-marker-contrastText)',
  },
  // Colours of grounds and shadows are taken away there; borders are left to tell things apart.
  '@media (forced-colors: active)': {
    '.MuiPaper-root, .MuiButton-root, .MuiIconButton-root, .MuiChip-root': { border: '1px solid' },
    [CHOSEN]: { textDecoration: 'underline 2px', textUnderlineOffset: '0.3em' },
  },
  '@media (prefers-reduced-motion: reduce)': {
    '*, *::before, *::after': {
      animationDuration: '0.01ms !important',
      animationIterationCount: '1 !important',
      transitionDuration: '0.01ms !important',
      scrollBehavior: 'auto !important',
    },
  },
} as const;

const RAISED = { backgroundColor: 'var(--velmora-palette-surface-raised)' };

const themes: Partial<Record<Direction, Theme>> = {};

/**
 * One look for every window; its values are CSS variables named `--velmora-…` as well. Built when it is
 * wanted: that takes as long as drawing a screen, and a page needs one direction only.
 */
export function getTheme(direction: Direction): Theme {
  return (themes[direction] ??= buildTheme(direction));
}

function buildTheme(direction: Direction): Theme {
  const theme = createTheme({
    cssVariables: { cssVarPrefix: 'velmora', colorSchemeSelector: '[data-color-scheme="%s"]' },
    direction,
    colorSchemes: { light: lightColors, dark: darkColors },
    typography,
    shape: { borderRadius: 8 },
    shadows: elevations(),
    motion: { reducedMotion: 'system' },
    transitions: {
      duration: {
        shortest: 90,
        shorter: 120,
        short: 150,
        standard: 180,
        complex: 240,
        enteringScreen: 180,
        leavingScreen: 130,
      },
    },
    focusVisible: { outlineWidth: 3, outlineOffset: 2 },
    components: {
      MuiButton: { defaultProps: { disableElevation: true } },
      MuiButtonBase: { defaultProps: { disableRipple: true } },
      MuiPaper: { styleOverrides: { root: { backgroundImage: 'none' } } },
      // What opens beside a button stays within a landmark: a tooltip in that of its button, a menu in one of
      // its own, which has no name and so is not read out.
      MuiMenu: { defaultProps: { slotProps: { root: { role: 'region' } } } },
      MuiModal: {
        defaultProps: { onMouseDownCapture: leaveKeys, onClickCapture: keepOpenAtDoubleClick },
        // What fades out has given the keys back, and would take them along if it got them again.
        styleOverrides: {
          root: { variants: [{ props: { open: false }, style: { '& > *': { interactivity: 'inert' } } }] },
        },
      },
      // The density is meant for heights.
      MuiMenuItem: { styleOverrides: { root: { paddingInline: 16 } } },
      MuiDialog: { styleOverrides: { paper: RAISED } },
      MuiPopover: { styleOverrides: { paper: RAISED } },
      MuiTooltip: {
        defaultProps: {
          enterDelay: 500,
          enterNextDelay: 100,
          // The control that it covers is pressed through it.
          disableInteractive: true,
          slotProps: { popper: { disablePortal: true } },
        },
      },
      MuiLink: { defaultProps: { underline: 'always' } },
      MuiOutlinedInput: {
        styleOverrides: { notchedOutline: { borderColor: 'var(--velmora-palette-outline)' } },
      },
      MuiLinearProgress: { styleOverrides: { root: { borderRadius: 4 } } },
      MuiCssBaseline: { styleOverrides: pageStyles },
    },
  });
  return enhanceHighContrast(unstable_enhanceDensity(theme, { touchTarget: 36, iconSize: 18 }));
}

/** A press on what fades out meets the ground on which it stands, which can't hold the keys. */
function leaveKeys(event: MouseEvent): void {
  if (event.target === event.currentTarget) event.preventDefault();
}

/** The second press of a double click on a button meets what lies behind the menu or dialog that the first has opened. */
function keepOpenAtDoubleClick(event: MouseEvent): void {
  const isBehind = (event.target as Element).matches('.MuiBackdrop-root, .MuiDialog-container');
  if (isBehind && event.detail === 2) event.stopPropagation();
}

/** Three heights are enough: resting cards, menus, dialogs. */
function elevations(): Shadows {
  const low = '0 1px 2px rgba(10, 34, 42, 0.08), 0 1px 4px rgba(10, 34, 42, 0.06)';
  const middle = '0 2px 6px rgba(10, 34, 42, 0.10), 0 8px 24px rgba(10, 34, 42, 0.12)';
  const high = '0 4px 12px rgba(10, 34, 42, 0.14), 0 24px 64px rgba(10, 34, 42, 0.22)';
  const levels = Array.from({ length: 25 }, (_, level) => {
    if (level === 0) return 'none';
    if (level <= 4) return low;
    return level <= 12 ? middle : high;
  });
  return levels as Shadows;
}
