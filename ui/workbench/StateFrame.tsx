import Link from '@mui/material/Link';
import Stack from '@mui/material/Stack';
import Typography from '@mui/material/Typography';
import { useState } from 'react';

import type { View } from './view.ts';
import { stateAddress } from './view.ts';

const LEAST_HEIGHT = 80;

interface StateFrameProps {
  component: string;
  state: string;
  view: View;
}

/** A window of its own for each state: dialogs, fixed bars and width rules behave as in the application. */
export function StateFrame({ component, state, view }: StateFrameProps) {
  const [height, setHeight] = useState(LEAST_HEIGHT);
  const address = stateAddress(component, state, view);

  const followContent = (frame: HTMLIFrameElement) => {
    const root = frame.contentDocument?.getElementById('root');
    if (!root) return;
    new ResizeObserver(() => setHeight(Math.max(LEAST_HEIGHT, root.offsetHeight))).observe(root);
  };

  return (
    <section>
      <Stack direction="row" spacing={2} sx={{ alignItems: 'baseline', mb: 1 }}>
        <Typography variant="h4" component="h2">
          {state}
        </Typography>
        <Link href={address} target="_blank" variant="body2" aria-label={`Open alone: ${state}`}>
          Open alone
        </Link>
      </Stack>
      <iframe
        title={`${component}: ${state}`}
        src={address}
        onLoad={(event) => followContent(event.currentTarget)}
        style={{
          display: 'block',
          width: view.width || '100%',
          height,
          border: '1px solid var(--velmora-palette-divider)',
          borderRadius: 'var(--velmora-shape-borderRadius)',
        }}
      />
    </section>
  );
}
