import Button from '@mui/material/Button';
import type { ReactNode } from 'react';

import type { ComponentStates } from '../componentStates.ts';
import { Header } from './Header.tsx';

const close = () => {};

export const componentStates: ComponentStates = {
  component: 'Header',
  states: {
    title: () => <Header title="Figure 4.2" onClose={close} />,
    'rich title': () => (
      <Header
        displayTitle={{ type: 'text', text: 'The <em>Origin</em> of H<sub>2</sub>O' }}
        onClose={close}
      />
    ),
    'title and controls': () => (
      <Header title="A long title that leaves room for the controls beside it" onClose={close}>
        <Button size="small">Zoom</Button>
      </Header>
    ),
    'close button only': () => <Header onClose={close} />,
    floating: () => (
      <Box>
        <Header isFloatingHeader onClose={close} />
      </Box>
    ),
    'on black': () => (
      <Box background="#000">
        <Header title="Figure 4.2" onClose={close} userPreference={{ theme: 'Black' }} />
      </Box>
    ),
  },
};

function Box({ background, children }: { background?: string; children: ReactNode }) {
  return <div style={{ position: 'relative', minHeight: 64, background }}>{children}</div>;
}
