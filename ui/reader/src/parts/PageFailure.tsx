import Button from '@mui/material/Button';
import { Notice } from '@velmora/framework/components';
import { FileX } from 'lucide-react';

import { Text } from '../texts/index.ts';

/** Without a way to try again, the page is of a kind that can't be shown at all. */
export function PageFailure({ onRetry }: { onRetry?: () => void }) {
  return (
    <Notice
      icon={FileX}
      title={<Text id="pageFailed" />}
      text={<Text id={onRetry ? 'pageFailedHint' : 'pageForeignHint'} />}
      actions={
        onRetry && (
          <Button variant="outlined" onClick={onRetry}>
            <Text id="tryAgain" />
          </Button>
        )
      }
    />
  );
}
