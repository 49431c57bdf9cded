import Button, { type ButtonProps } from '@mui/material/Button';
import { makeStyles } from 'tss-react/mui';

import { rem, tokens } from '../styles/tokens.ts';

interface PillButtonProps extends Omit<ButtonProps, 'variant' | 'color'> {
  look?: 'filled' | 'outlined';
}

const pill = {
  minHeight: rem(40),
  padding: '8px 20px',
  borderRadius: 1000,
  fontFamily: tokens.fontFamilyPlusSans,
  fontSize: tokens.fontSize16,
  fontWeight: tokens.fontWeight500,
  lineHeight: tokens.lineHeight22,
  textTransform: 'none' as const,
};

const useStyles = makeStyles({ name: 'PillButton' })((theme) => ({
  filled: {
    ...pill,
    background: tokens.amethyst,
    color: theme.vars.palette.background.paper,
    '&:hover': { background: tokens.amethystColorV2 },
    '&.Mui-disabled': {
      background: tokens.bulkEditCtaButtonDisabledBGColor,
      color: tokens.bulkEditCtaButtonDisabledColor,
    },
  },
  outlined: {
    ...pill,
    border: `2px solid ${tokens.navyColor}`,
    color: tokens.navyColor,
    '&:hover': { background: tokens.secondaryButtonHoverColor },
    '&.Mui-disabled': { borderColor: tokens.disabledInputBoxColor, color: tokens.disabledInputBoxColor },
  },
}));

/** The library's button for an action that a card or dialog leads to. */
export function PillButton({ look = 'filled', className, ...props }: PillButtonProps) {
  const { classes, cx } = useStyles();
  return <Button {...props} className={cx(classes[look], className)} />;
}
