import Alert from '@mui/material/Alert';
import { useState } from 'react';

import { BottomNotice } from '../parts/BottomNotice.tsx';
import { Text } from '../texts/index.ts';

/** Says why nothing is heard. */
export function FailureNotice() {
  const [isOpen, setOpen] = useState(true);
  return (
    <BottomNotice open={isOpen} onClose={() => setOpen(false)}>
      <Alert severity="error">
        <Text id="recordingFailed" />
      </Alert>
    </BottomNotice>
  );
}
