import { tokens } from '../styles/tokens.ts';

/** What the library's dialogs with a heading, a text and buttons have in common. */
export const dialogStyles = {
  paper: {
    boxSizing: 'border-box',
    gap: 24,
    margin: 16,
    padding: '32px 48px',
    borderRadius: 24,
    background: tokens.cardBgColor,
    color: tokens.color_text_primary,
    [tokens['md-sm-maxwidth']]: { padding: 24 },
  },
  closeButton: { position: 'absolute', top: 16, insetInlineEnd: 16, color: tokens.navyColor },
  title: {
    padding: 0,
    paddingInlineEnd: 32,
    fontFamily: tokens.fontFamilyPlusSans,
    fontSize: tokens.fontSize20,
    fontWeight: tokens.fontWeight500,
    lineHeight: 1.5,
  },
  content: {
    display: 'flex',
    flexDirection: 'column',
    gap: 18,
    padding: 0,
    fontSize: tokens.fontSize16,
    lineHeight: 1.75,
    '& p': { margin: 0 },
  },
  actions: { flexWrap: 'wrap', justifyContent: 'flex-end', gap: 16, padding: 0 },
  button: { minWidth: 140, margin: '0 !important' },
} as const;
