import Button from '@mui/material/Button';
import Dialog from '@mui/material/Dialog';
import DialogActions from '@mui/material/DialogActions';
import DialogContent from '@mui/material/DialogContent';
import Typography from '@mui/material/Typography';
import { getMainProcess } from '@velmora/framework/connection';
import { useEffect, useId, useState } from 'react';

import { Text } from '../texts/index.ts';
import { BookMark } from './BookMark.tsx';

/** Says which application this is when the menu asks for it. */
export function AboutDialog() {
  const titleId = useId();
  const [isOpen, setOpen] = useState(false);
  const [about, setAbout] = useState({ name: '', version: '' });
  const close = () => setOpen(false);

  useEffect(
    () =>
      getMainProcess().on('show-about', (shown) => {
        setAbout(shown);
        setOpen(true);
      }),
    [],
  );

  return (
    <Dialog open={isOpen} onClose={close} aria-labelledby={titleId}>
      <DialogContent sx={{ minWidth: '18rem', textAlign: 'center', pt: 4, pb: 1 }}>
        <BookMark size={4} />
        <Typography id={titleId} variant="h2" sx={{ mt: 2 }}>
          {about.name}
        </Typography>
        <Typography color="textSecondary">
          <Text id="header.version" values={{ version: about.version }} />
        </Typography>
      </DialogContent>
      <DialogActions sx={{ justifyContent: 'center', pb: 3 }}>
        <Button variant="outlined" onClick={close}>
          <Text id="header.close" />
        </Button>
      </DialogActions>
    </Dialog>
  );
}
