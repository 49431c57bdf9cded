import Button from '@mui/material/Button';
import ListItemText from '@mui/material/ListItemText';
import Menu from '@mui/material/Menu';
import MenuItem from '@mui/material/MenuItem';
import { Plus } from 'lucide-react';
import { useId, useState } from 'react';

import { useText } from '../texts/index.ts';
import { type Way, WAYS } from './ways.table.ts';

/** Offers the ways of making assignments. */
export function CreateMenu({ onChoose }: { onChoose: (id: Way['id']) => void }) {
  const say = useText();
  const id = useId();
  const [anchor, setAnchor] = useState<HTMLElement | null>(null);
  const close = () => setAnchor(null);
  return (
    <>
      <Button
        id={`${id}-button`}
        variant="contained"
        startIcon={<Plus aria-hidden size="1.125rem" />}
        aria-haspopup="menu"
        aria-expanded={anchor ? true : undefined}
        aria-controls={anchor ? id : undefined}
        onClick={(event) => setAnchor(event.currentTarget)}
      >
        {say('create')}
      </Button>
      <Menu
        id={id}
        open={anchor !== null}
        anchorEl={anchor}
        onClose={close}
        anchorOrigin={{ vertical: 'bottom', horizontal: 'right' }}
        transformOrigin={{ vertical: 'top', horizontal: 'right' }}
        slotProps={{ list: { 'aria-labelledby': `${id}-button` }, paper: { sx: { maxWidth: '24rem' } } }}
      >
        {WAYS.map((way) => (
          <MenuItem
            key={way.id}
            sx={{ whiteSpace: 'normal' }}
            onClick={() => {
              close();
              onChoose(way.id);
            }}
          >
            <ListItemText primary={say(way.id)} secondary={say(`${way.id}-text`)} />
          </MenuItem>
        ))}
      </Menu>
    </>
  );
}
