import Button from '@mui/material/Button';
import { FileX } from 'lucide-react';
import { FormattedMessage } from 'react-intl';

import { Notice } from './Notice.tsx';

export function PageFailure({ onRetry }: { onRetry: () => void }) {
  return (
    <Notice
      icon={FileX}
      title={<FormattedMessage id="reader.pageFailed" />}
      text={<FormattedMessage id="reader.pageFailedHint" />}
      actions={
        <Button variant="outlined" onClick={onRetry}>
          <FormattedMessage id="reader.tryAgain" />
        </Button>
      }
    />
  );
}
