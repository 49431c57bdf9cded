import CircularProgress from '@mui/material/CircularProgress';

import { useText } from '../texts/index.ts';
import { ResourceMessageBox } from './ResourceMessageBox.tsx';

export function ResourceLoader() {
  const say = useText();
  return (
    <ResourceMessageBox>
      <CircularProgress className="resource-loader" aria-label={say('loading')} />
    </ResourceMessageBox>
  );
}
