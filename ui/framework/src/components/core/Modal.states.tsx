import Button from '@mui/material/Button';
import Typography from '@mui/material/Typography';
import { useState } from 'react';

import type { ComponentStates } from '../componentStates.ts';
import { Header } from './Header.tsx';
import type { ModalProps } from './Modal.tsx';
import { Modal } from './Modal.tsx';

export const componentStates: ComponentStates = {
  component: 'Modal',
  states: {
    open: () => <Sample />,
    'without animation': () => <Sample animate={false} />,
    'embedded lightbox': () => (
      <Sample embeddedLightBoxReferenceDimensions={{ top: 80, left: 40, width: 420, height: 240 }} />
    ),
    closed: () => <Sample modalIsOpen={false} />,
  },
};

function Sample({ modalIsOpen = true, ...properties }: Partial<ModalProps>) {
  const [isOpen, setIsOpen] = useState(modalIsOpen);
  const close = () => setIsOpen(false);
  return (
    <div style={{ minHeight: 320 }}>
      <Button variant="contained" onClick={() => setIsOpen(true)}>
        Open the figure
      </Button>
      <Modal contentLabel="Figure 4.2" {...properties} modalIsOpen={isOpen} onClose={close}>
        <div>
          <Header title="Figure 4.2" onClose={close} />
          <Typography sx={{ px: 3, pb: 3, maxWidth: '60ch', mx: 'auto' }}>
            A cell in the first phase of division. The chromosomes have become visible, and the spindle begins
            to form between the two centrosomes.
          </Typography>
        </div>
      </Modal>
    </div>
  );
}
