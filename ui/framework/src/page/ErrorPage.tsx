/*
 * Shows the texts for an error code and, given an acceptable address, a button that leads there.
 * Message ids are put together from prefix and code, and each lookup has a fallback.
 */
import Button from '@mui/material/Button';
import { observer } from 'mobx-react-lite';
import { useNavigate } from 'react-router';

import { isSafeAddress } from '../platform/addresses/safeAddress.ts';
import type { LanguageStore } from '../texts/language.ts';
import type { MessageId } from '../texts/messageIds.ts';
import { ErrorCard } from './ErrorCard.tsx';

interface ErrorPageProps {
  language: LanguageStore;
  /** Such as "HTTP_403"; one without texts of its own is shown as it is. */
  errorCode: string;
  /** Where the button leads; there is none without it. */
  url?: string | null;
  /** Message id of the button's label. */
  textKey?: string | null;
  langKeyPrefix?: string;
}

export const ErrorPage = observer(function ErrorPage(props: ErrorPageProps) {
  const { language, errorCode, url = null, textKey = null, langKeyPrefix = 'errors' } = props;
  const navigate = useNavigate();
  // The ids are built at run time, so the cast hides from the compiler that a message may not
  // exist; callers must handle undefined.
  const textOf = (id: string): string | undefined => language.getMessage(id as MessageId);

  // Both ways replace the history entry, so going back does not return to the error page. The
  // router handles only addresses within the application.
  const leave = (target: string) => {
    if (/^http/i.test(target)) location.replace(target);
    else void navigate(target, { replace: true });
  };

  return (
    <main>
      <ErrorCard
        title={textOf(`${langKeyPrefix}.${errorCode}_TITLE`) ?? errorCode}
        body={textOf(`${langKeyPrefix}.${errorCode}_DESC`) ?? ''}
        actions={
          url !== null &&
          isSafeAddress(url) && (
            <Button variant="outlined" color="primary" size="medium" onClick={() => leave(url)}>
              {(textKey && textOf(textKey)) || language.getMessage('common.OK')}
            </Button>
          )
        }
      />
    </main>
  );
});
