import { makeStyles } from 'tss-react/mui';

import { commonStyleHelpers } from '../../foundation/styles/commonStyleHelpers.ts';
import { rem, tokens } from '../../foundation/styles/tokens.ts';

const LINE = `1px solid ${tokens.cardBorderColor}`;

export const useTreeStyles = makeStyles({ name: 'ChapterContentTree' })({
  root: {
    display: 'flex',
    flexDirection: 'column',
    minHeight: 0,
    color: tokens.color_text_primary,
    '&, & *': { boxSizing: 'border-box' },
  },
  instruction: { margin: '0 0 8px', fontSize: tokens.fontSize14, lineHeight: tokens.lineHeight22 },
  scroller: {
    ...commonStyleHelpers().scrollContainer(4, tokens.disabledInputBoxColor, '8px', LINE),
    margin: 0,
    padding: 0,
    background: tokens.cardBgColor,
    listStyle: 'none',
  },
  children: { margin: 0, padding: 0, listStyle: 'none' },
  chapter: { '&:not(:last-of-type)': { borderBottom: LINE } },
  box: {
    display: 'flex',
    alignItems: 'center',
    gap: 4,
    paddingInlineEnd: 12,
    // A long book draws the rows that are seen.
    contentVisibility: 'auto',
    containIntrinsicBlockSize: `auto ${rem(48)}`,
    '&:hover': { background: tokens.quaternary },
    // Rows that are left out when they aren't seen cut off their tooltips.
    '&:hover, &:focus-within': { contentVisibility: 'visible' },
  },
  draggable: { cursor: 'grab' },
  row: {
    flex: 1,
    display: 'flex',
    alignItems: 'center',
    gap: 8,
    minWidth: 0,
    minHeight: rem(48),
    paddingBlock: 8,
    paddingInlineStart: 'calc(12px + 24px * var(--depth))',
    fontSize: tokens.fontSize14,
    lineHeight: tokens.lineHeight20,
  },
  expander: {
    flex: 'none',
    display: 'grid',
    placeItems: 'center',
    width: rem(24),
    height: rem(24),
    padding: 0,
    border: 0,
    borderRadius: '50%',
    background: 'none',
    color: tokens.navyColor,
    cursor: 'pointer',
    '&:hover': { background: tokens.amethystLightColor },
    '&:focus-visible': { outline: `2px solid ${tokens.secondaryButtonFocusColor}` },
  },
  noExpander: { flex: 'none', width: rem(24) },
  // A title gives way to the note beside it as long as words fit into its lines.
  pick: { flex: '0 99 auto', display: 'flex', alignItems: 'center', gap: 8, minWidth: rem(88) },
  title: { minWidth: 0, overflowWrap: 'anywhere' },
  chapterTitle: { fontWeight: tokens.fontWeight600 },
  muted: { color: tokens.disabledTextColor },
  note: {
    marginInlineStart: 'auto',
    color: tokens.mutedTextColor,
    fontSize: tokens.fontSize12,
  },
  handle: {
    flex: 'none',
    display: 'grid',
    padding: 4,
    border: 0,
    borderRadius: 4,
    background: 'none',
    color: tokens.navyColor,
    cursor: 'grab',
    // By touch a drag begins here; everywhere else a finger scrolls.
    touchAction: 'none',
    '&:focus-visible': { outline: `2px solid ${tokens.secondaryButtonFocusColor}` },
    '&[aria-disabled]': { color: tokens.disabledTextColor, cursor: 'not-allowed' },
  },
});
