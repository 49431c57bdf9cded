import { createIcons } from '@velmora/annotations/library';

import { PAGE_MARGIN } from './spread/ViewLayout.ts';

/** Colours what is printed, and covers none of it. */
const INK = { mixBlendMode: 'multiply', pointerEvents: 'none' };

/** The fold between the two pages of a spread, on the inner side of each. */
const FOLD = {
  content: '""',
  position: 'absolute',
  insetBlock: 0,
  width: 20,
  zIndex: 8,
  pointerEvents: 'none',
};
const SHADE = 'rgb(0 0 0 / 7%), transparent';

/** Pages are paper: their colours are the same whatever those of the application. */
export const PAGE_IMAGE_STYLES = {
  position: 'absolute',
  inset: 0,
  display: 'flex',
  overflow: 'auto',
  bgcolor: 'surface.sunken',
  // A scroll bar that comes and goes would change the width that pages fit.
  scrollbarGutter: 'stable both-edges',
  boxSizing: 'border-box',
  py: `${PAGE_MARGIN}px`,
  outline: 0,
  userSelect: 'none',
  '& .fwr-hidden, & .fwr-page-invisible .fwr-page-loader': { display: 'none' },
  // The browser scrolls to what gets the focus: not past the margin.
  '& .fwr-doc-view': { cursor: 'text', outlineOffset: '2px', scrollMargin: `${PAGE_MARGIN}px` },
  '& .fwr-page': { overflow: 'hidden' },
  '& .fwr-page-container': { position: 'relative', background: '#fff' },
  '& .fwr-page-background': { display: 'block', width: '100%', height: '100%' },
  '& .fwr-page-wrap': { position: 'absolute', inset: 0 },
  '& .fwr-page-loader': {
    position: 'absolute',
    inset: '50% auto auto 50%',
    width: 24,
    height: 24,
    boxSizing: 'border-box',
    border: '3px solid #d5dcde',
    borderTopColor: '#5b6777',
    borderRadius: '50%',
    animation: 'fwr-turn 1s linear infinite',
  },
  '@keyframes fwr-turn': { to: { transform: 'rotate(1turn)' } },
  '& [id$="_TextHighLights"], & [id$="_HighLights"]': INK,
  '& .fwr-text-highlight': { background: '#a9cdf5', pointerEvents: 'auto', cursor: 'default' },
  '& .fwr-search-text-highlight': { background: '#ffd54a' },
  '& .fwr-bound-cursor': { cursor: 'crosshair' },
  '& .fwr-text-bound-selection': { border: '1px dashed #2a6fb5', boxSizing: 'border-box', zIndex: 8 },
  '& .fwr-text-caret': {
    minWidth: '2px',
    background: '#14406b',
    animation: 'fwr-blink 1.1s steps(1) infinite',
  },
  '@keyframes fwr-blink': { '50%': { opacity: 0 } },
  '& .fwr-annots': {
    ...INK,
    position: 'absolute',
    inset: 0,
    '& .fwr-annot-link, & div > div': { pointerEvents: 'auto' },
  },
  '& .fwr-annot-highlight > div': {
    background: 'color-mix(in srgb, var(--mark-color), black var(--mark-shade, 0%))',
    mixBlendMode: 'multiply',
    cursor: 'pointer',
  },
  // Underlines a flashcard's words. A highlight of the same words lies above, and takes the click.
  '& .fwr-annot-underline': { zIndex: -1 },
  '& .fwr-annot-underline > div': { borderBottom: '2px solid var(--mark-color)', cursor: 'pointer' },
  '& .fwr-annot-highlight > .fwr-annot-note': {
    background: `${createIcons('#05112a').note} center / contain no-repeat`,
  },
  '& .fwr-annot-highlight:focus-visible > div, & .fwr-annot-underline:focus-visible > div': {
    outline: '2px solid #14406b',
  },
  '& .fwr-annot-link': { cursor: 'pointer' },
  '& .fwr-annot-link:hover': { background: '#dceaf6' },
  '@media (prefers-reduced-motion: reduce)': {
    '& .fwr-text-caret, & .fwr-page-loader': { animation: 'none' },
  },
} as const;

/** Seen by nobody, and drawn all the same. */
export const BACKSTAGE_STYLES = {
  position: 'absolute',
  inset: 0,
  overflow: 'hidden',
  opacity: 0.001,
  pointerEvents: 'none',
  '& img': { position: 'absolute' },
} as const;

export const FRAME_STYLES = {
  position: 'relative',
  flex: 'none',
  boxShadow: 8,
  '&:has(> :first-of-type:empty)': { display: 'none' },
  '&:has(+ * > :first-of-type:not(:empty))::after': {
    ...FOLD,
    right: 0,
    background: `linear-gradient(270deg, ${SHADE})`,
  },
  '& + &::before': { ...FOLD, left: 0, background: `linear-gradient(90deg, ${SHADE})` },
};
