import { commonStyleHelpers } from '../../foundation/styles/commonStyleHelpers.ts';
import { rem, tokens } from '../../foundation/styles/tokens.ts';
import { paneTitle } from '../fields/headingStyles.ts';
import { makeHostedStyles } from '../fields/hostedStyles.tsx';

/** Styles of the form, its content picker and the page around them. */
const rules = {
  pane: {
    display: 'flex',
    flexDirection: 'column',
    gap: 24,
    minWidth: 0,
    padding: 24,
    borderRadius: 16,
    background: tokens.cardBgColor,
    color: tokens.color_text_primary,
    outline: 'none',
    '&, & *': { boxSizing: 'border-box' },
  },
  header: { display: 'flex', alignItems: 'center', gap: 8 },
  back: { ...commonStyleHelpers().focusVisible, marginInlineStart: -8, color: tokens.navyColor },
  title: paneTitle,
  content: { display: 'flex', flexDirection: 'column', alignItems: 'flex-start', gap: 12 },
  chosen: { minHeight: rem(24) },
  chips: {
    display: 'flex',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 8,
    fontSize: tokens.fontSize14,
    lineHeight: tokens.lineHeight20,
  },
  chip: {
    padding: '2px 10px',
    borderRadius: 1000,
    background: tokens.amethystLightColor,
    color: tokens.profileFontColor,
    fontWeight: tokens.fontWeight500,
  },
  addContent: { minHeight: rem(32), padding: '4px 16px', fontSize: tokens.fontSize14 },
  body: { display: 'flex', flexDirection: 'column', gap: 24 },
  row: { display: 'flex', flexWrap: 'wrap', gap: 16, '& > *': { width: rem(220) } },
  zone: { maxWidth: rem(448), '--timezone-field-width': rem(448) },
  actions: { display: 'flex', flexWrap: 'wrap', gap: 12, marginTop: 8 },
  action: { minHeight: rem(48), padding: '12px 24px' },
  badges: { display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: 8, fontSize: tokens.fontSize14 },
  badge: {
    padding: '4px 12px',
    borderRadius: 8,
    background: tokens.quaternary,
    fontWeight: tokens.fontWeight500,
  },
  problem: { margin: 0 },
  nameField: { maxWidth: rem(448) },
  nameLabel: {
    display: 'block',
    marginBottom: 4,
    fontSize: tokens.fontSize16,
    fontWeight: tokens.fontWeight500,
    lineHeight: tokens.lineHeight20,
  },
  nameError: {
    display: 'flex',
    alignItems: 'center',
    gap: 6,
    marginBottom: 4,
    color: tokens.swatchDanger,
    fontSize: tokens.fontSize14,
    lineHeight: tokens.lineHeight20,
  },
  nameBox: {
    position: 'relative',
    '& > .MuiCircularProgress-root': { position: 'absolute', insetInlineEnd: 12, top: 'calc(50% - 10px)' },
  },
  nameInput: {
    width: '100%',
    height: rem(48),
    padding: '0 12px',
    border: `1px solid ${tokens.disabledInputBoxColor}`,
    borderRadius: 8,
    background: tokens.cardBgColor,
    color: 'inherit',
    font: 'inherit',
    '&:focus-visible': {
      outline: `2px solid ${tokens.secondaryButtonFocusColor}`,
      outlineOffset: 1,
    },
    '&::placeholder': { color: tokens.mutedTextColor, opacity: 1 },
  },
  invalid: { border: `2px solid ${tokens.swatchDanger}` },
  muted: { color: tokens.disabledInputBoxColor, background: tokens.quaternary, cursor: 'not-allowed' },
} as const;

export const { useStyles: useFormStyles, hosted: hostedForm } = makeHostedStyles('AssignmentForm', rules);
export const { useStyles: usePickerStyles, hosted: hostedPicker } = makeHostedStyles(
  'AssignmentContentPicker',
  rules,
);
