import { commonStyleHelpers } from '../../foundation/styles/commonStyleHelpers.ts';
import { rem, tokens } from '../../foundation/styles/tokens.ts';
import { paneTitle } from '../fields/headingStyles.ts';
import { makeHostedStyles } from '../fields/hostedStyles.tsx';

const { scrollContainer, buttonReset } = commonStyleHelpers();
const NARROW = '@media screen and (max-width: 767px)';
const scrolling = scrollContainer(8, tokens.disabledInputBoxColor, '0');

export const { useStyles: useQuestionStyles, hosted: hostedQuestions } = makeHostedStyles(
  'QuestionTopicsModal',
  {
    paper: {
      display: 'flex',
      width: rem(880),
      maxWidth: 'calc(100vw - 32px)',
      height: 'calc(100vh - 32px)',
      maxHeight: 'calc(100vh - 32px)',
      margin: 16,
      padding: 24,
      borderRadius: 24,
      overflow: 'hidden',
      [tokens['md-sm-min']]: { padding: 32 },
      [tokens['mlg-min']]: { padding: 48 },
    },
    closeButton: { top: 16, insetInlineEnd: 16 },
    content: { flex: 1, display: 'flex', flexDirection: 'column', gap: 24, minHeight: 0 },
    title: { ...paneTitle, paddingInlineEnd: 32 },
    chips: { display: 'flex', flexWrap: 'wrap', gap: 8, marginTop: 12, fontSize: tokens.fontSize14 },
    chip: { padding: '4px 12px', borderRadius: 8, background: tokens.quaternary },
    value: { fontWeight: tokens.fontWeight600 },
    body: {
      flex: 1,
      display: 'grid',
      gap: 24,
      minHeight: 0,
      gridTemplateColumns: 'minmax(0, 1fr)',
      gridTemplateRows: 'auto minmax(0, 1fr)',
      [tokens['md-sm-min']]: {
        gridTemplateColumns: 'minmax(0, 0.45fr) minmax(0, 1fr)',
        gridTemplateRows: 'minmax(0, 1fr)',
      },
      [tokens['mlg-min']]: { gap: 48, gridTemplateColumns: 'minmax(0, 0.5fr) minmax(0, 1fr)' },
    },
    nav: { ...scrolling, [NARROW]: { maxHeight: 'min(280px, 35vh)' } },
    chapter: {
      '& + &': { marginTop: 16, paddingTop: 16, borderTop: `1px solid ${tokens.cardBorderColor}` },
      '& ul': { margin: 0, padding: 0, listStyle: 'none' },
    },
    chapterTitle: {
      margin: '0 0 8px',
      fontSize: tokens.fontSize16,
      fontWeight: tokens.fontWeight600,
      lineHeight: tokens.lineHeight24,
    },
    topic: {
      ...buttonReset,
      padding: '8px 12px',
      borderRadius: 8,
      fontSize: tokens.fontSize14,
      lineHeight: tokens.lineHeight20,
      overflowWrap: 'anywhere',
      '&:hover': { background: tokens.quaternary },
      '&:focus-visible': { outline: '2px solid currentColor', outlineOffset: -2 },
    },
    chosen: { '&, &:hover': { background: tokens.amethystLightColor, fontWeight: tokens.fontWeight600 } },
    // Black, or nobody could read it at that opacity.
    noQuestions: { color: 'light-dark(#000000, #ffffff)', opacity: 0.55, cursor: 'default' },
    panel: { minHeight: 0, borderRadius: 16, background: tokens.lightThemeColor, overflow: 'hidden' },
    questions: {
      ...scrolling,
      display: 'flex',
      flexDirection: 'column',
      gap: 12,
      height: '100%',
      padding: 16,
    },
    caption: { margin: 0, fontSize: tokens.fontSize14, fontWeight: tokens.fontWeight600 },
    message: { margin: 0, fontSize: tokens.fontSize14, lineHeight: tokens.lineHeight22 },
    footer: { display: 'flex', justifyContent: 'flex-end' },
    card: {
      flex: 'none',
      border: `1px solid ${tokens.cardBorderColor}`,
      borderRadius: 12,
      background: tokens.cardBgColor,
      overflow: 'hidden',
    },
    cardHeader: {
      ...buttonReset,
      display: 'flex',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: 12,
      minHeight: rem(48),
      padding: '8px 16px',
      fontSize: tokens.fontSize16,
      fontWeight: tokens.fontWeight500,
      '&:focus-visible': { outline: '2px solid currentColor', outlineOffset: -2, borderRadius: 12 },
    },
    cardBody: {
      display: 'grid',
      gap: 12,
      padding: 16,
      borderTop: `1px solid ${tokens.cardBorderColor}`,
      fontSize: tokens.fontSize14,
      lineHeight: tokens.lineHeight22,
      '& p': { margin: 0 },
    },
  },
);
