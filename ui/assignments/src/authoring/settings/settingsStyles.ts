import { commonStyleHelpers } from '../../foundation/styles/commonStyleHelpers.ts';
import { rem, tokens } from '../../foundation/styles/tokens.ts';
import { makeHostedStyles } from '../fields/hostedStyles.tsx';

const NARROW = tokens['md-sm-maxwidth'];
const FOCUS = { outline: `2px solid ${tokens.secondaryButtonFocusColor}`, outlineOffset: 1 };
const LINE = `1px solid ${tokens.disabledInputBoxColor}`;

export const { useStyles: useSettingsStyles, hosted: hostedSettings } = makeHostedStyles(
  'AssignmentSettingsForm',
  {
    root: {
      display: 'flex',
      flexDirection: 'column',
      gap: 24,
      color: tokens.color_text_primary,
      '&, & *': { boxSizing: 'border-box' },
    },
    pane: {
      display: 'flex',
      flexDirection: 'column',
      gap: 24,
      padding: 24,
      borderRadius: 16,
      background: tokens.cardBgColor,
    },
    rule: { width: '100%', margin: 0, border: 0, borderTop: `1px solid ${tokens.cardBorderColor}` },
    section: { display: 'flex', flexDirection: 'column', gap: 12 },
    sectionHeader: { display: 'flex', alignItems: 'center', gap: 4, minHeight: rem(40) },
    sectionTitle: {
      margin: 0,
      fontFamily: tokens.fontFamilyPlusSans,
      fontSize: tokens.fontSize20,
      fontWeight: tokens.fontWeight600,
      lineHeight: 1.4,
    },
    infoButton: { ...commonStyleHelpers().focusVisible, color: tokens.navyColor },
    cards: {
      display: 'grid',
      gap: 12,
      maxWidth: rem(920),
      margin: 0,
      padding: 0,
      border: 0,
      gridTemplateColumns: 'repeat(2, minmax(0, 1fr))',
      [NARROW]: { gridTemplateColumns: 'minmax(0, 1fr)' },
    },
    dueDates: {
      display: 'flex',
      flexWrap: 'wrap',
      alignItems: 'flex-end',
      gap: 8,
      maxWidth: rem(448),
      '& > *': { flex: `1 1 ${rem(220)}`, minWidth: `min(${rem(220)}, 100%)` },
      // Fields of two forms stand side by side: their labels are in one line.
      '&&& > * > .field-label': { lineHeight: tokens.lineHeight24 },
    },
    base: { display: 'flex', alignItems: 'center', gap: 8, fontSize: tokens.fontSize14 },
    numberBox: {
      width: rem(56),
      height: rem(48),
      padding: 4,
      border: LINE,
      borderRadius: 8,
      background: tokens.cardBgColor,
      color: 'inherit',
      font: 'inherit',
      textAlign: 'center',
      '&:focus-visible': FOCUS,
      '&:disabled': { color: tokens.disabledTextColor },
    },
    baseBox: { height: rem(39) },
    invalid: { border: `2px solid ${tokens.swatchDanger}` },
    actions: { display: 'flex', flexWrap: 'wrap', gap: 12, marginTop: 8 },
    action: { minHeight: rem(48), padding: '10px 24px' },
    check: {
      display: 'flex',
      alignItems: 'center',
      gap: 8,
      width: 'fit-content',
      fontSize: tokens.fontSize16,
      cursor: 'pointer',
      '&:has(:disabled)': { cursor: 'not-allowed' },
    },
    ruleRow: { display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: 8, fontSize: tokens.fontSize16 },
    inactive: { opacity: 0.5, pointerEvents: 'none' },
  },
);
