import InputAdornment from '@mui/material/InputAdornment';
import OutlinedInput from '@mui/material/OutlinedInput';
import { makeStyles } from 'tss-react/mui';

import { LibraryIcon } from '../icons/LibraryIcon.tsx';
import { tokens } from '../styles/tokens.ts';

interface SearchBoxProps {
  value?: string;
  onChange?: (text: string) => void;
  placeholder?: string;
  /** The field's name, where the placeholder doesn't say it. */
  label?: string;
}

const useStyles = makeStyles({ name: 'SearchBox' })({
  root: {
    borderRadius: 6,
    padding: '0 12px',
    background: tokens.cardBgColor,
    color: tokens.greyColor,
    fontSize: tokens.fontSize14,
    fontWeight: tokens.fontWeight500,
    '& .MuiOutlinedInput-notchedOutline': { border: `1px solid ${tokens.amethyst}` },
    '&:hover': { boxShadow: `0 0 0 4px ${tokens.amethystLightColor}` },
    '&:active .MuiOutlinedInput-notchedOutline': { borderColor: tokens.amethystColorV2 },
  },
  input: {
    padding: '10px 0',
    // Its padding adds to its height, whatever a card around it says of all that is in it.
    '&&': { boxSizing: 'content-box' },
    '&::placeholder': { color: 'inherit', opacity: 1 },
  },
});

export function SearchBox({ value = '', onChange, placeholder, label }: SearchBoxProps) {
  const { classes } = useStyles();
  return (
    <OutlinedInput
      fullWidth
      className={classes.root}
      value={value}
      placeholder={placeholder}
      onChange={(event) => onChange?.(event.target.value)}
      slotProps={{ input: { className: classes.input, 'aria-label': label ?? placeholder } }}
      endAdornment={
        <InputAdornment position="end">
          <LibraryIcon name="SearchIcon" size={18} />
        </InputAdornment>
      }
    />
  );
}
