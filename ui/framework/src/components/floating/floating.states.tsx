import Button from '@mui/material/Button';
import Typography from '@mui/material/Typography';
import { useState } from 'react';

import type { ComponentStates } from '../componentStates.ts';
import { FloatingArea } from './FloatingArea.tsx';
import { NonModalDialog } from './NonModalDialog.tsx';

export const componentStates: ComponentStates = {
  component: 'NonModalDialog',
  states: {
    open: () => <Sample titles={['Tutor']} />,
    'beside others': () => <Sample titles={['Tutor', 'New note', 'Recording']} />,
    'with actions': () => <Sample titles={['Tutor']} hasActions />,
    'without a cross': () => <Sample titles={['Tutor']} hideCloseIcon />,
  },
};

interface SampleProps {
  titles: readonly string[];
  hasActions?: boolean;
  hideCloseIcon?: boolean;
}

function Sample({ titles, hasActions = false, hideCloseIcon }: SampleProps) {
  const [open, setOpen] = useState(titles);
  return (
    <div style={{ position: 'relative', height: 520 }}>
      <FloatingArea />
      <Button variant="contained" onClick={() => setOpen(titles)}>
        Open
      </Button>
      {titles.map((title) => (
        <NonModalDialog
          key={title}
          open={open.includes(title)}
          title={title}
          hideCloseIcon={hideCloseIcon}
          onClose={() => setOpen(open.filter((other) => other !== title))}
          actions={hasActions && <Button variant="contained">Ask again</Button>}
        >
          <Typography>A wave carries energy from one place to another, but no matter.</Typography>
        </NonModalDialog>
      ))}
    </div>
  );
}
