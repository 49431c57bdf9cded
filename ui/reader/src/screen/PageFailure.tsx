import Button from '@mui/material/Button';
import { FileX } from 'lucide-react';

import { Text } from '../texts/index.ts';
import { Notice } from './Notice.tsx';

export function PageFailure({ onRetry }: { onRetry: () => void }) {
  return (
    <Notice
      icon={FileX}
      title={<Text id="pageFailed" />}
      text={<Text id="pageFailedHint" />}
      actions={
        <Button variant="outlined" onClick={onRetry}>
          <Text id="tryAgain" />
        </Button>
      }
    />
  );
}
