import { makeStyles } from 'tss-react/mui';

import { rem, tokens } from '../../../foundation/styles/tokens.ts';

const row = {
  display: 'flex',
  gap: 8,
  maxWidth: '100%',
  '& > *': { flex: '1 1 0', minWidth: 0 },
  [tokens['md-sm-maxwidth']]: { flexDirection: 'column', width: '100%' },
} as const;

export const useFormStyles = makeStyles({ name: 'QuickScheduleForm' })({
  root: {
    display: 'flex',
    flexDirection: 'column',
    gap: 24,
    padding: 24,
    borderRadius: 16,
    background: tokens.cardBgColor,
    color: tokens.color_text_primary,
    '&, & *': { boxSizing: 'border-box' },
  },
  backButton: { alignSelf: 'flex-start', color: tokens.navyColor },
  sectionTitle: {
    margin: 0,
    fontFamily: tokens.fontFamilyPlusSans,
    fontSize: tokens.fontSize20,
    fontWeight: tokens.fontWeight500,
    lineHeight: 1.4,
  },
  sectionDescription: { margin: '4px 0 0', color: tokens.mutedTextColor, lineHeight: 1.5 },
  daysRow: { ...row, width: rem(448) },
  timeRow: { ...row, width: rem(448) },
  dateRow: { ...row, width: rem(448) },
  actions: {
    display: 'flex',
    justifyContent: 'flex-end',
    gap: 16,
    [tokens['md-sm-maxwidth']]: { flexDirection: 'column' },
  },
  button: { minWidth: rem(140) },
  disclaimer: { margin: 0, color: tokens.mutedTextColor, fontSize: tokens.fontSize12, lineHeight: 1.5 },
});
