import { makeStyles } from 'tss-react/mui';

import { rem, tokens } from '../styles/tokens.ts';

const LINE = `1px solid ${tokens.tableBorderBottom}`;
/** Small windows have their room for words. */
const NARROW = { [tokens['mlg-maxwidth']]: { paddingInline: 8 } };

export const useTableStyles = makeStyles({ name: 'TabularContainer' })({
  root: {
    display: 'flex',
    flexDirection: 'column',
    gap: 16,
    minWidth: 0,
    padding: 16,
    borderRadius: 16,
    background: tokens.cardBgColor,
    color: tokens.color_text_primary,
  },
  title: {
    margin: 0,
    fontFamily: tokens.fontFamilyPlusSans,
    fontSize: tokens.fontSize20,
    fontWeight: tokens.fontWeight600,
    lineHeight: 1.4,
  },
  toolbar: { display: 'flex', flexWrap: 'wrap', alignItems: 'flex-end', gap: 12 },
  search: { flex: '1 1 16rem', maxWidth: rem(420), fontSize: tokens.fontSize14 },
  searchLabel: { display: 'block', marginBottom: 4, fontWeight: tokens.fontWeight600 },
  summary: { flex: '1 1 auto', fontSize: tokens.fontSize14 },
  scroller: { overflowX: 'auto', borderRadius: 8 },
  table: { borderCollapse: 'separate' },
  cards: { borderSpacing: '0 8px' },
  headCell: {
    padding: '8px 12px',
    ...NARROW,
    borderBottom: LINE,
    background: tokens.quaternary,
    color: tokens.color_text_primary,
    fontSize: tokens.fontSize14,
    fontWeight: tokens.fontWeight600,
    lineHeight: tokens.lineHeight22,
    // Otherwise nothing would tell which columns can be sorted before one points at them.
    '& .MuiTableSortLabel-root:not(.Mui-active) .MuiTableSortLabel-icon': { opacity: 0.3 },
  },
  cell: {
    padding: '10px 12px',
    ...NARROW,
    borderBottom: LINE,
    color: tokens.color_text_primary,
    fontSize: tokens.fontSize14,
  },
  divided: { borderInlineEnd: LINE },
  row: {
    '&:hover, &:focus-within': { background: tokens.quaternary },
    '&:hover .editActionIcon, &:focus-within .editActionIcon': { opacity: 1 },
  },
  clickable: {
    cursor: 'pointer',
    '&:focus-visible': { outline: `2px solid ${tokens.secondaryButtonFocusColor}`, outlineOffset: -2 },
  },
  disabled: { opacity: 0.6 },
  cardRow: {
    '& > td': { borderTop: LINE },
    '& > td:first-of-type': {
      borderInlineStart: LINE,
      borderStartStartRadius: 8,
      borderEndStartRadius: 8,
    },
    '& > td:last-of-type': { borderInlineEnd: LINE, borderStartEndRadius: 8, borderEndEndRadius: 8 },
  },
  checkbox: {
    color: tokens.amethyst,
    '&.Mui-checked, &.MuiCheckbox-indeterminate': { color: tokens.amethyst },
  },
  pages: { color: 'inherit', borderBottom: 'none', fontSize: tokens.fontSize14 },
});
