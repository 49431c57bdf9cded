import { makeStyles } from 'tss-react/mui';

import { rem, tokens } from '../styles/tokens.ts';

/** What the cells of the library's tables have in common. */
export const useCellStyles = makeStyles({ name: 'TableCellTemplates' })({
  text: { color: tokens.color_text_primary, fontSize: tokens.fontSize14, lineHeight: tokens.lineHeight22 },
  small: { fontSize: tokens.fontSize12, lineHeight: tokens.lineHeight20 },
  row: { display: 'flex', alignItems: 'center', gap: 8 },
  column: { display: 'flex', flexDirection: 'column', alignItems: 'flex-start', minWidth: 0 },
  chips: { display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: 4 },
  chip: {
    display: 'inline-flex',
    alignItems: 'center',
    gap: 6,
    minHeight: rem(24),
    padding: '0 8px',
    borderRadius: 4,
    fontSize: tokens.fontSize14,
    lineHeight: tokens.lineHeight20,
  },
  /** A word or two; topics are longer. */
  state: { whiteSpace: 'nowrap' },
  greyChip: {
    minHeight: rem(20),
    padding: '0 6px',
    background: tokens.feedBackColor,
    color: tokens.greyColor,
    fontSize: tokens.fontSize12,
  },
  violet: { color: tokens.amethyst },
  progress: {
    minWidth: rem(64),
    flex: '1 1 auto',
    height: 6,
    borderRadius: 8,
    background: tokens.amethystLightColor,
    '& .MuiLinearProgress-bar': { borderRadius: 8, background: tokens.amethyst },
  },
  title: { fontSize: tokens.fontSize16, fontWeight: tokens.fontWeight600, lineHeight: tokens.lineHeight24 },
  link: {
    padding: 0,
    border: 0,
    background: 'none',
    color: tokens.linkDefault,
    font: 'inherit',
    fontWeight: tokens.fontWeight600,
    textAlign: 'start',
    textDecoration: 'underline',
    cursor: 'pointer',
    '&:hover': { color: tokens.linkHoverColor },
  },
  image: {
    display: 'grid',
    placeItems: 'center',
    flex: 'none',
    width: rem(32),
    height: rem(32),
    borderRadius: '50%',
    objectFit: 'cover',
    background: tokens.amethystLightColor,
    color: tokens.navyColor,
    fontSize: tokens.fontSize12,
    fontWeight: tokens.fontWeight600,
  },
  iconButton: { padding: 4, color: tokens.navyColor },
  /** The row reveals it. */
  hiddenAction: { opacity: 0, '&:focus-visible': { opacity: 1 } },
  error: { color: tokens.swatchDanger },
  caret: { transition: 'transform 0.2s' },
  caretOpen: { transform: 'rotate(180deg)' },
});
