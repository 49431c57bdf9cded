import { getHost } from '@velmora/framework';
import Button from '@mui/material/Button';
import Dialog from '@mui/material/Dialog';
import DialogActions from '@mui/material/DialogActions';
import DialogContent from '@mui/material/DialogContent';
import Typography from '@mui/material/Typography';
import { useEffect, useId, useState } from 'react';
import { FormattedMessage } from 'react-intl';

import { BookMark } from './BookMark.tsx';

/** Says which application this is when the menu asks for it. */
export function AboutDialog() {
  const titleId = useId();
  const [isOpen, setOpen] = useState(false);
  const [about, setAbout] = useState({ name: '', version: '' });
  const close = () => setOpen(false);

  useEffect(
    () =>
      getHost().on('show-about', (shown) => {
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
          <FormattedMessage id="frame.version" values={{ version: about.version }} />
        </Typography>
      </DialogContent>
      <DialogActions sx={{ justifyContent: 'center', pb: 3 }}>
        <Button variant="outlined" onClick={close}>
          <FormattedMessage id="frame.close" />
        </Button>
      </DialogActions>
    </Dialog>
  );
}
