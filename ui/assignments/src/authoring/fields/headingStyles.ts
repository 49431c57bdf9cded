import { tokens } from '../../foundation/styles/tokens.ts';

/** The heading of a pane or dialog. */
export const paneTitle = {
  margin: 0,
  fontFamily: tokens.fontFamilyPlusSans,
  fontSize: tokens.fontSize24,
  fontWeight: tokens.fontWeight600,
  lineHeight: 1.3,
  overflowWrap: 'anywhere',
} as const;
