import Button from '@mui/material/Button';
import Typography from '@mui/material/Typography';
import { useState } from 'react';

import type { ComponentStates } from '../componentStates.ts';
import { Popover } from './Popover.tsx';

export const componentStates: ComponentStates = {
  component: 'Popover',
  states: { 'beside its anchor': () => <Sample /> },
};

function Sample() {
  const [isOpen, setIsOpen] = useState(true);
  return (
    <div style={{ position: 'relative', minHeight: 200 }}>
      <Button id="glossary-term" variant="outlined" sx={{ width: 136 }} onClick={() => setIsOpen(true)}>
        Mitosis
      </Button>
      {isOpen && (
        <Popover id="glossary-term" hidePopup={() => setIsOpen(false)}>
          <Typography variant="body2">
            The division of a cell’s nucleus into two that carry the same chromosomes.
          </Typography>
        </Popover>
      )}
    </div>
  );
}
