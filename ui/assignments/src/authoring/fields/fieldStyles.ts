import { makeStyles } from 'tss-react/mui';

import { rem, tokens } from '../../foundation/styles/tokens.ts';

/** Labels of a form's own fields are larger than those of fields that stand alone. */
const FORM_FIELD = '&[class*="assignment-form-"] > label, &[class*="assignment-form-"] > .field-label';
const SCHEDULE_FIELD =
  '&[class*="quick-schedule-form-"] > label, &[class*="quick-schedule-form-"] > .field-label';

const formLabel = {
  marginBottom: 4,
  fontSize: tokens.fontSize16,
  fontWeight: tokens.fontWeight500,
};

export const useFieldStyles = makeStyles({ name: 'AssignmentField' })({
  root: {
    minWidth: 0,
    color: tokens.color_text_primary,
    '&, & *': { boxSizing: 'border-box' },
    [FORM_FIELD]: { ...formLabel, lineHeight: tokens.lineHeight20 },
    [SCHEDULE_FIELD]: { ...formLabel, lineHeight: tokens.lineHeight24 },
    '&[class*="-form-"] .field-box': { width: '100%' },
    '& .MuiOutlinedInput-notchedOutline': { borderColor: tokens.disabledInputBoxColor },
  },
  label: {
    display: 'block',
    fontSize: tokens.fontSize14,
    fontWeight: tokens.fontWeight400,
    lineHeight: tokens.lineHeight22,
  },
  box: {
    position: 'relative',
    display: 'flex',
    alignItems: 'center',
    width: rem(144),
    height: rem(48),
    border: `1px solid ${tokens.disabledInputBoxColor}`,
    borderRadius: 8,
    background: tokens.cardBgColor,
    fontSize: tokens.fontSize16,
    '&:focus-within': {
      outline: `2px solid ${tokens.secondaryButtonFocusColor}`,
      outlineOffset: 1,
    },
  },
  error: { border: `2px solid ${tokens.swatchDanger}` },
  input: {
    width: '100%',
    height: '100%',
    padding: '0 12px',
    border: 0,
    borderRadius: 8,
    background: 'none',
    color: 'inherit',
    font: 'inherit',
    outline: 'none',
    '&::placeholder': { color: tokens.mutedTextColor, opacity: 1 },
  },
  icon: {
    position: 'absolute',
    insetInlineEnd: 12,
    display: 'grid',
    padding: 0,
    border: 0,
    background: 'none',
    color: tokens.navyColor,
    // A press reaches the field below it.
    pointerEvents: 'none',
  },
});

export type FieldClasses = Partial<ReturnType<typeof useFieldStyles>['classes']>;
