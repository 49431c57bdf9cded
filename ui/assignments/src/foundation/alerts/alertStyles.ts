import { makeStyles } from 'tss-react/mui';

import { rem, tokens } from '../styles/tokens.ts';

const PHONE = '@media screen and (max-width: 767px)';

export const useAlertStyles = makeStyles({ name: 'InlineActionAlert' })({
  root: {
    display: 'flex',
    alignItems: 'center',
    gap: 12,
    boxSizing: 'border-box',
    width: '100%',
    background: tokens.quaternary,
    color: tokens.color_text_primary,
    fontSize: tokens.fontSize16,
    lineHeight: tokens.lineHeight24,
  },
  plain: { flexWrap: 'wrap', padding: 12, borderRadius: 16 },
  info: { alignItems: 'flex-start', marginBottom: 16, padding: 12, borderRadius: 8 },
  feedback: {
    position: 'relative',
    padding: 12,
    paddingInlineStart: 15,
    borderRadius: 4,
    [PHONE]: { flexWrap: 'wrap' },
  },
  dismissable: { [PHONE]: { paddingInlineEnd: 26 } },
  bar: { flex: 'none', alignSelf: 'stretch', width: 4, minHeight: 4, borderRadius: 4 },
  edge: { position: 'absolute', insetBlock: 0, insetInlineStart: 0, width: 3, borderRadius: 4 },
  message: { flex: '1 1 12rem', minWidth: 0, overflowWrap: 'anywhere' },
  strong: { fontWeight: tokens.fontWeight600 },
  buttons: {
    display: 'flex',
    gap: 12,
    [tokens['md-maxwidth']]: { flexDirection: 'column', width: '100%', '& button': { width: '100%' } },
  },
  inlineButtons: {
    display: 'flex',
    gap: 18,
    [PHONE]: { flexDirection: 'column', width: '100%', '& button': { width: '100%' } },
  },
  button: { whiteSpace: 'nowrap' },
  email: {
    minHeight: 0,
    padding: '4px 8px',
    borderRadius: 1000,
    color: tokens.linkDefault,
    fontSize: tokens.fontSize16,
    fontWeight: tokens.fontWeight600,
    textTransform: 'none',
    '&:focus-visible': { outline: `2px solid ${tokens.navyColor}` },
    '&.Mui-disabled': { opacity: 0.5, cursor: 'not-allowed', pointerEvents: 'auto' },
  },
  dismiss: {
    width: rem(18),
    height: rem(18),
    minHeight: 0,
    padding: 0,
    color: 'inherit',
    [PHONE]: { position: 'absolute', top: 8, insetInlineEnd: 8 },
  },
});
