/*
 * Takes the error code from the path and the button's target and label from the query, and hands
 * them to ErrorPage.
 */
import { useParams, useSearchParams } from 'react-router';

import type { LanguageStore } from '../texts/language.ts';
import { ErrorPage } from './ErrorPage.tsx';

/** "/errors/HTTP_401?url=/home&textKey=common.CONTINUE" */
export function ErrorRoute({ language }: { language: LanguageStore }) {
  const { errorCode = 'GENERIC' } = useParams();
  // get decodes the value and gives null for an absent parameter.
  const [query] = useSearchParams();
  return (
    <ErrorPage
      language={language}
      errorCode={errorCode}
      url={query.get('url')}
      textKey={query.get('textKey')}
    />
  );
}
